import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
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
    service.echoLog([], () => answered.push('log'));
    service.tradePay({}, () => answered.push('payment'));
    expect(answered).toEqual(['payment']);
  });

  it('answers by itself without a container', async () => {
    setUpApp();
    const service = TestBed.inject(MiniAppService);
    const answer = vi.fn();
    service.saveMemberToMiniapp({ id: 1 }, answer);
    service.tradePay({}, answer);
    MiniAppService.myMiniLoading(true);
    expect(answer.mock.calls).toEqual([[], [null]]);
    expect(await MiniAppService.getSystemInfoStatic()).toBeNull();
  });
});
