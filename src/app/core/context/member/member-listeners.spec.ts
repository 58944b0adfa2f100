/*
 * Follows one member change and one sign-out through two listeners, the first of which is removed
 * in between.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { MemberContext } from './member-context';
import { MemberListeners } from './member-listeners';

it('tells its listeners of changes of the member until they are removed', async () => {
  setUpApp();
  const context = TestBed.inject(MemberContext);
  // Set before the service exists, so `skip(1)` drops member 6 as the current value.
  context.setMember({ id: 6 });
  await settle();
  const listeners = TestBed.inject(MemberListeners);
  const seen: unknown[] = [];
  const register = (name: string) =>
    listeners.setMemberListener({ onMemberChange: (member) => seen.push([name, member?.id]) });

  expect([register('a'), register('b')]).toEqual([100, 101]);
  context.setMember({ id: 7 });
  await settle();
  listeners.unsubscribeMemberListener(100);
  context.logout();
  await settle();
  expect(seen).toEqual([
    ['a', 7],
    ['b', 7],
    ['b', undefined],
  ]);
  // The highest number left is 101, so the freed 100 is not given out again.
  expect(register('c')).toBe(102);
});
