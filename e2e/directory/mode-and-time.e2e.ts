/*
 * Three journeys check what a change of time or mode does to an order in progress. They open the
 * menu, act through the mode bar or a popup route laid over it, and wait for what the page shows
 * before going on. The first ends at checkout with the record the backend received; the second
 * watches the cart and the address; the third looks only at the list of modes.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { goToCheckout, orderPageOpens, placeOrder, postedRecords } from '../steps/checkout.ts';
import {
  address,
  cartShows,
  chooseTime,
  followLink,
  modeBar,
  openMenu,
  serveDemo,
  tapItem,
  timeSelection,
} from '../steps/menu.ts';
import { dialogButton } from '../steps/page.ts';

const AHEAD = { features: ['takeaway-advance-order'] };

journey('looking at the time and going back leaves the booked slot in the order', async (visit) => {
  serveDemo(visit, { store: AHEAD });
  await openMenu(visit);
  const time = modeBar(visit).locator('.time').getByRole('button');
  // Set before the first press, the fault makes the slots fail to load, so the selection opens
  // with an offer to try again. Leaving it by Back must not spoil the next opening, where 12:00
  // can be chosen.
  visit.backend.faults.fail('shop/slots.json', { status: 500 });
  await time.click();
  await dialogButton(visit, 'Try again').waitFor();
  await timeSelection(visit).getByRole('button', { name: 'Back' }).click();
  await timeSelection(visit).waitFor({ state: 'detached' });
  await time.click();
  await timeSelection(visit).waitFor();
  await assertAccessible(visit);
  await chooseTime(visit, '12:00', 6);
  await tapItem(visit, 'Noodles');

  // The slot is chosen by now. Opening the selection again and leaving through the browser's
  // history picks nothing, so the booking must stay as it was.
  await time.click();
  await timeSelection(visit).getByRole('combobox', { name: 'Time' }).waitFor();
  await visit.page.goBack();
  await timeSelection(visit).waitFor({ state: 'detached' });

  await goToCheckout(visit);
  await placeOrder(visit);
  await orderPageOpens(visit);
  // The last digits, 06 and 1200, are the day and the time given to chooseTime above.
  assert.equal(postedRecords(visit)[0]['timeSlotId'], 202601061200);
});

journey('another mode of the same store asks before it clears the cart', async (visit) => {
  const { page } = visit;
  serveDemo(visit, { store: { modes: ['takeaway', 'dinein'] } });
  await openMenu(visit);
  await tapItem(visit, 'Noodles', 2);
  const choose = async (mode: string) => {
    await followLink(visit, '/order/store/5/mode/takeaway(modal:popup/store/5)');
    await page.locator('app-mode-selector-page').getByRole('button', { name: mode }).click();
  };

  await choose('Dine-in');
  // A locator is looked up anew at each use, so this one serves both the question answered with
  // Stay and the later one answered with Change.
  const question = page.getByRole('dialog').filter({ hasText: 'empty your cart' });
  await question.getByRole('button', { name: 'Stay' }).click();
  await page.locator('app-mode-selector-page').getByRole('button', { name: 'Takeaway' }).click();
  // The menu below shows the same cart while the choice is still being followed.
  await eventually(() => address(visit).query['back'], 'true');
  // Two portions are still in the cart, at $ 48 each.
  await cartShows(visit, 2, '$ 96');

  await choose('Dine-in');
  await question.getByRole('button', { name: 'Change' }).click();
  await eventually(() => address(visit).path, '/order/store/5/mode/dinein');
  assert.equal(address(visit).query['back'], 'true');
  await cartShows(visit, 0, '$ 0');
});

journey('delivery unfolds in the list of modes, and asks where to', async (visit) => {
  await openMenu(visit);
  await followLink(visit, '/order/store/5/mode/takeaway(modal:popup/store/5)?groupId=1');
  const selector = visit.page.locator('app-mode-selector-page');
  const home = selector.getByText('21 Moon Street');
  await home.waitFor({ state: 'attached' });
  // A missing element also counts as not visible. Waiting for the address to be attached first
  // makes this prove that it is folded away, and not merely late.
  await eventually(() => home.isVisible(), false);
  await selector.getByRole('button', { name: 'Delivery' }).click();
  await home.waitFor();
});
