/*
 * Plays the wallet with a plain object on `window` that records what is posted and answers through
 * `onMessage`. The service keeps its pending calls and its listening mark on `window` too, so both
 * are removed after each test.
 */
import { TestBed } from '@angular/core/testing';
import {
  MiniProgramBridgeService,
  type MiniProgramRequest,
  type WalletBridge,
} from './mini-program-bridge.service';

describe('MiniProgramBridgeService', () => {
  const walletHandler = vi.fn();
  const callback = vi.fn();
  let posted: MiniProgramRequest[];
  let my: WalletBridge;
  const bridge = () => TestBed.inject(MiniProgramBridgeService);

  beforeEach(() => {
    posted = [];
    // The service replaces `onMessage` on this same object, so `my.onMessage` later means its
    // wrapper, while `walletHandler` stays the wallet's original.
    window.my = my = { postMessage: (request) => posted.push(request), onMessage: walletHandler };
    vi.useFakeTimers();
  });

  afterEach(() => {
    delete window.my;
    delete window.tessalyMiniCallbacks;
    // If the mark stayed, the next test's new bridge would never be listened to.
    delete window.tessalyMiniappBridgeListening;
    walletHandler.mockClear();
    callback.mockClear();
  });

  it('hands each answer to its own caller, once', () => {
    bridge().invokeMethod('getAuthCode', [{ scopes: 'auth_base' }], callback);
    MiniProgramBridgeService.invokeMethodStatic('echo', [], callback);
    expect(posted[0]).toEqual({
      callbackId: expect.stringMatching(/^getAuthCode_[A-Za-z0-9]{7}$/),
      api: 'alipay',
      method: 'getAuthCode',
      params: [{ scopes: 'auth_base' }],
      url: location.href,
      response: null,
    });

    // Answers come in reverse order and the first request is answered twice; the repeat finds no
    // pending entry, so two calls remain.
    for (const { callbackId, method } of [posted[1], posted[0], posted[0]]) {
      my.onMessage?.({ callbackId, response: method });
    }
    my.onMessage?.({ callbackId: 'unknown' });
    expect(callback.mock.calls).toEqual([['echo'], ['getAuthCode']]);
  });

  it("passes the wallet's own messages on", () => {
    // Creating the service is enough to start listening, through the initialiser of its `my`
    // field.
    bridge();
    my.onMessage?.({ serialId: 1 });
    my.onMessage?.({ response: 'stray' });
    expect(walletHandler.mock.calls).toEqual([[{ serialId: 1 }]]);
  });

  it.each([
    [2000, []],
    [2001, [[null]]],
  ])('without an answer, a time-out of %i ms gives %j', (timeout, calls) => {
    // The limit is exclusive: 2000 starts no timer, 2001 gives one call with null.
    bridge().invokeMethod('getMember', [], callback, timeout);
    vi.advanceTimersByTime(5000);
    expect(callback.mock.calls).toEqual(calls);
  });

  it('answers null at once outside a mini program', () => {
    // Must precede `bridge()`, because the service reads `window.my` when it is created.
    delete window.my;
    bridge().invokeMethod('getMember', [], callback);
    expect(callback.mock.calls).toEqual([[null]]);
  });
});
