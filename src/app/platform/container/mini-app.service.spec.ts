import { HttpTestingController } from '@angular/common/http/testing';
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
    postMessage(request) {
      requests.push(request);
      window.my?.onMessage?.({ callbackId: request.callbackId, response });
    },
  };
  onTestFinished(() => {
    delete window.my;
    delete window.tessalyMiniappBridgeListening;
  });
  setUpApp();
  return { service: TestBed.inject(MiniAppService), requests };
}

describe('MiniAppService', () => {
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

  it('passes an empty answer on only where somebody waits for the outcome', () => {
    const { service } = inWallet(null);
    const answered: string[] = [];
    service.getContainerMember(() => answered.push('member'));
    service.navigateToAlipayPage('/page', () => answered.push('page'));
    service.tradePay({}, () => answered.push('payment'));
    expect(answered).toEqual(['payment']);
  });

  it('answers by itself without a container', async () => {
    setUpApp();
    const service = TestBed.inject(MiniAppService);
    const answer = vi.fn();
    service.saveMemberToMiniapp({ id: 1 }, answer);
    service.getOpenUserInfo(answer);
    service.tradePay({}, answer);
    MiniAppService.myMiniLoading(true);
    expect(answer.mock.calls).toEqual([[undefined], [null]]);
    expect(await MiniAppService.getSystemInfoStatic()).toBeNull();
  });

  it("signs in with the wallet's code", () => {
    setUpApp();
    const signedIn = vi.fn();
    TestBed.inject(MiniAppService).alipayLogin(1, 'alipay-hk', 'A1', 'a&b').subscribe(signedIn);
    const address =
      '/api/v1/store/aplogin.json?authCode=a%26b&brandId=1&container=alipay-hk&appId=A1';
    TestBed.inject(HttpTestingController)
      .expectOne(({ method, url }) => method === 'POST' && url.endsWith(address))
      .flush({ data: { id: 101 } });
    expect(signedIn.mock.calls).toEqual([[{ id: 101 }]]);
  });

  it.each([
    ['S1', 1],
    ['S2', 0],
  ])('after session S1 takes %s, and leaves %i in the cart', async (sessionId, count) => {
    openBistro();
    const [service, orders] = [TestBed.inject(MiniAppService), TestBed.inject(OrderManager)];
    service.setMember({ id: 1, sessionId: 'S1' });
    orders.addSingleItemById('rice');
    service.setMember({ id: 1, sessionId });
    await settle();
    expect([orders.getCount(), TestBed.inject(ConfigService).getSessionId()]).toEqual([
      count,
      sessionId,
    ]);
  });
});
