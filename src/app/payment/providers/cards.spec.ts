/** What all the methods that pay by token have in common. */
import { beOnPhone, type CardPage, GOOD_CARD, openCardPage } from '@test/pages/card-page';
import type { Faults } from '../../../../backend/faults';
import { DELAYS } from '../../util/delays';

/**
 * Typed where the confirmation has to wait for a button in a dialog.
 */
const SECURE_CARD = '4000000000003220';
const NOT_PAID = expect.stringMatching(/^Payment failed: Your payment did not go through/);
/**
 * Matches anywhere in a text, so it serves both for the alerts and for the message inside the
 * form.
 */
const MISSING = expect.stringContaining('could not be loaded');
const ORDER_PAGE = '/order/store/5/order/7';

/**
 * Compared as a whole, so a case also fails on an overlay left on, a cart wrongly emptied or an
 * alert too many.
 */
const outcome = (page: CardPage) => ({
  at: page.address(),
  alerts: page.alerts(),
  cart: page.cart(),
  isOverlayOn: page.isOverlayOn(),
});
/**
 * The payment did not go through: the guest is still on the page, with the cart kept for another
 * try.
 */
const stays = (...alerts: unknown[]) => ({
  at: '/',
  alerts,
  cart: ['1 noodles'],
  isOverlayOn: false,
});
/**
 * The order is accepted: the guest is on its page and the cart is empty. An alert is still
 * possible, for instance when the verification fails.
 */
const handsOver = (...alerts: unknown[]) => ({
  at: ORDER_PAGE,
  alerts,
  cart: [],
  isOverlayOn: false,
});

describe('an order that comes back unpaid', () => {
  it.each([
    ['mpgs/creditcard', stays(NOT_PAID)],
    ['mpgsV2/creditcard', stays(NOT_PAID)],
    ['mpgs/apple', stays(NOT_PAID)],
    ['mpgs/google', stays(NOT_PAID)],
    ['stripe/creditcard', stays(NOT_PAID)],
    ['stripe/google', stays(NOT_PAID)],
    ['omise/creditcard', stays(NOT_PAID)],
    ['omise/google', stays(NOT_PAID)],
    ['xendit/creditcard', stays(NOT_PAID)],
    ['paymaya/creditcard', handsOver()],
  ])('with nothing to go on with: %s', async (method, expected) => {
    // The phone has to be set before the page opens. The Apple row needs an iPhone, and the other
    // rows run as Android.
    beOnPhone(method.endsWith('apple') ? 'ios' : 'android');
    vi.stubGlobal('ApplePaySession', { canMakePaymentsWithActiveCard: true });
    const page = openCardPage();
    await page.chooseMethod(method);
    await page.comesBackUnpaid();
    await vi.waitFor(() => expect(outcome(page)).toEqual(expected));
  });

  it.each(['mpgs/creditcard', 'mpgsV2/creditcard', 'stripe/creditcard', 'omise/creditcard'])(
    'while its charge is paid: %s',
    async (method) => {
      const page = openCardPage();
      await page.chooseMethod(method);
      // The same four methods stay on the page in the table above. Here the order is unpaid too,
      // but its charge counts as paid, and that is enough to hand over.
      await page.comesBackUnpaid({ paid: true });
      await vi.waitFor(() => expect(outcome(page)).toEqual(handsOver()));
    },
  );

  const verifies = (data: object[]) => (faults: Faults) => faults.answer('verify.json', { data });
  // The message comes back as the alert ': Sorry.' wherever the verification is really asked. The
  // rows for 'processing' and 'requires_action' set this fault and expect no such alert, which
  // shows that those statuses are settled without it.
  const fails = (faults: Faults) => faults.fail('verify.json', { status: 406, message: 'Sorry.' });

  it.each([
    ['succeeded', 'is unpaid', verifies([{ id: 7, storeId: 5, paid: false }]), handsOver()],
    ['succeeded', 'is empty', verifies([]), handsOver(': something wrong')],
    ['succeeded', 'fails', fails, handsOver(': Sorry.')],
    ['processing', 'would fail', fails, handsOver()],
    ['requires_action', 'would fail', fails, stays(NOT_PAID)],
  ])(
    "whose intent is '%s' at Stripe, and whose verification %s",
    async (status, _, spoil, expected) => {
      const page = openCardPage();
      page.backend.faults.answer('cards/confirm', { paymentIntent: { status } });
      // Spoiled before the method is chosen, so the fault is in place whenever the verification is
      // asked.
      spoil(page.backend.faults);
      await page.chooseMethod('stripeV2/creditcard');
      await page.typeCard();
      await page.comesBackUnpaid({ id: 'ch1' });
      await vi.waitFor(() => expect(outcome(page)).toEqual(expected));
    },
  );

  it.each(['stripeV2/creditcard', 'stripeV2/auto'])(
    'whose intent %s has confirmed before',
    async (method) => {
      const page = openCardPage();
      const payment_intent = { status: 'succeeded' };
      // The confirmation answers with an error, yet the intent inside it has succeeded. The method
      // has to go by the intent, or a paid order would be reported as refused.
      const error = { type: 'invalid_request_error', message: 'Succeeded.', payment_intent };
      page.backend.faults.answer('cards/confirm', { error });
      page.backend.faults.answer('verify.json', { data: [{ id: 7, storeId: 5, paid: true }] });
      await page.chooseMethod(method);
      await page.typeCard();
      await page.comesBackUnpaid();
      await vi.waitFor(() => expect(outcome(page)).toEqual(handsOver()));
    },
  );

  it.each(['stripeV2/creditcard', 'stripeV2/auto'])(
    'and that %s confirms after the guest has gone back',
    async (method) => {
      const page = openCardPage();
      page.backend.faults.answer('cards/confirm', { paymentIntent: { status: 'processing' } });
      await page.chooseMethod(method);
      await page.typeCard(SECURE_CARD);
      await page.comesBackUnpaid();
      // The overlay shows that the payment is still waiting for the dialog when the page is
      // destroyed.
      expect(page.isOverlayOn()).toBe(true);

      // The page goes first and the dialog is answered afterwards. The order must still be handed
      // over, with the cart emptied and the address changed, although the component is gone.
      page.destroy();
      document.querySelector<HTMLElement>('dialog button')?.click();
      await vi.waitFor(() => expect(outcome(page)).toEqual(handsOver()));
    },
  );
});

it('hosted fields that never report count as missing, until they come after all', async () => {
  const page = openCardPage();
  const configure = vi.fn();
  // Only the timeouts are faked, and the clock also moves with real time. The page's own short
  // waits still end, while the long limit can be skipped.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  const payment = await page.chooseMethod('mpgs/creditcard');
  Object.defineProperty(window, 'PaymentSession', {
    configurable: true,
    // The getter gives this session whatever the script assigns, and the empty setter swallows the
    // assignment. Its configure reports nothing, so the fields stay silent until the test calls
    // the callback.
    get: () => ({ configure }),
    set: () => undefined,
  });
  await vi.waitUntil(() => configure.mock.lastCall);
  await vi.advanceTimersByTimeAsync(DELAYS.hostedFieldsLimit);
  // The method stays valid without its fields, so that a press is let through and can say what is
  // missing.
  expect(payment.isValid()).toBe(true);
  expect([page.press(), outcome(page)]).toEqual([[], stays(MISSING)]);
  expect(page.texts('[role=alert]')).toEqual([MISSING]);

  // A report after the limit has to take the message away again.
  configure.mock.lastCall?.[0].callbacks.initialized();
  expect(page.texts('[role=alert]')).toEqual([]);
});

// The third value names the request that fails. Without it the script itself does.
it.each<[string, unknown, string?]>([
  ['mpgs/creditcard', MISSING],
  ['mpgs/creditcard', MISSING, 'hosted-session'],
  ['mpgsV2/creditcard', MISSING],
  ['stripe/creditcard', MISSING],
  ['stripeV2/creditcard', MISSING],
  ['stripeV2/auto', MISSING],
  ['xendit/creditcard', MISSING],
  ['omise/creditcard', ': Omise js loaded failed'],
])(
  'without its script or session, %s says so and posts nothing',
  async (method, alert, missing) => {
    const page = openCardPage();
    // Infinity keeps the fault in place, so a second attempt to load cannot succeed halfway
    // through the case.
    page.backend.faults.fail(missing ?? '/stand-ins/cards/', { status: 503 }, Infinity);
    const payment = await page.chooseMethod(method);
    // Our own form can be filled in without the script. Hosted fields cannot, so there the test
    // waits for the message in their place.
    if (page.all('app-tessaly-credit-card').length) await page.typeCard();
    else await vi.waitUntil(() => page.texts('[role=alert]').join());
    expect(payment.isValid()).toBe(true);

    const results = page.press();
    await vi.waitFor(() => expect(page.alerts().at(-1)).toEqual(alert));
    expect([results, page.isOverlayOn()]).toEqual([[], false]);
  },
);

const TOKEN = 'tok_good_4242';

// Each row gives what the order must carry with the saved card and then with a new one. At Xendit
// the new card has an authenticationId as well, because a token that is kept has to be
// authenticated for the amount.
it.each([
  ['stripe/creditcard', { 'card-token': 1 }, { token: TOKEN }],
  ['stripeV2/creditcard', { tokenid: 3, token: null }, {}],
  ['mpgs/creditcard', { cardToken: 5 }, { mpgsSession: `SESSION-${TOKEN}` }],
  [
    'mpgsV2/creditcard',
    { cardToken: 5, mpgsSession: undefined },
    { mpgsSession: `SESSION2-${TOKEN}` },
  ],
  ['paymaya/creditcard', { paymentTokenId: 7 }, { paymentTokenId: TOKEN }],
  [
    'xendit/creditcard',
    { tokenId: TOKEN, authenticationId: 'auth_1' },
    { authenticationId: 'auth_1' },
  ],
])(
  'at %s a member pays with a saved card, or with a new one that is kept',
  async (method, saved, fresh) => {
    const page = openCardPage();
    await page.signIn();
    await page.chooseMethod(method);
    // One choice is the saved card and the other a new one. The saved card arrives later than the
    // form, so tapping earlier would find nothing.
    await vi.waitUntil(() => page.all('[role=radio]').length === 2);
    page.tap('Use a new card');
    await page.typeCard();

    // The typed card is still in the form while the saved one pays. The order must carry the saved
    // card and no tokenize.
    page.all('[role=radio]')[0].click();
    const withSaved = await page.pay();
    expect([withSaved, withSaved?.tokenize]).toMatchObject([saved, undefined]);

    // What was typed still counts.
    page.tap('Use a new card');
    expect(page.host.paymentInstance?.isValid()).toBe(true);
    const withNew = await page.pay();
    expect(withNew).toMatchObject({ ...fresh, tokenize: true });
    // The order may carry a token or a session, but not the card number itself.
    expect(JSON.stringify(withNew)).not.toContain(GOOD_CARD);
  },
);

it.each([
  ['omise/creditcard', 'This card cannot be used: number is invalid'],
  ['paymaya/creditcard', ': The card number is invalid.'],
  ['xendit/creditcard', ': Card number is invalid'],
])('a number that %s refuses says why, and stays in the form', async (method, alert) => {
  const page = openCardPage();
  await page.chooseMethod(method);
  await page.typeCard('42424');
  // Pressing before the script is there would report it as missing instead of the refusal. Paymaya
  // is not waited for.
  await vi.waitUntil(() => window.Omise || window.Xendit || method.startsWith('paymaya'));
  const results = page.press();
  await vi.waitFor(() => expect(outcome(page)).toEqual(stays(alert)));
  const [number] = page.all<HTMLInputElement>('[autocomplete=cc-number]');
  // The number keeps its grouping, '42424' as '4242 4', so the guest can correct it.
  expect([results, number.value]).toEqual([[], '4242 4']);
});
