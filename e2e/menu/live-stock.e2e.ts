/*
 * Follows stock that changes while a guest has the menu open. The stores are served with live
 * inventory, and setStock then changes single dishes in the back end's world without a reload of
 * the page. One journey watches the tiles and the stream that brings the news, the other takes a
 * sold-out side from the cart back into its dialog and on to a placed order. The inventory setting
 * has to be in place before the menu opens.
 */
import assert from 'node:assert/strict';
import { group, item, menu, section, store } from '../../backend/seeds/brand/writing.ts';
import { eventually, journey } from '../harness/journey.ts';
import { cartLists, cartPanel, openCart } from '../steps/cart.ts';
import { alertSays, goToCheckout, orderPageOpens, placeOrder } from '../steps/checkout.ts';
import { dialog, mainButton } from '../steps/dialogs.ts';
import { cartButton, cartShows, openMenu, serveDemo, tapItem, tile } from '../steps/menu.ts';
import { takesPressesAgain } from '../steps/page.ts';

journey('a dish sells out, and comes back, while the menu shows', async (visit) => {
  const { world, faults } = visit.backend;
  const { id } = serveDemo(visit, {
    items: [item('i1', 'Noodles', 48), item('i2', 'Rice', 30)],
    menu: { settings: { inventory: 'live' } },
  });
  // Looks at the page at once and does not wait, so it can report false as well. The waiting is
  // done by eventually, which asks again.
  const isSoldOut = (name: string) => tile(visit, name).getByText('Sold out').isVisible();
  const soldOut = () => Promise.all(['Noodles', 'Rice'].map(isSoldOut));
  // Browsers give up on a stream that is refused once, so the application has to ask again.
  faults.fail('/live/document', { status: 503 });
  const streams: number[] = [];
  // Listens before the menu opens, so that the refused first stream is recorded too.
  visit.page.on('response', (answer) => {
    if (answer.url().includes('/live/')) streams.push(answer.status());
  });
  await openMenu(visit);
  assert.deepEqual(await soldOut(), [false, false]);

  world.setStock(id, { i1: 0 });
  await eventually(soldOut, [true, false]);

  // One message brings both changes, the return of one dish and the end of the other.
  world.setStock(id, { i1: 5, i2: 0 });
  await eventually(soldOut, [false, true]);
  await tapItem(visit, 'Noodles');
  await cartShows(visit, 1, '$ 48');
  // One refusal and one new stream. A page that kept opening streams would have a longer list.
  assert.deepEqual(streams, [503, 200]);
});

journey(
  'a side that has sold out is taken off its set, which then can be ordered',
  async (visit) => {
    const { world } = visit.backend;
    const sides = [item('soup', 'Soup', 0), item('fries', 'Fries', 6)];
    const lunch = item('lunch', 'Lunch', 48, { groupIds: ['sides'] });
    const mains = section('c1', 'Mains', [lunch, item('rice', 'Rice', 30)]);
    const settings = { inventory: 'live' };
    // One side is enough, so the set can still be ordered with the soup alone once the fries are
    // off.
    const groups = [group('sides', 'Sides', sides, { min: 1, max: 2 })];
    world.putStore(store(5, 'Demo', menu([mains], groups, { settings })));
    const fries = dialog(visit).getByRole('checkbox', { name: 'Fries' });
    await openMenu(visit);
    await tapItem(visit, 'Lunch');
    await dialog(visit).getByRole('checkbox', { name: 'Soup' }).click();
    await fries.click();
    await mainButton(visit).click();
    // The set at 48, the soup at 0 and the fries at 6.
    await cartShows(visit, 1, '$ 54');

    // The rice sells out as well because it has a tile: its mark shows that the news has reached
    // the page, while the fries are seen only inside the dialog.
    world.setStock(5, { fries: 0, rice: 0 });
    await tile(visit, 'Rice').getByText('Sold out').waitFor();
    await openCart(visit);
    await cartButton(visit).click();
    await alertSays(visit, 'We only have 0 of Fries left');
    await cartPanel(visit).getByRole('button', { name: /^Edit/ }).click();
    await fries.getByText('Sold out').waitFor();
    // Confirming with the fries still ticked must leave the dialog open, since the next click
    // takes them off in it.
    await mainButton(visit).click();
    await fries.click();
    // The button was pressed a moment ago, so the second press waits until it will be taken.
    await takesPressesAgain(visit);
    await mainButton(visit).click();
    await cartLists(visit, ['Lunch $ 48 1x Soup']);
    await goToCheckout(visit);
    await placeOrder(visit);
    await orderPageOpens(visit);
  },
);
