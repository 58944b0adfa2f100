/*
 * Takes rewards at the menu and at the checkout, swaps and clears them, and leaves halfway
 * through. Some rewards unlock a tea that has to be chosen in a second dialog, so reward and tea
 * must come and go together. Page and backend are checked side by side: the cards and the strip
 * show what is in use, and the last priced record shows which offers were really sent. A reward
 * whose treat was not taken, or cannot be had, must end up in neither.
 */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import {
  chooseOffers,
  lastPriced,
  pickUnlocked,
  rewardDialog,
  toastSays,
} from '../steps/benefits.ts';
import { cartLists } from '../steps/cart.ts';
import {
  alertSays,
  amountIs,
  goToCheckout,
  haveSavedCart,
  openCheckout,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { button } from '../steps/dialogs.ts';
import { beSignedIn } from '../steps/member.ts';
import { openMenu, tapItem } from '../steps/menu.ts';
import { pageButton, staysAway, takesPressesAgain, textsOf } from '../steps/page.ts';

const TEA = 'A tea on us';
const TWENTY_OFF = '$ 20 off from $ 100';

/**
 * Counts the visible entries alone, as the list may also be on the page without being shown.
 */
const strip = ({ page }: Visit) => page.locator('app-selected-coupon li:visible');

/**
 * The ids of the offers in the last priced record. A record without offers gives an empty list, so
 * "no reward" can be compared like any other state.
 */
const pricedOffers = (visit: Visit) =>
  (lastPriced(visit)['offers'] as { id: number }[] | undefined)?.map(({ id }) => id) ?? [];

async function takeFreeTea(visit: Visit): Promise<void> {
  await pageButton(visit, 'Coupons').click();
  await chooseOffers(visit, TEA);
  await pickUnlocked(visit, 'Pot of jasmine tea');
}

journey(
  'a voucher chosen at the menu brings a tea, and its bin takes both away',
  async (visit) => {
    await beSignedIn(visit);
    await openMenu(visit);
    await tapItem(visit, 'Curry chicken rice');

    // The failure holds for one request. The alert appears and no dialog opens, and the same
    // button works at the next press.
    visit.backend.faults.fail('crm/offer.json', { status: 500 });
    await pageButton(visit, 'Coupons').click();
    await alertSays(visit, '500');
    await staysAway(visit, rewardDialog(visit));

    await pageButton(visit, 'Coupons').click();
    // Headings in their order on the page: two rewards that fit this order, then three that do
    // not, each group under its own count.
    await eventually(
      () => textsOf(rewardDialog(visit).getByRole('heading')),
      [
        'Choose a reward',
        'Ready to use 2',
        TEA,
        TWENTY_OFF,
        'Not for this order 3',
        '$ 15 off a delivery',
        'A cake for your birthday',
        'Tea refills at your table',
      ],
    );
    await pageButton(visit, 'Terms').click();
    await rewardDialog(visit).getByText('One to an order').waitFor();
    await assertAccessible(visit, 'app-use-reward-dialog');
    await chooseOffers(visit, TEA);
    await pickUnlocked(visit, 'Pot of jasmine tea');
    // Just the first text is compared, since the strip may hold more than the reward's name.
    await eventually(async () => (await textsOf(strip(visit)))[0], TEA);
    await cartLists(visit, ['Curry chicken rice $ 62', 'Pot of jasmine tea $ 0']);

    // The bin is pressed with the keyboard. Removing the reward must also take the free tea out of
    // the cart and leave the curry.
    await strip(visit).first().getByRole('button').press('Enter');
    await cartLists(visit, ['Curry chicken rice $ 62']);
    await eventually(() => strip(visit).count(), 0);
  },
  { viewport: DESKTOP },
);

journey('another reward takes the place of the first, and of its tea', async (visit) => {
  const { page, backend } = visit;
  const row = pageButton(visit, 'Use a reward');
  const cards = page.locator('app-reward-unlock-item-card');
  // Texts of the applied reward's name and of the bold parts, the treat and its price. Two entries
  // fewer mean a reward without a treat.
  const used = () => textsOf(cards.locator('.applied .grow, b'));
  const question = page.getByRole('alertdialog');
  await beSignedIn(visit);
  await haveSavedCart(visit, { 'Braised beef noodles': 2 });
  await openMenu(visit);
  await takeFreeTea(visit);
  await goToCheckout(visit);
  await amountIs(visit, '$ 136');
  await eventually(used, [TEA, 'Pot of jasmine tea', '$ 0']);

  await cards.getByRole('button', { name: 'Edit' }).click();
  // The first tea is put back before another is chosen, since the coupon gives one.
  await button(visit, 'One less: Pot of jasmine tea').click();
  await pickUnlocked(visit, 'Cup of green tea');
  await eventually(used, [TEA, 'Cup of green tea', '$ 0']);
  // The checkout asks for the price a moment after the dialog has closed.
  await eventually(() => JSON.stringify(lastPriced(visit)['orderitems']), /free-green/);
  // Two noodles at $ 68 make $ 136, and the free tea leaves that unchanged whichever it is.
  await amountIs(visit, '$ 136');

  // Cancelling the question must leave both the reward and the chosen tea in use.
  await row.click();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await question.waitFor({ state: 'detached' });
  assert.deepEqual(await used(), [TEA, 'Cup of green tea', '$ 0']);

  // With the price held back, the state in between can be looked at: the old reward and its tea
  // have left the record, and the new choice is not offered yet.
  const release = backend.faults.hold('calculate.json');
  await takesPressesAgain(visit);
  await row.click();
  await alertSays(visit, 'An order takes one reward');
  await eventually(() => pricedOffers(visit), []);
  // The single line is the noodles, so the tea is gone too.
  assert.equal((lastPriced(visit)['orderitems'] as unknown[]).length, 1);
  await eventually(() => rewardDialog(visit).count(), 0);
  // The dialog waits for this answer, so the release has to come before a reward can be chosen.
  release();

  await chooseOffers(visit, TWENTY_OFF);
  await amountIs(visit, '$ 116');
  // 72 is the id of the $ 20 coupon: 136 - 20 = 116. It unlocks nothing, so its name stands alone
  // on the card.
  assert.deepEqual([pricedOffers(visit), await used()], [[72], [TWENTY_OFF]]);

  await cards.getByRole('button', { name: 'Clear' }).click();
  await amountIs(visit, '$ 136');
  assert.deepEqual([pricedOffers(visit), await used()], [[], []]);
});

journey('whoever leaves without choosing a tea keeps the coupon', async (visit) => {
  const { page } = visit;
  const applied = page.locator('app-reward-unlock-item-card .applied');
  const treats = page.locator('app-unlock-category-dialog');
  const chooseTea = async (opener: string) => {
    await pageButton(visit, opener).click();
    await chooseOffers(visit, TEA);
    await treats.waitFor();
  };
  // Given back means that the dialog has gone, that the last price was asked for without an offer,
  // and that no card shows the reward as applied.
  const isGivenBack = async () => {
    await treats.waitFor({ state: 'detached' });
    await eventually(() => pricedOffers(visit), []);
    await staysAway(visit, applied);
  };
  await beSignedIn(visit);
  await haveSavedCart(visit, TWO_CURRIES);
  await openMenu(visit);
  await chooseTea('Coupons');
  // At the menu, going back closes the dialog, and the strip must be left empty.
  await page.goBack();
  await eventually(() => strip(visit).count(), 0);

  await goToCheckout(visit);
  await chooseTea('Use a reward');
  await page.goBack();
  await isGivenBack();

  await chooseTea('Use a reward');
  // A tea is picked but not confirmed. Closing then asks first, and agreeing gives the coupon back
  // all the same.
  await button(visit, 'Pot of jasmine tea').click();
  await button(visit, 'Close').click();
  await alertSays(visit, 'without taking this offer');
  await isGivenBack();
});

// One coupon gives a single dish and the other a whole category. Both obstacles are set up in
// either run, and the benefit decides which of them is met.
for (const [what, benefit] of [
  ['dish has sold out', { type: 'unlockItem', code: 'rice', max: 1 }],
  ['treats are not served now', { type: 'unlock', code: 'free-teas', max: 1 }],
] as const) {
  journey(`a coupon whose ${what} is given back`, async (visit) => {
    const { world } = visit.backend;
    const { id, menu } = world.knownStore(5);
    menu['discounts'] = (menu['discounts'] as Json[]).map((discount) =>
      discount['name'] === TEA ? { ...discount, benefits: [benefit] } : discount,
    );
    const treats = (menu['unlocks'] as Json[]).find((category) => category['id'] === 'free-teas');
    // Object.assign throws when its target is undefined, so a category that is not found ends the
    // journey here.
    Object.assign(treats!, { suspended: true });
    world.setStock(id, { rice: 0 });
    await beSignedIn(visit);
    // The cart holds noodles, so the missing rice concerns the coupon and not the order itself.
    await openCheckout(visit, { 'Braised beef noodles': 2 });
    await pageButton(visit, 'Use a reward').click();
    await chooseOffers(visit, TEA);
    await toastSays(visit, 'Your coupon was not used.');
    await eventually(() => pricedOffers(visit), []);
  });
}
