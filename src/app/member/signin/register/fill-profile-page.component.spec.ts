/*
 * Follows a member through the last part of a sign-in flow, where the profile can be saved only
 * after a code has confirmed the phone. Saving is tried too early, then with a wrong code, then
 * with the right one.
 */
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { FillProfilePageComponent } from './fill-profile-page.component';

it('saves a profile without a birthday only once the phone is proved', async () => {
  const { backend, all, tap, texts } = await openMemberPage(FillProfilePageComponent, {
    member: members[0],
    loginFlow: ['login', 'verify', 'fillprofile'],
  });
  const choose = (index: number, value: string) => {
    const select = all<HTMLSelectElement>('.field-pair select')[index]!;
    // Setting a value from code fires no event, so the form would not notice it without this one.
    Object.assign(select, { value }).dispatchEvent(new Event('change'));
  };
  const typeCode = (value: string) => {
    const code = all<HTMLInputElement>('input[autocomplete=one-time-code]')[0]!;
    Object.assign(code, { value }).dispatchEvent(new Event('input'));
  };
  // Both halves of the birthday are set to the option 'null', which means none.
  choose(0, 'null');
  choose(1, 'null');
  tap('Save');
  expect(texts('[role=alert] .grow')[0]).toMatch('This code is not right');

  tap('Send a code by SMS');
  await vi.waitUntil(() => backend.world.outbox.length);
  expect(backend.requestsTo('menu/member')[0]?.params).toMatchObject({ memberId: '101' });
  expect(texts('app-contact-proof button')).toEqual(['New code in 60 s']);
  typeCode('111111');
  // The page empties the field after a wrong code, which shows that the answer has arrived.
  await vi.waitUntil(() => !all<HTMLInputElement>('input[autocomplete=one-time-code]')[0]?.value);
  // Neither the early save nor the wrong code has sent a profile.
  expect(backend.requestsTo('crm/member')).toEqual([]);
  typeCode('123456');
  await vi.waitUntil(() => texts('app-contact-proof button')[0]?.includes('Confirmed'));

  tap('Save');
  await vi.waitUntil(() => backend.requestsTo('crm/member').length);
  // The birthday is left out altogether, not sent as null.
  expect(backend.requestsTo('crm/member')[0]?.params).not.toHaveProperty('birthdate');
  const context = TestBed.inject(MemberContext);
  // Saving shortens the flow from three entries to one.
  await vi.waitUntil(() => context.loginFlow.length === 1);
  expect(context.isMember()).toBe(true);
});
