/*
 * Publishes sequences of member records and counts how often `onSignOut` runs its callback.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import type { MemberRecord } from './member-record';
import { onSignOut } from './sign-outs';

const GUEST = { id: 1, guest: true };
const ANN = { id: 7, guest: false };
const BEN = { id: 8, guest: false };
/** A host app names nobody. */
const HANDED_OVER = { sessionId: 'S', guest: false };

// `HANDED_OVER` has no id, so `isNamed` filters it out: in the last row ANN is compared directly
// with BEN. After a sign-out, the step from null to GUEST does not count again.
it.each<[string, (MemberRecord | null)[], number]>([
  ['signs in', [GUEST, ANN], 0],
  ['signs out', [ANN, null, GUEST], 1],
  ['makes way for another one', [ANN, BEN], 1],
  [
    'is handed over by a host app, before and after a payment',
    [HANDED_OVER, ANN, HANDED_OVER, ANN],
    0,
  ],
  ['is no longer the one whom a host app hands over', [ANN, HANDED_OVER, BEN], 1],
])('a member who %s is forgotten as often as it should be', (_, records, times) => {
  const { bus } = setUpApp();
  const forget = vi.fn();
  // `onSignOut` calls `inject`, which needs an injection context.
  TestBed.runInInjectionContext(() => onSignOut(forget));
  for (const record of records) bus.next('member', record);
  expect(forget).toHaveBeenCalledTimes(times);
});
