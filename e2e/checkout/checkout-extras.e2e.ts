/*
 * Changes an order at the checkout itself, through add-ons, edited lines, accessories and
 * suggested dishes, and follows each change into the price. `openCheckout` or a saved cart brings
 * two curries at $ 62 each in most journeys, so the expected amounts start from $ 124. Most steps
 * wait for the new amount before the next tap, which keeps a late price from being taken for the
 * result of a later change. `pricedRecords` shows what was sent to be priced where the page alone
 * does not tell.
 */
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  amountIs,
  checkout,
  haveSavedCart,
  openCheckout,
  payButton,
  pressPayButton,
  pricedRecords,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { cartShows, followLink, TAKEAWAY } from '../steps/menu.ts';
import { dialogButton, pageButton, staysAway, textsOf } from '../steps/page.ts';

const GARDEN = '/order/store/70/mode/takeaway?brandId=1';

const itemList = (visit: Visit) => checkout(visit).locator('app-checkout-cart-items');

/**
 * The exact name matters, because an add-on in the order also has a button such as "One less:
 * Almond cookie", which a partial match would find too. The dialog must be gone before the caller
 * taps the page behind it.
 */
async function addFromDialog(visit: Visit, name: string): Promise<void> {
  await checkout(visit).getByRole('button', { name, exact: true }).click();
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
}

/**
 * While lines are being edited, the pay button confirms the changes instead of ordering. The wait
 * for its new label keeps the press from falling on the ordinary pay button.
 */
async function editCurries(visit: Visit, change: 'more' | 'less', times = 1): Promise<void> {
  await itemList(visit).getByRole('button', { name: 'Edit' }).click();
  const control = itemList(visit).getByRole('button', { name: `One ${change}: Curry` });
  for (let taps = 0; taps < times; taps++) await control.click();
  await eventually(() => payButton(visit).innerText(), 'Confirm changes');
  await pressPayButton(visit);
}

journey(
  'an add-on and a changed line are priced, and leaving asks about the add-on',
  async (visit) => {
    const { page } = visit;
    await openCheckout(visit, TWO_CURRIES, GARDEN);
    await amountIs(visit, '$ 124');

    await addFromDialog(visit, 'Almond cookie');
    await amountIs(visit, '$ 130');
    await assertAccessible(visit);
    await editCurries(visit, 'more');
    // Three curries at $ 62 and the cookie at $ 6 make 186 + 6 = 192.
    await amountIs(visit, '$ 192');

    await pageButton(visit, 'Back').click();
    await dialogButton(visit, 'Cancel').click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await itemList(visit).getByText('Almond cookie').waitFor();
    await amountIs(visit, '$ 192');

    await pageButton(visit, 'Back').click();
    await dialogButton(visit, 'OK').click();
    await checkout(visit).waitFor({ state: 'detached' });
    // Leaving drops the cookie but keeps the changed line, so the cart holds three curries for $
    // 186.
    await cartShows(visit, 3, '$ 186');
  },
);

journey(
  'an order that falls below the threshold loses its add-on, and gets no other',
  async (visit) => {
    const { page } = visit;
    await openCheckout(visit, TWO_CURRIES, GARDEN);
    await addFromDialog(visit, 'Fortune cookie');
    await amountIs(visit, '$ 128');

    await editCurries(visit, 'less');
    // One curry alone costs $ 62. With the cookie still in the order it would be $ 66, so the
    // amount already shows that the add-on went with the second curry.
    await amountIs(visit, '$ 62');
    await eventually(() => itemList(visit).getByText('Fortune cookie').count(), 0);

    await pageButton(visit, 'Fortune cookie').click();
    await page.locator('.snackbar').getByText('Add a little more').waitFor();
    // The hint alone is not enough: the add-on's dialog must not open either.
    await staysAway(visit, page.getByRole('dialog'));
  },
);

journey(
  'a guest looks for another store, takes an add-on back and clears the order',
  async (visit) => {
    const { page } = visit;
    // Either of the two elements may hold the stores. `first()` keeps the locator to one match, as
    // Playwright refuses to wait on several.
    const stores = page.getByRole('dialog').locator('app-directory-page, app-landing-view').first();
    await openCheckout(visit, TWO_CURRIES, GARDEN);
    await pageButton(visit, 'Change').click();
    await stores.waitFor();
    // The browser's step back closes the dialog and leaves the checkout open, where the journey
    // goes on.
    await page.goBack();
    await stores.waitFor({ state: 'detached' });

    await addFromDialog(visit, 'Almond cookie');
    await amountIs(visit, '$ 130');
    await pageButton(visit, 'One less: Almond cookie').click();
    await amountIs(visit, '$ 124');

    await itemList(visit).getByRole('button', { name: 'Edit' }).click();
    await itemList(visit).getByRole('button', { name: 'Clear all' }).click();
    await dialogButton(visit, 'OK').click();
    await checkout(visit).waitFor({ state: 'detached' });
    await cartShows(visit, 0, '$ 0');
  },
);

journey('accessories are counted in their dialog, up to their maximum', async (visit) => {
  const { page } = visit;
  const options = checkout(visit).locator('app-checkout-order-options');
  // Opens the dialog, taps plus or minus `times` times and leaves by the button named in `closer`:
  // "Confirm" keeps the count, "Close" throws it away.
  const choose = async (opener: string, change: string, times: number, closer: string) => {
    await options.getByRole('button', { name: opener }).click();
    const control = dialogButton(visit, `One ${change}: Chopsticks`);
    // Forced: at its maximum the plus only looks switched off.
    await control.click({ trial: true });
    // The trial click before this loop waits until the button can be pressed, without pressing it.
    // Forced clicks skip that wait, so without the trial the first one could hit a dialog that is
    // still opening.
    for (let taps = 0; taps < times; taps++) await control.click({ force: true });
    await dialogButton(visit, closer).click();
    await page.locator('app-additional-items-dialog').waitFor({ state: 'detached' });
  };
  await openCheckout(visit);
  const prices = pricedRecords(visit).length;

  await choose('Add', 'more', 1, 'Close');
  // Five taps from nothing end at four, the maximum, and bring up the message.
  await choose('Add', 'more', 5, 'Confirm');
  await page.locator('.snackbar').getByText('the most you can order').waitFor();
  await eventually(() => textsOf(options.locator('.accessory')), ['4x Chopsticks $ 0']);
  // Confirming without a change must not ask for a price.
  await choose('Change', 'less', 0, 'Confirm');
  await choose('Change', 'less', 3, 'Confirm');
  await eventually(() => textsOf(options.locator('.accessory')), ['1x Chopsticks $ 0']);
  // Of the four visits to the dialog two changed the order, from 0 to 4 and from 4 to 1, so
  // exactly two prices are added to those counted before.
  await eventually(() => pricedRecords(visit).length, prices + 2);
});

journey('a default accessory is in the order from the start', async (visit) => {
  const { groups } = visit.backend.world.knownStore(5).menu;
  // The group is changed before the checkout opens. Were it not found, the default would land in a
  // throwaway object and the wait for the accessory would fail.
  Object.assign(groups.find(({ id }) => id === 'tableware-items') ?? {}, {
    defaultId: 'chopsticks',
  });
  await openCheckout(visit, TWO_CURRIES, TAKEAWAY);
  await checkout(visit).locator('.accessory').getByText('1x Chopsticks').waitFor();
  await eventually(() => JSON.stringify(pricedRecords(visit).at(-1)), /chopsticks/);
});

journey('a dish that is suggested for a pre-order is added and priced', async (visit) => {
  const preOrder = '/order/store/70/mode/preorder?brandId=1';
  // Pre-order is the one mode left at this store, and the saved cart must be made for the same
  // link that is opened next.
  visit.backend.world.knownStore(70)['modes'] = ['preorder'];
  await haveSavedCart(visit, TWO_CURRIES, preOrder);
  await visit.open(preOrder);
  await cartShows(visit, 2, '$ 124');
  await followLink(visit, '/order/store/70/checkout');
  await eventually(() => payButton(visit).innerText(), 'Save order');
  await eventually(() => pricedRecords(visit).length, 1);

  await checkout(visit).getByRole('button', { name: 'Tea egg' }).click();
  // The two curries at $ 124 and the egg at $ 8 make 132, read from the request and not from the
  // page.
  await eventually(() => pricedRecords(visit).at(-1)?.['total'], 132);
});
