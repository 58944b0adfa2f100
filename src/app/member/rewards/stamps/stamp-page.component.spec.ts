/*
 * Opens the page of stamp cards for a member and for a guest, and checks what the tabs show and
 * what the backend is asked.
 */
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { StampPageComponent } from './stamp-page.component';

it('splits the cards once, and signs out with an ended session', async () => {
  // The cards come only after a timer. With `shouldAdvanceTime` the fake clock moves along with
  // real time, so waitUntil can see them arrive.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const { backend, texts, tap } = await openMemberPage(StampPageComponent, { member: members[0] });
  backend.faults.fail('crm/member.json', { status: 401 });
  await vi.waitUntil(() => texts('app-stamp-card header b').length);
  expect(texts('app-stamp-card header b')).toEqual(['3 stamps']);
  tap('Used, expired');
  expect(texts('app-stamp-card header b')).toEqual(['8 stamps']);
  // The refused refresh signs the member out, although the cards were shown from the membership
  // already at hand.
  await vi.waitUntil(() => TestBed.inject(MemberContext).member?.id !== 101);
  const [{ params }] = backend.requestsTo('crm/member.json');
  expect(params['fetchAllSc']).toBe('true');
});

it('shows a guest two empty tabs, and asks for nothing', async () => {
  const { backend, texts, tap } = await openMemberPage(StampPageComponent);
  await vi.waitUntil(() => texts('h3').length);
  tap('Used, expired');
  expect(texts('h3')).toEqual(['No stamp cards here yet']);
  // A guest has no member to refresh, so not even the quiet request goes out.
  expect(backend.requestsTo('member.json')).toEqual([]);
});
