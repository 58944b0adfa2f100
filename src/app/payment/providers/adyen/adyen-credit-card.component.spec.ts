/*
 * Runs the Adyen provider through the card page, from choosing the method to where the guest ends
 * up. Each test chooses the method, waits for the start signal and then feeds in an unpaid answer,
 * with or without an action. The address, the cart and the fake wallet's records show which way
 * the component took.
 */
import { TestBed } from '@angular/core/testing';
import { beInWallet } from '@test/fakes/fake-wallet';
import { openCardPage } from '@test/pages/card-page';
import { AdyenService } from './adyen.service';

/**
 * Keeps the last two segments of each address, so a script under `.../sdk/4.1.0/` is listed as
 * `4.1.0/adyen.js`, next to its integrity value or null.
 */
const loaded = () =>
  [...document.head.querySelectorAll('script[src], link')].map((element) => [
    (element.getAttribute('src') ?? element.getAttribute('href'))?.split('/').slice(-2).join('/'),
    element.getAttribute('integrity'),
  ]);

/**
 * The head is emptied first, so that `loaded()` lists only what this choice has added. The wait
 * ends once the scripts have given the start signal, or fails after ten seconds.
 */
async function choose(changes: object = {}) {
  document.head.replaceChildren();
  const page = openCardPage();
  const { paymentConfig } = await page.chooseMethod('adyen/adyen', changes);
  await vi.waitUntil(() => TestBed.inject(AdyenService).startInitAdyenForm$.value, 10_000);
  return { ...page, paymentConfig };
}

it("loads the configuration's version, checked, and Google Pay's script", async () => {
  const { paymentConfig } = await choose({ version: '4.1.0', jsIntegrity: 'sha384-js' });
  expect(loaded()).toEqual([
    ['4.1.0/adyen.js', 'sha384-js'],
    ['4.1.0/adyen.css', null],
    ['cards/google-pay.js', null],
  ]);
  const back = `${location.origin}/order/store/5/order/@orderId`;
  expect(paymentConfig).toMatchObject({
    channel: 'web',
    returnUrl: `${back}?clearOrder=true`,
    cancelUrl: back,
  });
});

it("opens the order's page when the answer has no action", async () => {
  const page = await choose();
  await page.comesBackUnpaid();
  expect([page.address(), page.cart()]).toEqual(['/order/store/5/order/7', []]);
});

const ORDER_PAGE = ['/order/store/5/order/7', []];

// In the second case two decodings turn `javascript%253Aalert(1)` into `javascript:alert(1)`,
// which isn't followed, so the order's page opens as if no address had come. With code 5000 the
// guest stays at `/` and the cart is kept.
it.each([
  ['trade=1', '9000', ORDER_PAGE],
  ['return_url=javascript%253Aalert(1)', '9000', ORDER_PAGE],
  ['trade=1', '5000', ['/', ['1 noodles']]],
])(
  'pays the order string %s in the China wallet, whose result code is %s',
  async (orderStr, code, outcome) => {
    const wallet = beInWallet('alipay-cn', code);
    vi.stubGlobal('location', new URL('/?container=alipay-cn', location.href));
    const page = await choose();
    // Two files instead of three, because Google Pay's script is left out inside this wallet.
    expect([loaded().length, page.paymentConfig['channel']]).toEqual([2, 'android']);

    const action = { type: 'redirect', paymentMethodType: 'alipay_wap' };
    await page.comesBackUnpaid(
      { paymentInfo: { orderStr } },
      { payInfo: { payments: { action } } },
    );
    expect([page.address(), page.cart(), page.alerts()]).toEqual([...outcome, []]);
    expect(wallet).toMatchObject({ payments: [{ orderStr }], isLoading: false });
  },
);

it('keeps the cart on the way to the return address, whose page ends it once it is paid', async () => {
  beInWallet('alipay-cn');
  const assign = vi.fn();
  const address = new URL('/?container=alipay-cn', location.href);
  vi.stubGlobal('location', Object.assign(address, { assign }));
  const page = await choose();
  const action = { type: 'redirect', paymentMethodType: 'alipay_wap' };
  await page.comesBackUnpaid(
    { paymentInfo: { orderStr: 'return_url=%252Fback' } },
    { payInfo: { payments: { action } } },
  );
  // `%252Fback` is decoded to `%2Fback` and then to `/back`.
  await vi.waitFor(() => expect(assign).toHaveBeenCalledWith('/back'));
  expect(page.cart()).toEqual(['1 noodles']);
});
