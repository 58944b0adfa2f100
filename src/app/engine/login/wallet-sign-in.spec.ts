/*
 * Plays visits in a wallet whose container answers chosen bridge calls, and checks who is signed
 * in once the back end replies. Time is faked, so a test can let the request go out, change the
 * visitor's situation and then deliver the late answer.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { MEI, signInMei } from '@test/records/member';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { DELAYS } from '../../util/delays';
import { WalletSignIn } from './wallet-sign-in';

/**
 * Serves both as the container's answer and as the back end's.
 */
const SAM = { id: 102, guest: false, sessionId: 'SAM' };

/** Begins a visit in a wallet that gives these answers, and none to any other call. */
function beginVisit(answers: Record<string, unknown>) {
  vi.useFakeTimers();
  // Each visit starts with the flag down, whatever an earlier test left.
  vi.stubGlobal('tessalyMiniappBridgeListening', false);
  vi.stubGlobal('my', {
    postMessage({ callbackId, method }) {
      // The reply carries the call's own id and arrives before `postMessage` returns. A method
      // without an entry gets no reply, which is how silence is played.
      if (method in answers) window.my?.onMessage?.({ callbackId, response: answers[method] });
    },
  } satisfies typeof window.my);
  const { http } = setUpApp();
  // Not awaited, since the sign-in may wait for timers or answers that the test supplies later.
  const begin = () => void TestBed.inject(WalletSignIn).begin();
  begin();
  const answer = async (path: string, body: object) => {
    http.expectOne(({ url }) => url.includes(path)).flush(body);
    await vi.advanceTimersByTimeAsync(2 * DELAYS.promptTurn);
  };
  return { begin, answer, memberId: () => TestBed.inject(MemberContext).member?.id };
}

it('goes on to the code when the container keeps silent', async () => {
  const { answer, memberId } = beginVisit({ getAuthCode: { authCode: 'C' } });
  await vi.advanceTimersByTimeAsync(10_100);
  await answer('aplogin', { data: SAM });
  expect(memberId()).toBe(102);
});

/**
 * Looked up at each call, because every test sets up its own app.
 */
const members = () => TestBed.inject(MemberContextManager);

// The session ends while the request is under way, hence the sign-out before the answer.
it('a session that has ended keeps links from signing anybody in, but not the wallet', async () => {
  const { answer, memberId } = beginVisit({ getMember: SAM });
  await vi.advanceTimersByTimeAsync(10);
  void members().signOut({ hasExpired: true });
  await answer('me.json', SAM);
  expect([memberId(), members().takesLinks]).toEqual([102, false]);
});

// The second `begin` sends a new request, which is answered at the checkout. The expired session
// makes the difference to the paying guest below, for whom the answer is dropped.
it.each([
  ['is back there', SAM],
  ['makes way for the next one', { ...SAM, id: 103, sessionId: 'BEN' }],
])('the wallet’s member whose session has ended on the way to the checkout %s', async (_, now) => {
  const { begin, answer, memberId } = beginVisit({ getMember: SAM });
  await vi.advanceTimersByTimeAsync(10);
  await answer('me.json', SAM);
  begin();
  await vi.advanceTimersByTimeAsync(10);
  void members().signOut({ hasExpired: true });
  history.replaceState(null, '', '/order/store/5/checkout');
  await answer('me.json', now);
  expect(memberId()).toBe(now.id);
});

// Here `signOut` comes without `hasExpired`: leaving by hand holds against the wallet's answer.
it.each<[string, () => unknown, number | undefined]>([
  ['has signed in', signInMei, MEI.id],
  ['has signed out', () => members().signOut(), undefined],
  ['is paying', () => history.replaceState(null, '', '/order/store/5/checkout'), undefined],
])('a late answer changes nothing for a guest who %s meanwhile', async (_, act, id) => {
  const { answer, memberId } = beginVisit({ getMember: SAM });
  await vi.advanceTimersByTimeAsync(10);
  act();
  await answer('me.json', SAM);
  expect(memberId()).toBe(id);
});
