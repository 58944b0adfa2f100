/*
 * Puts a record under the key "context" and checks that it counts only with both member and
 * membership.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { getLocalContext } from './local-context';
import { MemberContext } from './member-context';

// The first row's empty `appName` is filtered out before copying, so "Moon" stays. The second
// lacks a membership and changes nothing.
it.each([
  [{ member: { id: 7 }, membership: { points: 5 }, appName: '', isGuest: 1 }, 7],
  [{ member: { id: 7 }, appName: 'Sun' }, undefined],
  [null, undefined],
])('takes the local record %j: member %s', (record, id) => {
  setUpApp();
  const context = TestBed.inject(MemberContext);
  context.appName = 'Moon';
  localStorage.setItem('context', JSON.stringify(record));
  getLocalContext(context);
  expect([context.member?.id, context.appName]).toEqual([id, 'Moon']);
  expect(context.isGuest()).toBe(!id);
});
