/*
 * Walks through a whole reset against the test back end, with a wrong entry at each step before
 * the right one.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { openMemberPage } from '@test/pages/member-page';
import { LoginResetPageComponent } from './login-reset-page.component';

it('resets a password in three steps', async () => {
  const { backend, type, tap, texts, nextAlert } = await openMemberPage(LoginResetPageComponent);
  // The heading changes only after an answer has come, so it is waited for.
  const stands = (heading: string) =>
    vi.waitFor(() => expect(texts('.page-intro')[0]).toContain(heading));

  type('51239999');
  tap('Continue');
  expect(await nextAlert()).toMatch('We do not know this member');

  type('55120101');
  tap('Continue');
  await stands('that we sent to +852 55120101');
  type('00000000');
  tap('Continue');
  expect(await nextAlert()).toMatch('This code is not right');
  // A wrong code does not end the wait for a new one.
  expect(texts('.button.text')).toEqual(['New code in 60 s']);

  type('12345678');
  tap('Continue');
  await stands('Choose a new password');
  type('abcdefg1', 'abcdefg2');
  tap('Save password');
  // Differing passwords are reported within the page, not in an alert.
  expect(texts('[role=alert] .grow')).toEqual(['The two passwords differ.']);

  type('abcdefg1', 'abcdefg1');
  tap('Save password');
  expect(await nextAlert()).toMatch('Your password is changed');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toContain('auth/login/brand/1'));
  // Looks into the back end's own data, since the alert alone would not prove the change.
  expect(backend.world.passwords.get(101)).toBe('abcdefg1');
});
