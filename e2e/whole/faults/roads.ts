/** The ways to an order and what a guest reads when one of their requests fails. */
import { takeaway } from '../../../backend/ordering/sample-orders.ts';
import { members } from '../../../backend/seeds/members/members.ts';
import type { Visit } from '../../harness/visit.ts';
import { CARDS } from '../../payment/providers/card-leaks.ts';
import { atSheet, typeCard } from '../../steps/cards.ts';
import {
  applyCode,
  checkout,
  checkoutIsReady,
  chooseMethod,
  goToCheckout,
  haveSavedCart,
  openCheckout,
  openTableBill,
  orderPageOpens,
  placeOrder,
  pressPayButton,
  TWO_CURRIES,
} from '../../steps/checkout.ts';
import { livesOnNoFloor } from '../../steps/delivery.ts';
import { beSignedIn } from '../../steps/member.ts';
import { openMenu } from '../../steps/menu.ts';
import {
  bannerSays,
  openOrder,
  orderCard,
  placedEarlier,
  stepsStandAt,
} from '../../steps/orders.ts';
import { pageButton } from '../../steps/page.ts';
import { cartBecomesOrder, payOnAnotherPhone } from '../../steps/payment.ts';
import { endPostHold, watchPostHold } from '../../steps/post-hold.ts';
import type { Road } from './road.ts';

/** The back end's own words, or ours where it has said nothing. */
const FAILED = /Something went wrong|check your internet connection/;
/**
 * For requests that place or pay an order. They may have done their work although the answer was
 * lost, so the guest may also read that the result could not be confirmed.
 */
const IN_DOUBT = /Something went wrong|could not confirm this/;

const issuer = ({ page }: Visit) => page.getByRole('dialog', { name: '3-D Secure' });

/** Presses Pay until the card's issuer asks or the order shows, and approves. */
async function approve(visit: Visit): Promise<void> {
  // A confirmation whose answer was lost can still have paid. The order then shows on the next
  // try, and nothing is left to approve.
  if (await orderCard(visit).count()) return;
  // On the first try the step before has already brought up the issuer's dialog, so Pay is pressed
  // only when a failure has closed it.
  if (!(await issuer(visit).count())) {
    // Counterpart of the `watchPostHold` call with which the card road begins; it comes before the
    // new press.
    await endPostHold(visit);
    await pressPayButton(visit);
  }
  // Either may come after the press. `first()` keeps the wait valid when both are there, as
  // Playwright refuses a locator that matches twice.
  await issuer(visit).or(orderCard(visit)).first().waitFor();
  if (await issuer(visit).count()) await atSheet(visit, '3-D Secure', 'Approve');
}

/** The kitchen goes on, and the order's page follows. */
async function followKitchen(visit: Visit): Promise<void> {
  const { world } = visit.backend;
  // The banner comes first, because before the payment has arrived there may be no taken order to
  // find below.
  await bannerSays(visit, 'Payment received');
  // Picks the first taken order, so a road that ends here should not begin with an earlier one.
  const [order] = [...world.orders.values()].filter((placed) => world.isTaken(placed));
  for (const status of ['scheduled', 'ready']) world.moveOrder(order, status);
  await stepsStandAt(visit, 'Ready');
}

/**
 * With `Record<Name, Road>`, a road missing from the table and one not named here are both type
 * errors.
 */
type Name = 'card' | 'orderPage' | 'scannedCode' | 'payAgain' | 'tableBill' | 'delivery';

/**
 * `journeysOf` runs a step's `take` once for each entry in `asks`, with that request failing, and
 * once more with the line restored. Each `take` must therefore also work from the screen that a
 * failure leaves behind. The table's bill, with two entries, is pressed three times: for the
 * session, for the checkout, and then for good.
 */
export const ROADS: Record<Name, Road> = {
  card: {
    name: 'a code, and a card with 3-D Secure',
    async begin(visit) {
      await watchPostHold(visit);
      await beSignedIn(visit, members[1]);
      await haveSavedCart(visit, TWO_CURRIES);
      await openMenu(visit);
    },
    steps: [
      {
        // A failed calculation can leave the guest at the checkout already, where there is no way
        // to go to it again.
        async take(visit) {
          if (!(await checkout(visit).count())) await goToCheckout(visit);
        },
        asks: { 'menu/calculate.json': FAILED },
      },
      { take: (visit) => applyCode(visit, 'MOON10'), asks: { 'coupon/validity.json': FAILED } },
      {
        // Cash comes first so that the credit card is a fresh choice on each try, also when a
        // failed one has left it selected.
        async take(visit) {
          for (const method of ['Cash', 'Credit card']) await chooseMethod(visit, method);
        },
        asks: { 'cards/stripe.js': /could not/ },
        onPage: true,
      },
      {
        // The card is typed anew on each try, so the step does not depend on what a failure leaves
        // in the fields.
        async take(visit) {
          await typeCard(visit, CARDS.secure);
          await placeOrder(visit);
        },
        asks: { 'menu/order.json': IN_DOUBT },
      },
      { take: (visit) => issuer(visit).waitFor() },
      // Where only the answer was lost, the back end knows of the payment.
      {
        take: approve,
        asks: { 'cards/confirm': /could not confirm this|Payment received/ },
        onPage: true,
      },
    ],
    quiet: ['crm/member.json', 'pay/token.json', 'live/document', 'menu/history.json'],
    arrive: followKitchen,
  },

  orderPage: {
    name: 'a saved card, and the page of the order',
    async begin(visit) {
      await beSignedIn(visit);
      await openCheckout(visit);
      await chooseMethod(visit, 'Credit card');
    },
    steps: [
      {
        // Once the checkout is gone, the order has been placed and a second press would have no
        // button.
        async take(visit) {
          if (await checkout(visit).count()) await placeOrder(visit);
        },
        asks: { 'pay/verify.json': FAILED },
      },
      {
        // The first try finds no Reload button and reloads the browser's page. After a failure the
        // page offers the button, and that is the guest's way on.
        async take(visit) {
          const reload = pageButton(visit, 'Reload');
          if (await reload.count()) await reload.click();
          else await visit.page.reload();
        },
        asks: { 'menu/order/1': FAILED },
      },
    ],
    quiet: ['menu/session.json', 'menu/store/', 'asset/init.json'],
    arrive: followKitchen,
  },

  scannedCode: {
    name: 'a code that is paid on another phone',
    async begin(visit) {
      await openCheckout(visit);
      await chooseMethod(visit, 'PayNow');
    },
    steps: [
      { take: placeOrder, asks: { 'menu/order.json': IN_DOUBT } },
      {
        // Nothing fails in this step, so it runs once. The other phone can pay only when the
        // waiting page is reached and the order exists.
        async take(visit) {
          await visit.page.waitForURL('**/pendingOrder*');
          await payOnAnotherPhone(visit);
        },
      },
    ],
    quiet: ['live/document', 'menu/history.json'],
    async arrive(visit) {
      await cartBecomesOrder(visit);
    },
  },

  payAgain: {
    name: 'an order that is paid again',
    // The checkout opens first to leave a cart with curry on the device: after a failure
    // `journeysOf` looks for it there, although the order being paid is the earlier one.
    async begin(visit) {
      const changes = { canCheckFail: true };
      const order = placedEarlier(visit, { record: takeaway(), statuses: ['pending'], changes });
      await openCheckout(visit, TWO_CURRIES);
      await openOrder(visit, order);
    },
    steps: [
      {
        take: (visit) => pageButton(visit, 'Check payment').click(),
        asks: { 'pay/status.json': FAILED },
      },
      {
        take: (visit) => pageButton(visit, 'Pay again').click(),
        asks: { 'menu/store/': FAILED },
      },
      {
        // Also on the second try, the checkout has to be ready before Pay is pressed.
        async take(visit) {
          await checkoutIsReady(visit);
          await pressPayButton(visit);
        },
        asks: { 'menu/reprocesspayment.json': IN_DOUBT },
      },
    ],
    arrive: (visit) => bannerSays(visit, 'Order confirmed'),
  },

  tableBill: {
    name: "a table's bill",
    // The order that already stands at table 12 is placed in `begin`, before `journeysOf` counts
    // the taken orders, so the road still has to add exactly one.
    async begin(visit) {
      const table = { storeId: 70, type: 'byod', spot: '12', session: 'K1' };
      placedEarlier(visit, { record: takeaway(table), statuses: ['scheduled'] });
      await openCheckout(visit, TWO_CURRIES, '/order/store/70/mode/takeaway?brandId=1');
      await openTableBill(visit);
    },
    steps: [
      // The press asks first whether the bill has grown.
      { take: placeOrder, asks: { 'menu/session.json': FAILED, 'menu/checkout.json': IN_DOUBT } },
    ],
    // `orderPageOpens` gives the order's id, which a `Promise<void>` may not carry, so it is
    // awaited and dropped.
    async arrive(visit) {
      await orderPageOpens(visit);
    },
  },

  delivery: {
    name: 'a delivery whose address is completed',
    // The address loses its floor before the checkout opens with `addressId=1`; otherwise the form
    // for missing fields would have nothing to ask.
    async begin(visit) {
      livesOnNoFloor(visit);
      await beSignedIn(visit);
      await openCheckout(visit, TWO_CURRIES, '/order/store/5/mode/delivery?brandId=1&addressId=1');
    },
    steps: [
      {
        // Fills in the floor again on each try, since the failed save has stored nothing to rely
        // on.
        async take(visit) {
          await visit.page.locator('#missing-fields-form').getByLabel('Floor').fill('8');
          await pageButton(visit, 'Save address').click();
        },
        asks: { 'store/address/1.json': /Failed to save address details/ },
      },
      { take: placeOrder },
    ],
    quiet: ['store/address.json'],
    async arrive(visit) {
      await cartBecomesOrder(visit);
    },
  },
};

/** Every request that some road lets fail. */
export const KNOWN = Object.values(ROADS).flatMap(({ steps, quiet = [] }) => [
  ...quiet,
  ...steps.flatMap(({ asks = {} }) => Object.keys(asks)),
]);
