/*
 * Builds the Apple Pay and Google Pay rows, each with a cancel, a decline and a pay attempt.
 * onSheet makes the three by pressing buttons on a sheet in the browser, and inShell makes them by
 * answering a plugin call in the phone app. The rows are put together by spreading, so a later key
 * replaces an earlier one and the order of the spreads matters.
 */
import { installSafari, IPHONE } from '../../../harness/safari.ts';
import { ANDROID, type Visit } from '../../../harness/visit.ts';
import { atSheet, walletButton } from '../../../steps/cards.ts';
import { alertSays, placeOrder, pressToPay } from '../../../steps/checkout.ts';
import { dialogButton } from '../../../steps/page.ts';
import type { ProviderRow, Step } from '../provider-row.ts';

const DECLINED = 'Your card was declined.';

const APPLE = { name: 'Apple Pay', device: IPHONE };
const GOOGLE = { name: 'Google Pay', device: { userAgent: ANDROID } };

/** The three buttons of a sheet that asks for this amount. */
function onSheet(amount: string, open: Step) {
  // Nothing happens until the returned step runs: it opens the sheet first, then presses the
  // button. The amount is compared as text, so each row gives its own spelling, such as 'HKD 100',
  // 'HKD 100.00' or 'HKD 10000'.
  const press = (button: string) => async (visit: Visit) => {
    await open(visit);
    await atSheet(visit, amount, button);
  };
  return {
    cancel: { act: press('Cancel') },
    decline: { act: press('Decline'), says: DECLINED },
    pay: { act: press('Pay') },
  };
}

const pressOwnButton = (visit: Visit) => pressToPay(visit, walletButton(visit));

/** Stripe's sheet opens at a press alone, and the terms have used up the first. */
const pressTwice = (wallet: string) => async (visit: Visit) => {
  // This press only brings up the dialog; the button inside it, labelled for example 'Pay with
  // Apple Pay', gives the fresh press that the sheet needs.
  await pressOwnButton(visit);
  await dialogButton(visit, `Pay with ${wallet}`).click();
};

/** The phone app's sheet, whose plugin wraps a token in its own way. */
function inShell(plugin: string, wrap: (token: string) => object) {
  // An Error as the result makes the plugin call reject, which is how a cancel is played. Any
  // other object is handed back as the plugin's answer.
  const answer =
    (result: object): Step =>
    async (visit, shell) => {
      const operation = `${plugin}.makePaymentRequest` as const;
      const { promise: asked, resolve } = Promise.withResolvers<void>();
      // Registered before the order is placed, because placing it is what leads to the plugin
      // call.
      shell?.answer(operation, () => {
        resolve();
        return result instanceof Error ? Promise.reject(result) : result;
      });
      await placeOrder(visit);
      // Keeps the step from ending before the plugin was called. Without a shell no answer is
      // registered and this would wait forever, so rows that use inShell must also set shell.
      await asked;
    };
  return {
    where: 'in the phone app',
    cancel: { act: answer(new Error('cancelled')) },
    decline: { act: answer(wrap('tok_declined_0002')), says: DECLINED },
    pay: { act: answer(wrap('tok_good_4242')) },
  };
}

/** The merchant is refused for the first sheet, and the guest closes the second while it is checked. */
async function leaveTwoSheets(visit: Visit): Promise<void> {
  const { page, backend } = visit;
  backend.faults.fail('applepay.json', { status: 503 });
  await placeOrder(visit);
  // Closing the terms has used up the press on the page's own button.
  await dialogButton(visit, 'Pay with Apple Pay').click();
  await alertSays(visit, 'We could not open this payment.');

  // The hold has to be in place before the second order, so that the check is still open while
  // 'Processing' shows. It is released only after Escape, so the merchant's answer comes too late
  // for the closed sheet.
  const confirmMerchant = backend.faults.hold('applepay.json');
  await placeOrder(visit);
  await page.getByText('Processing').waitFor();
  await page.keyboard.press('Escape');
  confirmMerchant();
}

const MPGS_APPLE = { ...APPLE, config: 'mpgs/apple/direct', component: 'app-mpgs-apple' };
const MPGS_GOOGLE = { ...GOOGLE, config: 'mpgs/google', component: 'app-mpgs-google' };
/**
 * Apple's token travels as base64 of {"data":"tok_good_4242"}, while the Google row below leaves
 * the same JSON as plain text. It has a name because its row spreads it and then extends its
 * cancel attempt.
 */
const APPLE_IN_SHELL = inShell('applepay', (data) => ({
  paymentData: btoa(JSON.stringify({ data })),
}));

export const PHONE_WALLET_ROWS: ProviderRow[] = [
  {
    ...MPGS_APPLE,
    ...onSheet('HKD 100', placeOrder),
    prepare: installSafari,
    cancel: { act: leaveTwoSheets },
  },
  {
    ...MPGS_APPLE,
    ...APPLE_IN_SHELL,
    shell: { platform: 'ios' },
    cancel: { ...APPLE_IN_SHELL.cancel, says: 'cancelled' },
  },
  { ...MPGS_GOOGLE, ...onSheet('HKD 100.00', pressOwnButton) },
  {
    ...MPGS_GOOGLE,
    ...inShell('googlePay', (data) => ({ tokenizationData: { token: JSON.stringify({ data }) } })),
    shell: { platform: 'android' },
    // Set in prepare because the three attempts share this answer, while makePaymentRequest gets a
    // different one in each.
    prepare: async (_, shell) => shell?.answer('googlePay.checkNativeGooglePay', { result: true }),
  },
  {
    ...APPLE,
    ...onSheet('HKD 10000', pressOwnButton),
    cancel: onSheet('HKD 10000', pressTwice('Apple Pay')).cancel,
    config: 'stripe/apple',
    component: 'app-stripe-applepay',
    prepare: installSafari,
  },
  {
    ...GOOGLE,
    ...onSheet('HKD 10000', pressOwnButton),
    cancel: onSheet('HKD 10000', pressTwice('Google Pay')).cancel,
    config: 'stripe/google',
    component: 'app-stripe-googlepay',
  },
  {
    ...GOOGLE,
    ...onSheet('HKD 100.00', pressOwnButton),
    config: 'omise/google',
    component: 'app-omise-google',
  },
];
