/*
 * Checks what the bridge posts to the phone app's message handler, and how the app's answer comes
 * back through a global function. Stubbed globals play the shell.
 */
import { TestBed } from '@angular/core/testing';
import { NativeOEPayService } from './native-bridge.service';

/**
 * The service's name, the method and 'Cb', joined as `callNative` does it.
 */
const ANSWER = 'NativeOEPayServicerequestPayCb';
const MESSAGE = { octopustoken: 'T1', _callback: ANSWER, _method: 'requestPay' };

const postMessage = vi.fn();
const handlers = { NativeOEPayService: { postMessage } };

function requestPay(shell: object, callback?: () => void): unknown[] {
  postMessage.mockClear();
  // The null clears an answer function that an earlier test may have left.
  for (const [name, value] of Object.entries({ [ANSWER]: null, ...shell })) {
    vi.stubGlobal(name, value);
  }
  TestBed.inject(NativeOEPayService).requestPay({ octopustoken: 'T1' }, callback);
  return postMessage.mock.calls.flat();
}

it.each([
  ['iOS gets the record', { webkit: { messageHandlers: handlers } }, [MESSAGE]],
  ['Android gets its text', handlers, [JSON.stringify(MESSAGE)]],
  ['iOS without the handler gets nothing', { webkit: { messageHandlers: {} }, ...handlers }, []],
  ['a browser gets nothing', {}, []],
])('%s', (_, shell, expected) => {
  // Once `webkit` exists, a handler on the window itself is not looked at.
  expect(requestPay(shell, () => undefined)).toEqual(expected);
});

it('names no answer function when nobody waits', () => {
  expect(requestPay(handlers)).toEqual(['{"octopustoken":"T1","_method":"requestPay"}']);
});

it('delivers the first answer, and no other', () => {
  const callback = vi.fn();
  requestPay(handlers, callback);
  // The first answer sets the global to null, so the second finds nothing to call.
  for (const answer of ['{"paid":true}', '{"paid":false}']) Reflect.get(window, ANSWER)?.(answer);
  expect(callback).toHaveBeenCalledExactlyOnceWith({ paid: true });
});
