/*
 * Drives the mini app service against a wallet faked on `window.my`, and against a page that has
 * none. Requests go out through the real bridge and come back to its message handler, so the tests
 * see both what the wallet is sent and which callbacks hear the answer. The last tests cover
 * signing in over HTTP and what happens to the cart and the queue ticket when the container brings
 * a member.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { openBistro } from '@test/records/bistro';
import { ConfigService } from '../../core/backend/profile/config.service';
import { OrderManager } from '../../engine/order/order-manager';
import type { MiniProgramRequest } from '../device/mini-program-bridge.service';
import { MiniAppService } from './mini-app.service';

/** A wallet that gives every request this answer. */
function inWallet(response: unknown) {
  const requests: MiniProgramRequest[] = [];
  window.my = {
    // The answer arrives inside the `postMessage` call, matched by its callback id, so the tests
    // can check callbacks without waiting.
    postMessage(request) {
      requests.push(request);
      window.my?.onMessage?.({ callbackId: request.callbackId, response });
    },
  };
  // The window outlives a test. A wallet left on it would still be there for the test that needs a
  // page without a container.
  onTestFinished(() => {
    delete window.my;
    delete window.tessalyMiniappBridgeListening;
  });
  setUpApp();
  return { service: TestBed.inject(MiniAppService), requests };
}

describe('MiniAppService', () => {
  // An order string wins over the payment address, which is sent only when the string is missing.
  // Without a charge the wallet still gets a request, with an empty object.
  it.each([
    [{ paymentInfo: { orderStr: 'S' }, paymentUrl: 'U' }, { orderStr: 'S' }],
    [{ paymentInfo: {}, paymentUrl: 'U' }, { paymentUrl: 'U' }],
    [undefined, {}],
  ])('pays the charge %j with %j', (charge, payment) => {
    const { service, requests } = inWallet({ resultCode: '9000' });
    const paid = vi.fn();
    service.tradePay({ charge }, paid);
    expect(requests.map(({ method, params }) => [method, params])).toEqual([
      ['tradePay', [payment]],
    ]);
    expect(paid).toHaveBeenCalledWith({ resultCode: '9000' });
  });

  // Null is dropped for the log and the page, and turned into the second callback for the member.
  // Payment bypasses that filter, since its caller has to learn that nothing came back.
  it('passes an empty answer on only where somebody waits for the outcome', () => {
    const { service } = inWallet(null);
    const answered: string[] = [];
    service.echoLog([], () => answered.push('log'));
    service.navigateToAlipayPage('/page', () => answered.push('page'));
    service.getContainerMember(
      () => answered.push('member'),
      () => answered.push('nobody'),
    );
    service.tradePay({}, () => answered.push('payment'));
    expect(answered).toEqual(['nobody', 'payment']);
  });

  it('answers by itself without a container', async () => {
    setUpApp();
    const service = TestBed.inject(MiniAppService);
    const answer = vi.fn();
    service.saveMemberToMiniapp({ id: 1 }, answer);
    service.getOpenUserInfo(answer);
    service.getSystemInfo(answer);
    service.tradePay({}, answer);
    MiniAppService.myMiniLoading(true);
    // Four methods were given `answer`, but only three calls are recorded: the open user info
    // comes to nothing without a container, and its callback stays silent.
    expect(answer.mock.calls).toEqual([[undefined], [{ app: 'browser' }], [null]]);
    expect(await MiniAppService.getSystemInfoStatic()).toBeNull();
  });

  it("signs in with the wallet's code", () => {
    const { http } = setUpApp();
    const signedIn = vi.fn();
    TestBed.inject(MiniAppService).alipayLogin(1, 'alipay-hk', 'A1', 'a&b').subscribe(signedIn);
    // The "&" inside the code must be encoded, or it would end the parameter early. The parameters
    // are compared as one text, so their order counts too.
    const address =
      '/api/v1/store/aplogin.json?authCode=a%26b&brandId=1&container=alipay-hk&appId=A1';
    http
      .expectOne(({ method, url }) => method === 'POST' && url.endsWith(address))
      .flush({ data: { id: 101 } });
    expect(signedIn.mock.calls).toEqual([[{ id: 101 }]]);
  });

  // The number is what remains of one cart item and one queue ticket. Only a different member who
  // is no guest costs both. A changed session alone, S0 to S1, leaves them at 1.
  it.each([
    ['the same member', 1, { id: 1, sessionId: 'S1' }],
    ['an older session of his', 1, { id: 1, sessionId: 'S0' }],
    ['another member', 0, { id: 2, sessionId: 'S2' }],
    ['a guest', 1, { id: 9, sessionId: 'S9', guest: true }],
    ['nobody', 1, null],
  ])(
    "takes over the container's member after %s, and leaves %i in the cart and in the queue",
    async (_, count, former) => {
      openBistro();
      const [service, orders] = [TestBed.inject(MiniAppService), TestBed.inject(OrderManager)];
      const configs = TestBed.inject(ConfigService);
      orders.addSingleItemById('rice');
      configs.setLocal('queueContextStore', 1);
      service.setMember({ id: 1, sessionId: 'S1' }, former);
      // Emptying the carts is started without being awaited, so the counts are read only once that
      // work has settled.
      await settle();
      const tickets = configs.getLocal('queueContextStore') ?? 0;
      expect([orders.getCount(), tickets, configs.getSessionId()]).toEqual([count, count, 'S1']);
    },
  );
});
