/*
 * Checks what `SignInOutcome.accept` does with an answer while a guest is in session. The helper
 * puts the guest and a stored phone in place before the call, then reports the member, the steps,
 * the phone and the number of alerts. So a refusal can be seen to leave things alone, and a
 * sign-in to clear them.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { SignInOutcome } from './sign-in-outcome';

const GUEST = { id: 9, guest: true, sessionId: 'S0' };
const MEMBER = { id: 101, guest: false, sessionId: 'S1' };

async function answerWith(answer: MemberRecord | null, steps?: string[]) {
  setUpApp();
  localStorage.setItem('tessaly-guest-phone', '"51234567"');
  // Stubbed, so no real dialog opens and its calls can be counted.
  const alert = vi.spyOn(TestBed.inject(DialogService), 'showAlert').mockReturnValue(undefined);
  TestBed.inject(MemberContextManager).setMemberData(GUEST);
  await settle();
  const accepted = TestBed.inject(SignInOutcome).accept(answer, steps);
  await settle();
  const { member, loginFlow } = TestBed.inject(MemberContext);
  const keptPhone = localStorage.getItem('tessaly-guest-phone') !== null;
  return { accepted, member, loginFlow, keptPhone, alerts: alert.mock.calls.length };
}

// Each row fails in its own way: the third has a new session, S2, but is still a guest, and the
// fourth has a member's id but no session.
it.each<[string, MemberRecord | null]>([
  ['nothing', null],
  ['the session of the guest who asked', { sessionId: 'S0' }],
  ['a guest', { id: 10, guest: true, sessionId: 'S2' }],
  ['an account without a session', { id: 101 }],
])('takes %s for no sign-in, says so, and changes nothing', async (_, answer) => {
  const { accepted, member, keptPhone, alerts } = await answerWith(answer);
  expect([accepted, member, keptPhone, alerts]).toEqual([false, GUEST, true, 1]);
});

// The steps must outlast the change of member, which is why `accept` sets them after it.
it('signs a member in, and remembers what the account still lacks', async () => {
  const { accepted, member, loginFlow, keptPhone } = await answerWith(MEMBER, ['fillprofile']);
  expect([accepted, member, loginFlow, keptPhone]).toEqual([true, MEMBER, ['fillprofile'], false]);
});
