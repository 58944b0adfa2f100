/*
 * Drives the MPGS methods through a card page with fake wallets. The card tests look at the loaded
 * script and at the result of a press. The wallet tests follow a payment from the press through
 * the sheet to the result, then call that result's callbacks by hand to play the end of the post.
 * A sheet may be told of success or failure only after that.
 */
import { FakePhone } from '@test/fakes/fake-phone';
import { beOnPhone, openCardPage } from '@test/pages/card-page';
import type { PaymentStartResult } from '../../framework/methods/payment-records';

describe('cards', () => {
  // The second merchant takes over only above the trigger. A total of 100 is above 99.99 and goes
  // to LARGE, but it only equals 100 and so stays with SMALL, as it does without a trigger.
  it.each([
    [100, 'SMALL'],
    [99.99, 'LARGE'],
    [undefined, 'SMALL'],
  ])('with a trigger of %s, a total of 100 goes to the merchant %s', async (trigger, merchant) => {
    const merchants = { merchantId: 'SMALL', merchantId2: 'LARGE', '3DSTrigger': trigger };
    await openCardPage().chooseMethod('mpgs/creditcard', merchants);
    expect(document.querySelector('script#mpgscreditcard')?.getAttribute('src')).toBe(
      `http://pay.test/stand-ins/cards/form/version/48/merchant/${merchant}/session.js`,
    );
  });

  it('says what is wrong with a card, and pays without a security code where that is hidden', async () => {
    const page = openCardPage({ settings: { hideMpgsCreditCardCvvInput: true } });
    await page.chooseMethod('mpgs/creditcard');
    await page.typeCard('4242');
    // The press gives back its list at once and fills it later, so the empty list means nothing
    // until the alert has come.
    const refused = page.press();
    await vi.waitFor(() => expect(page.alerts()).toEqual([': Please check the card number.']));
    expect([page.isOverlayOn(), page.all('#security-code')]).toEqual([false, []]);

    await page.typeCard();
    expect(await page.pay()).toMatchObject({ mpgsSession: 'SESSION-tok_good_4242' });
    // Looked at last, so that a late result of the refused press would show up too.
    expect(refused).toEqual([]);
  });
});

describe('Apple Pay in a browser', () => {
  class Sheet {
    static readonly canMakePaymentsWithActiveCard = true;
    static readonly STATUS_SUCCESS = 0;
    static readonly STATUS_FAILURE = 1;
    /**
     * Static, since the page makes the sheet itself and the test never holds the instance. The
     * cases share it, so each one has to empty it first.
     */
    static readonly ends: number[] = [];
    onpaymentauthorized?: (event: object) => void;
    oncancel?: () => void;

    /**
     * Authorises at once, without a guest, so the page must have set its handler before it calls
     * begin.
     */
    begin = () => this.onpaymentauthorized?.({ payment: { token: {} } });
    completePayment = (status: number) => Sheet.ends.push(status);
  }

  it.each([
    ['paid', { data: { id: 7, paid: true } }, 0],
    ['unpaid', { data: { id: 7, paid: false } }, 1],
    ['refused', undefined, 1],
  ])('tells its sheet nothing before the post has ended: %s', async (_, answer, status) => {
    Sheet.ends.length = 0;
    vi.stubGlobal('ApplePaySession', Sheet);
    beOnPhone('ios');
    const page = openCardPage();
    await page.chooseMethod('mpgs/apple');
    page.press();
    // Takes the first argument of the first call, and fails here if the press led to no payment.
    const [[result]] = vi.mocked(page.payClickCallback).mock.calls as [[PaymentStartResult]];
    expect(Sheet.ends).toEqual([]);
    // A case without an answer stands for a post that failed. An answer with paid: false did
    // arrive, yet the sheet must end with status 1 as well.
    if (answer) result.successCallback?.(answer);
    else result.failCallback?.();
    expect(Sheet.ends).toEqual([status]);
  });
});

describe('Apple Pay in the phone app', () => {
  // The name is one character but three bytes in UTF-8, so a reader that takes each byte of the
  // Base64 for a character would garble it.
  const paymentData = Buffer.from('{"holder":"陳"}').toString('base64');

  async function open(result: object) {
    beOnPhone('ios');
    const phone = new FakePhone().answer('applepay.makePaymentRequest', result);
    const page = openCardPage({ providers: [phone.provider] });
    await page.chooseMethod('mpgs/apple');
    // Kept as text, so that '[]' means the sheet was told nothing and a status can be found
    // wherever it sits in the call.
    const told = () => JSON.stringify(phone.callsOf('applepay.completeLastTransaction'));
    return { page, phone, told };
  }

  it('asks once, for the exact amount due, and reads the token as a browser would give it', async () => {
    const { page, phone, told } = await open({ paymentData, paymentMethodNetwork: 'Visa' });
    page.order.chargeAmount = 45.67;
    const results = page.press();
    // A second press while the sheet is open. The lists compared below must have exactly one
    // entry, so another request or result would fail the test.
    page.press();
    await vi.waitUntil(() => results.length);
    const token = { paymentData: { holder: '陳' }, paymentMethod: { network: 'Visa' } };
    expect(results).toMatchObject([{ charge: { session: { token } } }]);
    expect(phone.callsOf('applepay.makePaymentRequest')).toMatchObject([
      { options: { items: [{ amount: 45.67 }], currencyCode: 'HKD' } },
    ]);
    expect(told()).toBe('[]');
    results[0].successCallback?.({ data: { id: 7, paid: true } });
    expect(told()).toContain('"success"');
  });

  it('tells sheet and guest when the token cannot be read', async () => {
    // This text is not valid Base64, so reading it fails after the phone has already answered. The
    // open sheet must still be ended.
    const { page, told } = await open({ paymentData: 'no Base64!' });
    await expect(page.pay()).rejects.toThrow('Got an error.');
    expect(told()).toContain('"failure"');
  });
});

it("Google's sheet asks for what is due at the press, and its button goes with the method", async () => {
  beOnPhone('android');
  const page = openCardPage({ context: { currency: 'sgd' } });
  await page.chooseMethod('mpgs/google');
  // Lets the callback that comes before the payment go straight on to a press, as the page would.
  vi.mocked(page.preStartPaymentCallback).mockImplementation(page.press);
  // Changed after the button was drawn, so an amount read too early would not give 48.50.
  page.order.chargeAmount = 48.5;
  expect(await page.payOnSheet()).toBe('SGD 48.50');
  expect(page.payClickCallback).toHaveBeenCalledOnce();

  await page.chooseMethod('cash/cash');
  // The container itself must still be there, since a missing one has no children to count and
  // fails the check.
  expect(document.querySelector('#google-pay-button')?.children).toHaveLength(0);
});
