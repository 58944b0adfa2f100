/*
 * Runs the e-stamp page against a test back end and watches its requests, its texts and its
 * alerts. Each test opens the page through `openPage`, where the membership status decides whether
 * the delayed second load takes place. The tests cover the loads and their repetition, a
 * membership that is not active, failures, and the exchange of e-stamps in both directions.
 */
import { TestBed } from '@angular/core/testing';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { openMemberPage } from '@test/pages/member-page';
import { of } from 'rxjs';
import { members } from '../../../../../backend/seeds/members/members';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { MemberContext } from '../../../core/context/member/member-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import { EstampPageComponent } from './estamp-page.component';

async function openPage(status = 'active') {
  vi.stubGlobal('innerWidth', 390);
  // The seed is cloned because the status is written into it; otherwise one test's 'pending' would
  // reach the next.
  const [member] = structuredClone(members);
  member.membership!['status'] = status;
  const drawn = await openMemberPage(EstampPageComponent, { member });
  const { backend } = drawn;
  // Reads the request log afresh at each call and reduces it to two labels, so the tests can
  // compare plain order and number.
  const asked = () =>
    backend.requests
      .filter(({ path }) => /estamp|member\.json/.test(path))
      .map(({ path }) => (path.includes('estamp') ? 'e-stamps' : 'member'));
  const total = () => drawn.texts('.total .big-figure')[0];
  return { ...drawn, asked, total };
}

it('loads the e-stamps at once, and again with a fresh member', async () => {
  const { asked, total } = await openPage();
  await vi.waitUntil(() => asked().length === 3);
  // The first load comes from the value `shareSuccess` hands over at once. The timer then brings
  // the member refresh and the second load. A change of language repeats that pair, which makes 3
  // + 2 = 5 below.
  expect(asked()).toEqual(['e-stamps', 'member', 'e-stamps']);
  await vi.waitUntil(() => total() === '18');

  TestBed.inject(SubscribeService).next('language', 'zh');
  await vi.waitUntil(() => asked().length === 5);
  expect(TestBed.inject(MemberContext).userLang).toBe('zh');
});

it('leaves a membership that is not active with the first load', async () => {
  const { asked, total } = await openPage('pending');
  await vi.waitUntil(() => total() === '18');
  TestBed.inject(SubscribeService).next('language', 'zh');
  // Twice the delay lets the timer fire for certain, so the single request shows that the status
  // held back both the timer's load and the one for the language.
  await wait(2 * DELAYS.estampMember);
  expect(asked()).toEqual(['e-stamps']);
});

it('signs out silently when the session has ended, and tells of any other failure', async () => {
  // With 'pending' the timer loads nothing, so the loads after the first are those this test sets
  // off through `shareSuccess`.
  const { backend, component } = await openPage('pending');
  const context = TestBed.inject(MemberContext);
  const loaded = () => vi.waitUntil(() => !component.isLoading);
  await loaded();
  const alert = vi.spyOn(component, 'showAlert').mockReturnValue(undefined);

  backend.faults.fail('estamp.json', { status: 500, message: 'The stamps are being counted.' });
  context.next('shareSuccess', false);
  await vi.waitUntil(() => alert.mock.calls.length);
  expect(alert).toHaveBeenLastCalledWith('500', 'The stamps are being counted.');

  // The page ignores `shareSuccess` while it is loading, so the second failure can only be
  // provoked once the first load is over.
  await loaded();
  backend.faults.fail('estamp.json', { status: 401 });
  context.next('shareSuccess', false);
  await vi.waitUntil(() => context.member?.id !== 101);
  // Still the one alert from the 500: the 401 ended the session without a message.
  expect(alert).toHaveBeenCalledOnce();
});

// No control leads to these; a brand may offer them.
it('exchanges e-stamps for a gift, shows its code, and takes it back', async () => {
  const { component, texts, tap, total } = await openPage();
  // `of` answers at once, so each question counts as confirmed without a tap.
  const ask = vi.spyOn(component, 'showConfirm').mockReturnValue(of('confirm'));
  TestBed.inject(PlatformService).menuChannel = 'app';
  const sheet = vi.spyOn(TestBed.inject(MatBottomSheet), 'open');
  await vi.waitUntil(() => total() === '18');

  component.redeemByEstamps({ giftId: 1, cost: 10, name: 'Bamboo chopsticks' });
  await vi.waitUntil(() => texts('app-redeemed-gifts h3').length);
  expect(ask.mock.lastCall?.[0]).toBe('Take “Bamboo chopsticks” for 10 e-stamps?');
  // 18 e-stamps less the 10 for the gift; giving it back below restores 18.
  expect(total()).toBe('8');

  tap('Show code');
  await vi.waitUntil(() => sheet.mock.calls.length);
  expect(sheet.mock.lastCall?.[1]?.data).toMatchObject({
    offer: { giftId: 1 },
    showCouponId: true,
  });

  tap('Give back');
  await vi.waitUntil(() => total() === '18');
  expect(ask.mock.lastCall?.[0]).toContain('10 e-stamps');
  expect(component.filterValue).toBe('redeemable');
});
