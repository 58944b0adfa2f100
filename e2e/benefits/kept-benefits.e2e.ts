/*
 * Follows codes, coupons and unlocked treats over reloads, cancelled payments, changes of store
 * and finished orders. The journeys alter the discounts in the backend's world, some before the
 * page opens and some in the middle, and then check whether the total still holds the benefit or a
 * toast names the code that was lost. Most totals start from two curries at $ 62, so $ 124 is the
 * price with nothing taken off. A benefit leaves the saved cart when its order is made, or when
 * the store no longer accepts it.
 */
import assert from 'node:assert/strict';
import { bindTable } from '../../backend/ordering/bound-table.ts';
import type { Json } from '../../backend/records.ts';
import { court } from '../../backend/seeds/places/court.ts';
import { journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { chooseOffers, pickUnlocked, toastSays } from '../steps/benefits.ts';
import {
  alertSays,
  amountIs,
  applyCode,
  chooseMethod,
  goToCheckout,
  haveSavedCart,
  openCheckout,
  orderPageOpens,
  placeOrder,
  postedRecords,
  pressPayButton,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { beSignedIn } from '../steps/member.ts';
import { followLink, openMenu, TABLE, TAKEAWAY, tapItem } from '../steps/menu.ts';
import { pageButton, staysAway } from '../steps/page.ts';
import { atProvider, cartBecomesOrder } from '../steps/payment.ts';
import { storeCards } from '../steps/stores.ts';

/** Changes the discount that unlocks a sweet. */
function changeSweets({ backend }: Visit, change: (discount: Json) => Json): void {
  const { menu } = backend.world.knownStore(5);
  // Discounts are matched by name. The changed fields are laid over the old ones, so whatever the
  // change does not return stays as it was, and the other discounts pass through untouched.
  menu['discounts'] = (menu['discounts'] as Json[]).map((discount) =>
    discount['name'] === 'Something sweet' ? { ...discount, ...change(discount) } : discount,
  );
}

const treats = ({ page }: Visit) => page.locator('app-unlock-category-dialog');

/**
 * Presses the main button with nothing chosen, which declines the treat. It waits for the dialog
 * to appear first and to be gone at the end, so that a later check for its absence does not see
 * the closing one.
 */
async function takeNoTreat(visit: Visit): Promise<void> {
  await treats(visit).waitFor();
  await mainButton(visit).click();
  await treats(visit).waitFor({ state: 'detached' });
}

journey('who takes no treat keeps the price off that came with it', async (visit) => {
  const twentyOff = { type: 'amount', amount: 20 };
  // The price off is added after the existing benefits, so the code still unlocks its sweet and
  // also takes $ 20 off: 124 - 20 = 104.
  changeSweets(visit, ({ benefits }) => ({ benefits: [...(benefits as Json[]), twentyOff] }));
  await openCheckout(visit);
  // The second round enters the code once more. The treat is offered again, and declining it must
  // leave the same price, not take another $ 20 off.
  for (let entries = 0; entries < 2; entries++) {
    await applyCode(visit, 'SWEET');
    await toastSays(visit, /applied/i);
    await takeNoTreat(visit);
    // The price is asked for anew after the choice, and that answer must not bring the question
    // back.
    await staysAway(visit, treats(visit));
    await amountIs(visit, '$ 104');
  }
});

journey('a treat that comes with the order itself is declined once', async (visit) => {
  // The condition becomes a total of $ 50, which the cart's $ 124 meets, so the treat is offered
  // without a code.
  changeSweets(visit, () => ({ conditions: [{ type: 'total', amount: 50 }] }));
  await openCheckout(visit);
  await takeNoTreat(visit);
  await staysAway(visit, treats(visit));
});

journey('code and coupon come back with the cart, and go with its order', async (visit) => {
  const { page } = visit;
  // Both benefits together give 124 - 20 - 10 = 94. Any other amount would mean that the code or
  // the coupon was lost.
  const comesBack = async () => {
    await goToCheckout(visit);
    await amountIs(visit, '$ 94');
  };
  await beSignedIn(visit);
  await openCheckout(visit);
  await pageButton(visit, 'Use a reward').click();
  await chooseOffers(visit, '$ 20 off from $ 100');
  await applyCode(visit, 'MOON10');
  await amountIs(visit, '$ 94');
  await page.reload();
  await comesBack();
  // The first reload happened at the checkout, this one on the page before it, so the benefits
  // have to survive in both places.
  await page.goBack();
  await page.reload();
  await comesBack();

  await chooseMethod(visit, 'GCash');
  await placeOrder(visit);
  // A cancelled payment makes no order, so cart and benefits are still there for the next try.
  await atProvider(visit, 'Cancel', '$ 94');
  await alertSays(visit, 'The payment was cancelled.');
  await comesBack();
  await placeOrder(visit);
  await cartBecomesOrder(visit);

  await followLink(visit, TAKEAWAY);
  // The same two curries as before cost the full $ 124, which shows that code and coupon went with
  // the finished order.
  await tapItem(visit, 'Curry chicken rice', 2);
  await goToCheckout(visit);
  await amountIs(visit, '$ 124');
});

journey(
  'at a table, a reward that comes back with the cart still brings its tea',
  async (visit) => {
    const { world } = visit.backend;
    // The table must belong to the member before the menu is opened with its link.
    bindTable(world.table('12'), world.members[0]);
    await beSignedIn(visit);
    await haveSavedCart(visit, TWO_CURRIES, TABLE);
    await openMenu(visit, `${TABLE}&catMode=false`);
    await pageButton(visit, 'Coupons').click();
    await chooseOffers(visit, 'A tea on us');
    await pickUnlocked(visit, 'Pot of jasmine tea');
    // The reload drops the tea but keeps the reward, so the tea has to be chosen a second time. A
    // different one is taken, and the record can show that the later choice counts.
    await visit.page.reload();
    await goToCheckout(visit);
    await pickUnlocked(visit, 'Cup of green tea');
    await pressPayButton(visit);
    await orderPageOpens(visit);
    const [{ offers, orderitems }] = postedRecords(visit);
    // 71 is the id under which the tea coupon is sent, and free-green the code of the second tea.
    assert.equal((offers as Json[])[0]['id'], 71);
    assert.match(JSON.stringify(orderitems), /free-green/);
  },
);

journey('a code that is taken along to a store without any is named there', async (visit) => {
  await openCheckout(visit);
  await applyCode(visit, 'MOON10');
  await amountIs(visit, '$ 114');
  // The new store has no codes of its own, so MOON10 cannot be carried over, and the guest is told
  // by name which one fell away.
  await pageButton(visit, 'Change').click();
  await storeCards(visit).getByRole('button', { name: 'Half Moon Harbour', exact: true }).click();
  await goToCheckout(visit);
  await toastSays(visit, 'No longer valid for this order: MOON10');
});

journey(
  'of several codes, one that has ended meanwhile is named, and the others stay',
  async (visit) => {
    const { menu } = visit.backend.world.knownStore(5);
    // Without this setting a second code would replace the first, and there would be nothing left
    // to stay behind.
    menu['config'] = { isMultiPromoCode: true };
    await openCheckout(visit);
    // The price never names this one.
    await applyCode(visit, 'SET-A');
    await amountIs(visit, '$ 119');
    await applyCode(visit, 'MOON10');
    await amountIs(visit, '$ 109');

    // The discount behind MOON10 now holds for deliveries alone, while this cart is for takeaway.
    // For the other discounts the condition is false, and spreading false adds no field.
    menu['discounts'] = (menu['discounts'] as Json[]).map((discount) => ({
      ...discount,
      ...(discount['name'] === 'Moon festival treat' && { modes: ['delivery'] }),
    }));
    await visit.page.reload();
    await goToCheckout(visit);
    await toastSays(visit, 'No longer valid for this order: MOON10');
    // Losing MOON10 gives back its $ 10, while the $ 5 of SET-A stay: 109 becomes 119. SAVE50
    // later makes it 119 - 50 = 69.
    await amountIs(visit, '$ 119');
    await applyCode(visit, 'BIG500');
    await toastSays(visit, "can't be used for this order");
    // Waits for the requests to end, because the right amount may have been on the page before the
    // refused code was priced.
    await visit.settled();
    await amountIs(visit, '$ 119');

    await applyCode(visit, 'SAVE50');
    await amountIs(visit, '$ 69');
    // A price is refused for a code that no longer exists, whatever else it asks for.
    menu['discounts'] = (menu['discounts'] as Json[]).filter(({ id }) => id !== 402);
    await visit.page.reload();
    await goToCheckout(visit);
    await toastSays(visit, 'No longer valid for this order: SAVE50');
    await amountIs(visit, '$ 119');
  },
);

journey(
  "in a food court, a stall's code and the court's coupon go on to the next stall",
  async (visit) => {
    const { world } = visit.backend;
    // A dish at a stall opens a dialog first. Its closing is awaited, or the next press could land
    // on it.
    const order = async (name: string) => {
      await tapItem(visit, name);
      await mainButton(visit).click();
      await dialogsAreClosed(visit);
    };
    const named = (name: string) =>
      (world.knownStore(5).menu['discounts'] as Json[]).filter(
        (discount) => discount['name'] === name,
      );
    // The coupon belongs to the court and the code to stall 31 alone, so the journey can tell
    // apart which of the two is carried on.
    const ownCourt = { ...court, discounts: named('$ 20 off from $ 100') };
    Object.assign(world.init.context, { courtId: court.id, court: ownCourt });
    // Empties the list and refills it in place, so that whoever holds this same array sees the new
    // court.
    world.courts.splice(0, world.courts.length, ownCourt);
    for (const id of [31, 32]) world.knownStore(id).menu.settings.discountInput = true;
    world.knownStore(31).menu['discounts'] = named('Moon festival treat');
    await beSignedIn(visit);
    await openMenu(visit, '/order/store/31/mode/takeaway?courtId=3');
    await order('Cheeseburger');
    await order('Cheeseburger');
    await goToCheckout(visit);
    await applyCode(visit, 'MOON10');
    // Two burgers at $ 58 less $ 10 make $ 106, and the coupon brings that to $ 86.
    await amountIs(visit, '$ 106');
    await pageButton(visit, 'Use a reward').click();
    await chooseOffers(visit, '$ 20 off from $ 100');
    await amountIs(visit, '$ 86');

    await followLink(visit, '/order/store/32/mode/takeaway?courtId=3');
    await order('Croissant');
    await goToCheckout(visit);
    // The croissant adds $ 18 at the second stall: 116 + 18 - 10 - 20 = 104. The code still counts
    // there, although it is a discount of the first stall.
    await amountIs(visit, '$ 104');
    await visit.page.reload();
    await goToCheckout(visit);
    await amountIs(visit, '$ 104');
  },
);
