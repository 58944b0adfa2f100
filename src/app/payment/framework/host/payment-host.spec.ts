import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openPayingPage } from '@test/pages/paying-page';
import { ANY_ADDRESS } from '@test/pages/root';
import { openBistro } from '@test/records/bistro';
import { makeOrder } from '@test/records/order';
import { freePaymentEntry } from '../base/payment-free.component';
import { OrderPages } from './order-pages';

const CASH = { gateway: 'cash', method: 'cash' };
const GCASH = { gateway: 'gcash', method: 'gcash' };
const PAYNOW = { gateway: 'dbsmax', method: 'paynow', qrlogo: 'logo.png' };

function withCart() {
  const bistro = openBistro({ routes: ANY_ADDRESS });
  bistro.add('tart');
  return bistro;
}

it("a cash order ends the cart and opens the order's page", async () => {
  const { orders, context } = withCart();
  const page = openPayingPage();
  await page.choose(CASH);
  const { data } = await page.comesBackUnpaid();
  expect(page.address()).toBe('/order/store/5/order/7');
  expect([orders.order, context.completedOrder]).toEqual([null, data]);
});

it('a code opens the pending page, which still finds cart and answer', async () => {
  const { summary, context } = withCart();
  const page = openPayingPage();
  await page.choose(PAYNOW);
  const answer = await page.comesBackUnpaid({ paymentUrl: 'code' });
  expect(page.address()).toBe('/order/store/5/pendingOrder');
  expect(TestBed.inject(Location).getState()).toMatchObject({
    qrData: 'code',
    qrCodeLogo: 'logo.png',
    isShowPaynowQrcode: true,
  });
  page.host.paymentInstance?.ngOnDestroy();
  await settle();
  expect(context.responsePostedOrderJson).toBe(answer);
  expect(summary()).toEqual(['1 tart']);
});

it('the method that is chosen after a failure does not finish the old order', async () => {
  const { summary, alert } = withCart();
  const page = openPayingPage();
  await page.choose(GCASH);
  await page.comesBackUnpaid({ type: 'gcash', paymentUrl: 'javascript:alert(1)' });
  expect(alert).toHaveBeenCalledOnce();
  await page.choose(CASH);
  await settle();
  expect([page.address(), summary()]).toEqual(['/', ['1 tart']]);
});

it.each([
  ['nopaymentreq', '#thanks'],
  ['gcash', ''],
])('a free order that comes back with the payment "%s" leads to "%s"', async (payment, hash) => {
  withCart();
  location.hash = '';
  const { host, component, comesBackUnpaid } = openPayingPage();
  host.load(freePaymentEntry(), component.place.viewContainerRef);
  await comesBackUnpaid({ paymentUrl: '#thanks' }, { payment });
  expect(location.hash).toBe(hash);
});

it('a hand-over from before its start is nothing to a page', async () => {
  const { summary, context } = withCart();
  context.setCheckoutPageHandleParams({ order: { id: 6, storeId: 5 } });
  await settle();
  const page = openPayingPage();
  await settle();
  expect([page.address(), summary()]).toEqual(['/', ['1 tart']]);
});

it('a top-up above the checkout is paid without touching the cart', async () => {
  const { summary, context } = withCart();
  await openPayingPage().choose(CASH);
  const topUp = openPayingPage({ own: { order: makeOrder({ storeId: 99 }) } });
  await topUp.choose({ ...GCASH });
  expect(await topUp.pay()).toMatchObject({
    returnUrl: `${location.origin}/order/store/99/order/@orderId?fromPayment=true`,
    subject: 'Food_Charge',
  });
  await topUp.comesBackUnpaid({}, { storeId: 99 });
  expect([topUp.address(), summary()]).toEqual(['/order/store/99/order/7', ['1 tart']]);

  topUp.destroy();
  expect(context.currentPayment).toEqual(CASH);
});

it('a fee waits at the present store, and is found paid without touching the cart', async () => {
  const { summary } = withCart();
  const page = openPayingPage({ own: { order: makeOrder({ brandId: 1 }) } });
  await page.choose(PAYNOW);
  const fee = { storeId: undefined, brandId: 1 };
  const answer = await page.comesBackUnpaid({ paymentUrl: 'code' }, fee);
  expect(page.address()).toBe('/order/store/5/pendingOrder');
  // After a reload of that page, only this tells that the cart was not what is paid.
  expect(TestBed.inject(Location).getState()).toMatchObject({ answer, endsCart: false });

  TestBed.inject(OrderPages).finish(answer);
  await settle();
  expect([page.address(), summary()]).toEqual(['/order/brand/1/order/7', ['1 tart']]);
});

it('a page that gives only its two callbacks can still show 3-D Secure', async () => {
  const { context } = withCart();
  const page = openPayingPage();
  const instance = await page.choose(CASH);
  instance.payClickCallback?.({ async: true, charge: CASH });
  instance.payClickCallback?.({ async: false, charge: CASH });
  expect(page.payClickCallback).toHaveBeenCalledExactlyOnceWith({ async: false, charge: CASH });

  instance.secureVerifyCallback?.('<form>');
  await settle();
  expect(page.address()).toBe('/order/store/5/secure-verify');
  expect(context.threeSecureVerifyBody).toBe('<form>');
});
