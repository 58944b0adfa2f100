/*
 * Opens the onboarding and the referral page for a test member and checks what they show and what
 * they hand on. The window's width is stubbed before a referral page opens, because its
 * constructor already asks whether the screen is a desktop's.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../backend/seeds/members/members';
import { StorageService } from '../../../core/backend/storage/storage.service';
import type { Ad } from '../../../model/store/ad';
import { ShareService } from '../../../platform/device/share.service';
import { OnboardingPageComponent } from './onboarding-page.component';
import { ReferralPageComponent } from './referral-page.component';

/**
 * Just these two fields exist at run time; the cast quiets the compiler about the rest of `Ad`.
 */
const slide = (id: number) => ({ id, trigger: ['app-onboarding'] }) as Ad;

it('the onboarding is finished with the button of its last slide', async () => {
  const context = { ads: [slide(1), slide(2)] };
  const { all, tap } = await openMemberPage(OnboardingPageComponent, { context });
  const flag = () => TestBed.inject(StorageService).getLocal('onboarding');
  expect(await flag()).toBe(false);
  expect(all('.slide').map((each) => !!each.querySelector('button'))).toEqual([false, true]);
  tap('Start ordering');
  expect(await flag()).toBe(true);
});

it('a friend gets the brand’s words with the code in the first gap', async () => {
  vi.stubGlobal('innerWidth', 390);
  const { tap, component } = await openMemberPage(ReferralPageComponent, { member: members[0] });
  const shareService = TestBed.inject(ShareService);
  vi.spyOn(shareService, 'isAvailable').mockReturnValue(true);
  // The rejection plays a member who closes the share dialog. The page has to swallow it, or it
  // would surface as an unhandled rejection.
  const share = vi.spyOn(shareService, 'share').mockRejectedValue(new Error('Cancelled'));
  component.context.crm!.referralMsgTemplate = { name: 'Tea?', template: 'Use %s, not %s' };
  tap('Send to a friend');
  await settle();
  // A string pattern makes `replace` change the first match alone, so the second `%s` stays as it
  // was written.
  const text = 'Use MOON101, not %s';
  expect(share).toHaveBeenCalledExactlyOnceWith({ title: 'Tea?', text, dialogTitle: 'Tea?' });
});

it('on a desktop the code stands there without an ad, too', async () => {
  vi.stubGlobal('innerWidth', 1280);
  const { texts } = await openMemberPage(ReferralPageComponent, { member: members[0] });
  expect(texts('h1, .code b')).toEqual(['Invite a friend', 'MOON101']);
});
