/*
 * Runs the dialog in a real `MatDialog` and plays the issuer with window messages. `open` starts
 * the app, opens the dialog with a spy as callback and returns what the tests look at; `send` then
 * posts a word from a given origin.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog, MatDialogState } from '@angular/material/dialog';
import { API, settle } from '@test/pages/app';
import { openBistro } from '@test/records/bistro';
import {
  SecureVerifyDialogComponent,
  type SecureVerifyData,
} from './secure-verify-dialog.component';

const ISSUER = 'https://issuer.test';

async function open(data: SecureVerifyData) {
  const { alert } = openBistro();
  const callback = vi.fn();
  const dialog = TestBed.inject(MatDialog).open(SecureVerifyDialogComponent, {
    data: { ...data, callback },
  });
  // Renders the dialog, so that the frame exists when it is looked up.
  TestBed.inject(ApplicationRef).tick();
  const frame = document.querySelector('iframe')!;
  // The refusal of a script address is queued as a microtask, so it needs this wait before the
  // callback can be checked.
  await settle();
  return { alert, callback, frame, isOpen: () => dialog.getState() === MatDialogState.OPEN };
}

/**
 * `dispatchEvent` runs its listeners before it returns, so the tests can check the outcome without
 * waiting.
 */
const send = (data: unknown, origin: string) =>
  window.dispatchEvent(new MessageEvent('message', { data, origin }));

it("ends once, by the exact word from the frame's origin", async () => {
  const { callback, frame, isOpen } = await open({ url: `${ISSUER}/check` });
  expect(frame.src).toBe(`${ISSUER}/check`);
  // Each of these three breaks one rule: a foreign origin, the wrong case, and an object in place
  // of the bare word.
  send('success', 'https://third.test');
  send('SUCCESS', ISSUER);
  send({ status: 'success' }, ISSUER);
  expect(isOpen()).toBe(true);

  send('failed', ISSUER);
  // The listener has stopped after the first word, so this later success must not reach the
  // callback.
  send('success', ISSUER);
  expect(isOpen()).toBe(false);
  expect(callback).toHaveBeenCalledExactlyOnceWith('failed');
});

it("shows the issuer's HTML before an address, and is ended by our close page", async () => {
  const { callback, frame } = await open({ body: '<p>Your code</p>', url: ISSUER });
  expect([frame.src, frame.contentDocument?.body.textContent]).toEqual(['', 'Your code']);
  // With a `body`, the origin of `url` is not listened to, so this word is ignored and the one
  // from the API's origin counts.
  send('failed', ISSUER);
  send('success', API);
  expect(callback).toHaveBeenCalledExactlyOnceWith('success');
});

it('fails on an address that would run as a script', async () => {
  const { callback, frame, alert } = await open({ url: 'javascript:alert(1)' });
  expect(frame.src).toBe('');
  expect(callback).toHaveBeenCalledExactlyOnceWith('failed');
  expect(alert).toHaveBeenCalledExactlyOnceWith('Payment failed', expect.any(String));
});
