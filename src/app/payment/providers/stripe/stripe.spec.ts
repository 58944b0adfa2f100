import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { beOnPhone, openCardPage } from '@test/pages/card-page';
import { NativeStripeExpressPaymentService } from '../../framework/native/native-stripe-express-payment.service';

describe("the wallet's button", () => {
  async function open(amount: number, context: object = {}) {
    beOnPhone('android');
    const page = openCardPage({ context });
    Object.assign(page.order, { grandTotal: amount, chargeAmount: amount });
    const wallet = await page.chooseMethod('stripe/google');
    await vi.waitUntil(() => wallet.isJsCreateCheckoutBtn);
    return { ...page, sheetEnd: () => document.body.dataset['walletSheet'] };
  }

  it.each([
    [12.34, {}, 'HKD 1234'],
    [19.99, {}, 'HKD 1999'],
    [1500, { currency: 'jpy' }, 'JPY 1500'],
    [85000, { currency: 'vnd' }, 'VND 85000'],
    [4.25, { currency: 'kwd' }, 'KWD 4250'],
    [20, { country: 'mo', currency: 'mop' }, 'MOP 2000'],
  ])('asks for %s with %j as Stripe counts it', async (amount, context, asked) => {
    const page = await open(amount, context);
    expect(await page.payOnSheet('Cancel')).toBe(asked);
  });

  it.each([
    [true, 'success'],
    [false, 'fail'],
  ])(
    'follows points that pay a part; an order with paid %s ends it with "%s"',
    async (paid, end) => {
      const page = await open(100);
      page.order.chargeAmount = 80;
      page.set();
      expect(await page.payOnSheet()).toBe('HKD 8000');

      const [[{ charge, successCallback }]] = vi.mocked(page.payClickCallback).mock.calls;
      successCallback?.({ data: { paid } });
      expect([charge?.token, page.sheetEnd()]).toEqual(['tok_good_4242', end]);
    },
  );

  it("opens no sheet while the guest's details are incomplete: the page tells what is missing", async () => {
    const page = await open(100, { form: { guestInfoFields: [{ name: 'name', required: true }] } });
    document.querySelector<HTMLElement>('#payment-request-button button')?.click();
    expect(document.querySelector('dialog')).toBeNull();
    expect(page.preStartPaymentCallback).toHaveBeenCalledOnce();
  });
});

it.each([true, false])('a card is kept only when the box is ticked: %s', async (isTicked) => {
  const page = openCardPage();
  page.backend.world.payments.cards = [];
  await page.signIn();
  await page.chooseMethod('stripeV2/creditcard');
  await page.typeCard();
  if (!isTicked) page.all('input[type=checkbox]')[0].click();
  const confirmations = vi.spyOn(globalThis, 'fetch');
  await page.comesBackUnpaid();
  expect(JSON.parse(`${confirmations.mock.lastCall?.[1]?.body}`).keep).toBe(isTicked);
});

it('the payment element posts no half-typed card, and leaves Apple Pay to its own method', async () => {
  vi.stubGlobal('ApplePaySession', {});
  const page = openCardPage();
  await page.chooseMethod('stripeV2/auto');
  await page.typeCard('4242');
  const results = page.press();
  await vi.waitFor(() =>
    expect(page.texts('[role=alert]')).toEqual([expect.stringMatching(/incomplete/)]),
  );
  expect([results, page.isOverlayOn()]).toEqual([[], false]);
  expect(document.body.textContent).not.toContain('Apple Pay');
});

it('the payment element is made anew for another total, but never over a typed card', async () => {
  const page = openCardPage();
  const totals = () =>
    page.backend
      .requestsTo('pay/config.json')
      .map(({ body }): unknown => JSON.parse(body).grandTotal);
  await page.chooseMethod('stripeV2/auto');
  await vi.waitUntil(() => page.all('[aria-label="Card number"]').length);
  Object.assign(page.order, { grandTotal: 130, chargeAmount: 130 });
  page.set();
  await vi.waitFor(() => expect(totals()).toEqual([100, 130]));

  await page.typeCard();
  Object.assign(page.order, { grandTotal: 150, chargeAmount: 150 });
  page.set();
  expect(await page.pay()).toMatchObject({ paymentIntentId: expect.stringMatching(/^pi_/) });
  expect(totals()).toEqual([100, 130]);
});

it("the phone app's sheet is offered only when the shell has it, and opens for the posted order", async () => {
  const phone = new FakePhone();
  const page = openCardPage({ providers: [phone.provider] });
  await expect(page.chooseMethod('stripe/apple')).rejects.toThrow('Not offered');

  const sheets = TestBed.inject(NativeStripeExpressPaymentService);
  vi.spyOn(sheets, 'isApplePayAvailable').mockResolvedValue(true);
  await page.chooseMethod('stripe/apple');
  await page.comesBackUnpaid({}, { grandTotal: 100, payInfo: { client_secret: 'secret' } });
  expect(phone.callsOf('stripe.createApplePay')).toMatchObject([
    { paymentIntentClientSecret: 'secret', paymentSummaryItems: [{ amount: 100 }] },
  ]);
  await vi.waitFor(() => expect(page.address()).toBe('/order/store/5/order/7'));
});
