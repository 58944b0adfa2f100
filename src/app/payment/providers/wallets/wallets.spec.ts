/*
 * Drives the wallet payments through a card page, with a fake wallet or app around it and faults
 * set on a fake back end. Most tests choose a configuration, let the order come back unpaid, and
 * compare where the guest ends up. Two endings recur: the page stays with its cart, or it hands
 * over to the order's page. Since wallets and back end answer asynchronously, many expectations
 * are polled with `vi.waitFor`.
 */
import { TestBed } from '@angular/core/testing';
import { beInApp, beInWallet } from '@test/fakes/fake-wallet';
import { settle } from '@test/pages/app';
import { type CardPage, openCardPage } from '@test/pages/card-page';
import type { Faults } from '../../../../../backend/faults';
import { PaymentManager } from '../../framework/methods/payment-manager';
import type { PaymentStartResult } from '../../framework/methods/payment-records';

const ALIPAY = { gateway: 'eft-hk', method: 'alipay-hk', sub: 'mini' };
/**
 * Spread into a new object where it is chosen, as `startPayment` writes `channel` into its
 * configuration. `WECHAT` is copied for the same reason, because of `openid`.
 */
const CHOPE = { gateway: 'chope', method: 'chope' };
const GCASH = { gateway: 'gcash', method: 'gcash', sub: 'mini' };
const WECHAT = { gateway: 'eft-hk', method: 'wechat' };

const successUrl = '/api/v1/pay/success.json';
/**
 * Its id and store id are the ones in `ORDER_PAGE`, so a hand-over can be recognised by the
 * address.
 */
const ORDER = { id: 7, storeId: 5, paid: false };
const ORDER_PAGE = '/order/store/5/order/7';

/**
 * What the guest can tell at the end: address, cart, alerts and overlay. `stays` and `handsOver`
 * build the same four values in the same order.
 */
const outcome = (page: CardPage) => [
  page.address(),
  page.cart(),
  page.alerts(),
  page.isOverlayOn(),
];
/**
 * The cart must survive, since the guest may want to pay again.
 */
const stays = (...alerts: unknown[]) => ['/', ['1 noodles'], alerts, false];
/**
 * The cart must be empty, or the same dishes could be ordered twice.
 */
const handsOver = (...alerts: unknown[]) => [ORDER_PAGE, [], alerts, false];

/**
 * Like `fails`, this takes the faults last, so that a table can hold either one and a test can
 * apply it once its page is open.
 */
const answers = (data: unknown) => (faults: Faults) => faults.answer('success.json', { data });
const fails = (faults: Faults) => faults.fail('success.json', { status: 500 });

// All four configurations are put forward each time, so a row also proves that the other wallets'
// components keep out. WeChat is expected in none, as none of these pages runs in its browser.
it.each([
  ['alipay-hk', ['alipayHK']],
  ['chope', ['chope']],
  ['gcash', ['gcashmini']],
  ['other', []],
])('the mini program of "%s" is offered %j', async (wallet, names) => {
  beInWallet(wallet);
  openCardPage();
  const manager = TestBed.inject(PaymentManager);
  const entries = await manager.getSupportedPayments([ALIPAY, CHOPE, GCASH, WECHAT]);
  expect(entries.map(({ name }) => name)).toEqual(names);
});

// Walks through the table in `trade-result.ts` by way of Chope. The server's check fails
// throughout, which shows that a paid code hands over regardless. Code 5000 is not in the table,
// so neither ending runs and no alert appears.
it.each([
  ...['9000', '8000', '6004'].map((code) => [code, handsOver()] as const),
  ...['4000', '6001', '6002', '99'].map((code) => [code, stays('Payment failed: Why')] as const),
  ['5000', stays()] as const,
])("a wallet's result code %s", async (code, expected) => {
  beInWallet('chope', code);
  const page = openCardPage();
  fails(page.backend.faults);
  await page.choose({ ...CHOPE });
  await page.comesBackUnpaid({ successUrl });
  await vi.waitFor(() => expect(outcome(page)).toEqual(expected));
});

describe('AlipayHK', () => {
  // In order: `orderStr` wins over `payPackage`, `payPackage` stands in for it and wins over the
  // address, and the address is used when there is no payment info.
  it.each([
    [{ paymentInfo: { payPackage: 'package', orderStr: 'own' } }, { orderStr: 'own' }],
    [{ paymentInfo: { payPackage: 'package' }, paymentUrl: 'url' }, { orderStr: 'package' }],
    [{ paymentUrl: 'url' }, { paymentUrl: 'url' }],
  ])('pays the charge %j with %j', async (charge, payment) => {
    const wallet = beInWallet('alipay-hk');
    const page = openCardPage();
    await page.choose(ALIPAY);
    await page.comesBackUnpaid(charge);
    expect(wallet.payments).toEqual([payment]);
  });

  // The check's answer is not read, so all three cases must end alike.
  it.each([
    ['finds the order', answers([ORDER])],
    ['finds nothing', answers([])],
    ['fails', fails],
  ])("opens the order's page, and no more, when the server's check %s", async (_, spoil) => {
    const wallet = beInWallet('alipay-hk');
    const page = openCardPage();
    spoil(page.backend.faults);
    await page.choose(ALIPAY);
    await page.comesBackUnpaid({ successUrl });
    await vi.waitFor(() => expect(outcome(page)).toEqual(handsOver()));
    // `outcome` sees only the page. The wallet's own alerts and loading indicator have to be
    // looked at separately.
    expect(wallet).toMatchObject({ alerts: [], isLoading: false });
  });
});

// Only an order that the server calls paid may reach the success callback. In the other cases the
// callback must stay silent, or the page would post again, and the order's page opens instead.
it.each([
  ['names a paid order', answers({ orders: [{ ...ORDER, paid: true }] }), ['verified'], stays()],
  ['names an unpaid order', answers({ orders: [ORDER] }), [], handsOver()],
  ['names no order', answers({}), [], handsOver()],
  ['fails', fails, [], handsOver()],
])("GCash has paid, and the server's check %s", async (_, spoil, told, expected) => {
  beInWallet('gcash');
  const page = openCardPage();
  spoil(page.backend.faults);
  const heard: string[] = [];
  // Called directly with two recorders in place of the page's callbacks, so `heard` shows which
  // one was used. That is why even the verified case leaves the page where it was.
  (await page.choose(GCASH)).startPayment(
    (result) => heard.push(result.ordersAfterServerVerify?.length ? 'verified' : 'post again'),
    () => heard.push('failed'),
  );
  // Takes the first argument of the first call, which holds the callbacks that GCash gives the
  // page.
  const [[posted]]: PaymentStartResult[][] = vi.mocked(page.payClickCallback).mock.calls;
  // Plays the page's part, as though the order had just been posted.
  posted.successCallback?.({ data: ORDER, charge: { successUrl } });
  await vi.waitFor(() => expect([heard, outcome(page)]).toEqual([told, expected]));
});

it('GCash ends the overlay when the page refuses to post', async () => {
  beInWallet('gcash');
  const page = openCardPage();
  await page.choose(GCASH);
  // Refuses at once, so only the component's `failCallback` can have cleared the overlay.
  vi.mocked(page.payClickCallback).mockImplementation((result) => result.failCallback?.());
  expect([page.press(), outcome(page)]).toEqual([[], stays()]);
});

describe("Google Pay's mini app", () => {
  async function open() {
    beInApp('gpay-microapps');
    const paymentMethodData = { tokenizationData: { token: '{"id":"tok_1"}' } };
    const requestPayment = vi.fn(async (_request: object) => ({ paymentMethodData }));
    // The component reads `window.microapps`, and the 'g1' given here must turn up in the order's
    // `extra`.
    vi.stubGlobal('microapps', { requestPayment, createOrder: async () => ({ orderId: 'g1' }) });
    const page = openCardPage();
    await page.chooseMethod('stripe/google', { key: 'pk', allowedCardNetworks: 'VISA,AMEX' });
    return { page, requestPayment };
  }

  it('asks for the amount due, and marks the order as its own', async () => {
    const { page, requestPayment } = await open();
    // Set after the method was chosen, so the amount has to be read when the guest pays: 80
    // becomes '80.00'.
    page.order.chargeAmount = 80;
    expect([await page.pay(), page.order, page.all('input')]).toMatchObject([
      { token: 'tok_1' },
      { source: 'gpaymini', extra: { gpayminiOrderId: 'g1' } },
      [],
    ]);
    // The networks went in as the single string 'VISA,AMEX' and must come out as a list.
    expect(requestPayment.mock.lastCall?.[0]).toMatchObject({
      allowedPaymentMethods: [
        {
          parameters: { allowedCardNetworks: ['VISA', 'AMEX'] },
          tokenizationSpecification: { parameters: { 'stripe:publishableKey': 'pk' } },
        },
      ],
      transactionInfo: { totalPrice: '80.00', currencyCode: 'SGD', countryCode: 'SG' },
    });
  });

  it('says so when the order comes back unpaid', async () => {
    const { page } = await open();
    await page.comesBackUnpaid();
    expect(outcome(page)).toEqual(stays(expect.stringMatching(/^Payment failed/)));
  });
});

describe('WeChat', () => {
  const paymentInfo = { appId: 'wx1', timestamp: '17', package: 'prepay_id=ch1' };

  async function open() {
    beInApp('MicroMessenger');
    const page = openCardPage();
    page.backend.faults.answer('wallets/pay/', {});
    await page.choose({ ...WECHAT });
    // The session is requested only after the set-up delay and the script, hence the long limit of
    // ten seconds.
    await vi.waitUntil(() => page.backend.requestsTo('wechatsession.json').length, 10_000);
    await settle();
    // Finds a button by its exact text. If there is none, nothing is clicked, and only the later
    // expectation fails.
    const press = (text: string) =>
      [...document.querySelectorAll('button')].find((each) => each.textContent === text)?.click();
    return { page, press };
  }

  // Without an address `reportPaid` completes at once, and with one it gets an error. Both ways
  // must lead to the order's page.
  it.each([
    ['without an address to tell', {}],
    ['whose report fails', { successUrl }],
  ])('hands over a payment %s', async (_, charge) => {
    const { page, press } = await open();
    fails(page.backend.faults);
    await page.comesBackUnpaid({ paymentInfo, ...charge });
    press('Pay');
    await vi.waitFor(() => expect(outcome(page)).toEqual(handsOver()));
  });

  it('takes no other press while it reports a payment', async () => {
    const { page, press } = await open();
    // The answer is held back until `answer()` is called, which leaves time to see the overlay
    // while the report is pending.
    const answer = page.backend.faults.hold('success.json');
    await page.comesBackUnpaid({ paymentInfo, successUrl });
    press('Pay');
    await vi.waitUntil(page.isOverlayOn);
    answer();
    await vi.waitFor(() => expect(outcome(page)).toEqual(handsOver()));
  });

  it('closes the order of a cancelled payment', async () => {
    const { page, press } = await open();
    await page.comesBackUnpaid({ paymentInfo }, { session: 'k9' });
    press('Cancel');
    await vi.waitFor(() =>
      expect(page.backend.requestsTo('menu/close.json')).toMatchObject([
        { params: { session: 'k9' }, body: '{"orderId":7}' },
      ]),
    );
    // Alerts read as title, colon, message. The title is empty here, so the text starts with the
    // colon.
    expect(outcome(page)).toEqual(stays(': chooseWXPay:cancel'));
  });

  it("sends the query's id as it stands, and leaves paying to a mini program's own page", async () => {
    const { page } = await open();
    // The plus sign must stay encoded as %2B, as the id is cut out of the query without decoding.
    vi.stubGlobal('location', { href: 'https://s.test/?a=1', search: '?a=1&openId=a%2Bb' });
    expect(await page.pay()).toMatchObject({ openid: 'a%2Bb' });

    const navigateTo = vi.fn();
    vi.stubGlobal('__wxjs_environment', 'miniprogram');
    Object.assign(window.wx!, { miniProgram: { navigateTo } });
    await page.comesBackUnpaid({ paymentInfo, successUrl: '/ok' });
    // Fields that the charge lacks are sent empty, `package` travels as `packageValue`, and its
    // equals sign becomes %3D.
    const url =
      '/pages/payment/payment?appId=wx1&timestamp=17&nonceStr=&signType=&paySign=' +
      '&packageValue=prepay_id%3Dch1&successUrl=%2Fok&currentHref=https%3A%2F%2Fs.test%2F%3Fa%3D1';
    expect(navigateTo.mock.calls).toEqual([[{ url }]]);
  });

  it('without its script says so and posts nothing', async () => {
    beInApp('MicroMessenger');
    const page = openCardPage();
    // Fails without end, so no repeated attempt can bring the script after all.
    page.backend.faults.fail('wechat.js', { status: 503 }, Infinity);
    await page.choose({ ...WECHAT });
    expect([page.press(), outcome(page)]).toEqual([
      [],
      stays(expect.stringContaining('could not be loaded')),
    ]);
  });
});
