/*
 * Covers WeChat through mPay in two steps: how a payment address becomes the plugin's request, and
 * what happens once the plugin has answered. The second test plays the phone and the server, and
 * lets the confirmation fail after the money is taken. The guest must still reach the order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { API, settle } from '@test/pages/app';
import { openPayingPage } from '@test/pages/paying-page';
import { openBistro } from '@test/records/bistro';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { weChatRequest } from './wechat-request';

const CONFIRM = `${API}/api/v1/pay/mpay.json`;
/**
 * The shortest address that gives a request. Without any one of its three parameters the result is
 * undefined, as the cases with 'other' show.
 */
const LEAST = `https://pay.test/go?merchantid=M1&hash=H&returnurl=${encodeURIComponent(CONFIRM)}`;

// prettier-ignore
it.each<[string, object | undefined]>([
  [LEAST, {
    merchantId: 'M1', dataHash: 'H', returnUrl: CONFIRM, domainUrl: 'https://pay.test',
    fullUrl: LEAST, paymethod: '42', storeId: '1', universalLink: '', appScheme: '', isPrd: true,
  }],
  [`${LEAST}&paymethod=7&storeid=9`, { paymethod: '7', storeId: '9' }],
  [`${LEAST}&paymethod=&storeid=`, { paymethod: '42', storeId: '1' }],
  [`${LEAST}&merchant_tid=T&ordernum=007&amt=12.50&notifyurl=N&customizeddata=C`, {
    merchantTId: 'T', orderNum: '007', amt: '12.50', notifyUrl: 'N', customizedData: 'C',
  }],
  [LEAST.replace('hash', 'other'), undefined],
  [LEAST.replace('merchantid', 'other'), undefined],
  [LEAST.replace('returnurl', 'other'), undefined],
  ['no address', undefined],
])("the plugin's request for %s", (address, options) => {
  // The payment method and the store fall back to '42' and '1' both when absent and when empty.
  // Values stay text, so '007' keeps its zeros.
  const request = weChatRequest(address, { isPrd: true });
  // A case lists only the fields it is about, and one without options expects exactly undefined.
  expect(request).toEqual(options && expect.objectContaining(options));
});

it("leads to the order's page when WeChat has taken the money and the confirmation fails", async () => {
  // The phone has the app installed and reports a payment with code 100 and a reference.
  const phone = new FakePhone('ios')
    .answer('core.isInstalledApp', { install: true })
    .answer('wechatHK.makePaymentRequest', { rspCode: '100', ref: 'R1' });
  const { add, summary } = openBistro({
    routes: [{ path: '**', children: [] }],
    context: { domain: { iosUniversalLink: 'https://app.test/' } },
    providers: [phone.provider],
  });
  // Keeps the real dialog shut and counts the calls.
  const showError = vi.spyOn(TestBed.inject(DialogService), 'showError').mockReturnValue();
  // Something must be in the cart, or the empty summary at the end would prove nothing.
  add('noodles');
  const page = openPayingPage();
  await page.choose({ gateway: 'mpay', method: 'wechat-app' });
  await page.comesBackUnpaid({ paymentUrl: LEAST });
  expect(phone.callsOf('wechatHK.makePaymentRequest')).toMatchObject([
    { options: { merchantId: 'M1', universalLink: 'https://app.test/' } },
  ]);

  // Fails unless exactly one confirmation goes out, so a repeated one would be noticed.
  const call = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
    url.startsWith(CONFIRM),
  );
  // Both the code and the reference from the phone have to reach the server.
  expect(call.request.urlWithParams).toMatch(/rspCode=100.*ref=R1/);
  call.flush({ message: 'Down' }, { status: 406, statusText: 'Refused' });
  await settle();
  await settle();
  expect(showError).toHaveBeenCalledOnce();
  // The guest stands at order 7 and the noodles have left the cart, although the server refused
  // the confirmation.
  expect([page.address(), summary()]).toEqual(['/order/store/5/order/7', []]);
});
