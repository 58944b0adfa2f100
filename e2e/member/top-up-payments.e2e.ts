/** Every kind of payment component serves a top-up as it does an order: refused first, then paid. */
import assert from 'node:assert/strict';
import { PROVIDER_ORIGIN, providerOrigin } from '../../backend/payments/provider-origin.ts';
import { eventually, journey } from '../harness/journey.ts';
import { ANDROID, type Visit, type VisitOptions } from '../harness/visit.ts';
import { CARDS } from '../payment/providers/card-leaks.ts';
import { CONFIGS } from '../payment/providers/provider-row.ts';
import {
  atIssuer,
  atSheet,
  leaveDropIn,
  payInDropIn,
  typeCard,
  walletButton,
} from '../steps/cards.ts';
import { alertSays, overlay } from '../steps/checkout.ts';
import { activity, balance, chooseAmount, topUp, WALLET } from '../steps/ewallet.ts';
import { beSignedIn } from '../steps/member.ts';
import { pageButton, takesPressesAgain } from '../steps/page.ts';
import { atProvider, payOnAnotherPhone } from '../steps/payment.ts';
import { endPostHold, watchPostHold } from '../steps/post-hold.ts';

interface Kind {
  kind: string;
  config: string;
  device?: VisitOptions;
  /**
   * Has to end with the page ready for another attempt, because paid follows in the same visit.
   * Where it is left out, the first attempt is the one that pays.
   */
  refused?(visit: Visit): Promise<void>;
  paid(visit: Visit): Promise<void>;
}

/**
 * Typing comes first and the top-up button last. The wait in between is there because a press made
 * while the page does not take presses would not start the payment.
 */
async function payByCard(visit: Visit, number: string): Promise<void> {
  await typeCard(visit, number);
  await takesPressesAgain(visit);
  await topUp(visit).click();
}

async function declineCard(visit: Visit): Promise<void> {
  await payByCard(visit, CARDS.declined);
  await alertSays(visit, 'Your card was declined.');
}

/**
 * The wallet brings its own button, so the ordinary top-up button is not pressed here. The sheet
 * must name HKD 300.00, which is the $ 300 chosen on the page.
 */
async function payOnSheet(visit: Visit, answer: string): Promise<void> {
  await takesPressesAgain(visit);
  await walletButton(visit).click();
  await atSheet(visit, 'HKD 300.00', answer);
}

/**
 * The reverse order of payByCard: the top-up button is pressed first, and the card is then typed
 * into the drop-in.
 */
async function payByDropIn(visit: Visit, card: string): Promise<void> {
  await topUp(visit).click();
  await payInDropIn(visit, 'Card', card);
}

const KINDS: Kind[] = [
  {
    kind: 'a card form whose issuer asks',
    config: 'xendit/creditcard',
    // Refusal and payment use the same card, so the answer given at the issuer alone makes the
    // difference.
    async refused(visit) {
      await payByCard(visit, CARDS.secure);
      await atIssuer(visit, 'Refuse');
      await alertSays(visit, 'Payment failed, please try again');
    },
    async paid(visit) {
      await payByCard(visit, CARDS.secure);
      await atIssuer(visit, 'Approve');
    },
  },
  {
    kind: "the gateway's own fields",
    config: 'mpgsV2/creditcard',
    // Eight digits are too few for a card number, so the message has to be about the field and not
    // about a declined card.
    async refused(visit) {
      await payByCard(visit, '4242 4242');
      await alertSays(visit, 'card number');
    },
    paid: (visit) => payByCard(visit, CARDS.good),
  },
  {
    kind: "the sheet of a phone's wallet",
    config: 'mpgs/google',
    device: { userAgent: ANDROID },
    // No message is awaited after Cancel. The journey below still checks that the overlay goes and
    // that the balance has not moved.
    refused: (visit) => payOnSheet(visit, 'Cancel'),
    paid: (visit) => payOnSheet(visit, 'Pay'),
  },
  {
    kind: 'a drop-in',
    config: 'adyen/adyen',
    async refused(visit) {
      await payByDropIn(visit, CARDS.declined);
      await alertSays(visit, 'Your card was declined.');
      // The drop-in is still open after the declined card, and paid begins with the top-up button
      // of the page, so it has to be left first.
      await leaveDropIn(visit);
    },
    paid: (visit) => payByDropIn(visit, CARDS.good),
  },
  {
    kind: 'a card form that leads to the issuer',
    config: 'omise/creditcard',
    refused: declineCard,
    // The payment is finished on the provider's page, which must show the same $ 300, and not by
    // an answer to atIssuer as with the cards above.
    async paid(visit) {
      await payByCard(visit, CARDS.secure);
      await atProvider(visit, 'Pay', '$ 300');
    },
  },
  {
    kind: 'a card whose issuer has a page among ours',
    config: 'mpgs/creditcard',
    refused: declineCard,
    async paid(visit) {
      await payByCard(visit, CARDS.secure);
      await atIssuer(visit, 'Approve');
    },
  },
  {
    kind: 'a code to scan',
    config: 'xendit/xendit/qrcode',
    // Has no refused step. The other phone pays after the address has changed to the pending
    // order, so the code belongs to a payment that has begun.
    async paid(visit) {
      await topUp(visit).click();
      await visit.page.waitForURL('**/pendingOrder*');
      await payOnAnotherPhone(visit);
    },
  },
];

for (const { kind, config, device, refused, paid } of KINDS) {
  journey(
    `a top-up is paid with ${kind}`,
    async (visit) => {
      const { page, backend } = visit;
      // Going through JSON text replaces the provider's origin wherever it stands in the
      // configuration, however deep, with one made from the address of this visit. Parsing the
      // text gives a new object, so the shared entry in CONFIGS stays as it was for the other
      // journeys.
      const offered = JSON.stringify([CONFIGS.get(config)]);
      backend.world.init.context['payments'] = JSON.parse(
        offered.replaceAll(PROVIDER_ORIGIN, providerOrigin(visit.url)),
      );
      await watchPostHold(visit);
      await beSignedIn(visit);
      await visit.open(`${WALLET}/details`);
      await pageButton(visit, 'Top up').click();
      await chooseAmount(visit, '$ 300');

      await refused?.(visit);
      // This wait is over at once if there is no overlay, so it also serves the kind that has no
      // refusal.
      await overlay(visit).waitFor({ state: 'detached' });
      await endPostHold(visit);
      // The refused attempt must not have added anything: the member still has the 260 of the
      // start.
      assert.equal(balance(visit), 260);

      await paid(visit);
      const status = page.locator('app-ewallet-top-up-status-page');
      // 260 and the 300 paid make 560. Had the refused attempt counted too, it would be 860.
      await status.getByText('HKD $ 560').waitFor();
      await status.getByRole('button', { name: 'Continue' }).click();
      // The page beneath was open all the while.
      await eventually(() => activity(visit).count(), 3);
    },
    device,
  );
}
