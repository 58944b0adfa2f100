/** The one set of steps that every provider goes through: cancelled, declined, then paid. */
import assert from 'node:assert/strict';
import { item } from '../../../backend/seeds/brand/writing.ts';
import type { FakeShell } from '../../../test/fakes/fake-shell.ts';
import { eventually, journey } from '../../harness/journey.ts';
import { installShell } from '../../harness/shell.ts';
import { useTrueAddresses } from '../../harness/true-addresses.ts';
import type { Visit } from '../../harness/visit.ts';
import {
  alertSays,
  checkout,
  chooseMethod,
  goToCheckout,
  haveSavedCart,
  orderPageOpens,
  overlay,
  savedCart,
} from '../../steps/checkout.ts';
import {
  address,
  cartShows,
  followLink,
  serveDemo,
  TAKEAWAY,
  tapItem,
  tile,
} from '../../steps/menu.ts';
import { orderCard } from '../../steps/orders.ts';
import { endPostHold, watchPostHold } from '../../steps/post-hold.ts';
import { watchForLeaks } from './card-leaks.ts';
import { type Attempt, CONFIGS, type ProviderRow } from './provider-row.ts';

type Place = NonNullable<Attempt['endsAt']>;

/** One journey for each row. The journeys of a file run in turn, so give a file about ten. */
export function providerJourneys(rows: ProviderRow[]): void {
  for (const row of rows) {
    // A row without `where` leaves a space at the end, which is trimmed: "omise/creditcard: paying
    // with Credit card".
    const title = `${row.config}: paying with ${row.name} ${row.where ?? ''}`.trim();
    journey(title, (visit) => tryUntilPaid(visit, row), row.device);
  }
}

/**
 * Serves a store whose only method is the row's, with one dish at $ 100, then makes the row's
 * tries in one visit. Whatever listens to or prepares the browser comes before the first
 * `visit.open`, because scripts added later would miss that page.
 */
async function tryUntilPaid(visit: Visit, row: ProviderRow): Promise<void> {
  const config = CONFIGS.get(row.config);
  assert.ok(config, `The pay counter has no configuration "${row.config}".`);
  // The row's changes come last and so win over the pay counter's values, such as another
  // `version`.
  const brand = { id: 1, groupId: 1, payments: [{ ...config, ...row.changes }] };
  const menu = { settings: { checkoutFlow: 'checkout' } };
  serveDemo(visit, { items: [item('feast', 'Feast', 100)], menu, store: { brand } });
  await useTrueAddresses(visit);
  const shell = row.shell && (await installShell(visit, row.shell));
  const assertNoLeak = await watchForLeaks(visit, shell);
  await watchPostHold(visit);
  await row.prepare?.(visit, shell);

  // A shell has a storage of its own, which knows nothing of the browser's saved cart.
  if (!shell) await haveSavedCart(visit, { Feast: 1 });
  await visit.open(TAKEAWAY);
  if (shell) await fillCart(visit);

  // Remembers where the last try left the guest, which decides the way back to the checkout.
  let place: Place = 'menu';
  // The order is fixed, with paying last, since it uses up the cart. Tries that the row leaves out
  // are skipped.
  for (const attempt of [row.cancel, row.decline, row.pay].filter((tried) => !!tried)) {
    await reachMethod(visit, row, place);
    await attempt.act(visit, shell);
    if (attempt.says) await guestReads(visit, attempt.says);
    // A row's own `endsAt` wins. Otherwise only the `pay` try is expected to end at a paid order.
    place = attempt.endsAt ?? (attempt === row.pay ? 'paid order' : 'checkout');
    await guestIsAt(visit, place, shell);
  }
  await assertNoLeak();
}

async function fillCart(visit: Visit): Promise<void> {
  await tile(visit, 'Feast').waitFor();
  await tapItem(visit, 'Feast');
}

/**
 * Brings the guest from where the last try ended to a checkout with the method chosen. All order
 * pages lead back through the menu, but only an unpaid order has emptied the cart, so only then is
 * the dish added again. A guest still at the checkout stays there and just has the hold on posting
 * ended.
 */
async function reachMethod(visit: Visit, { name, component }: ProviderRow, from: Place) {
  if (from.endsWith('order')) await followLink(visit, TAKEAWAY);
  if (from === 'unpaid order') await fillCart(visit);
  if (from === 'checkout') await endPostHold(visit);
  else await goToCheckout(visit);

  // A store's only method is chosen by itself.
  const list = checkout(visit).locator('app-payment-selector');
  // A method counts as chosen either in the summary or as the checked entry of the list.
  const chosen = list.locator('.summary, [aria-checked=true]').filter({ hasText: name });
  if (!(await chosen.count())) await chooseMethod(visit, name);
  await checkout(visit).locator(component).waitFor({ state: 'attached' });
  await checkoutAsksForFeast(visit);
}

/** On the page's button or, where a wallet's own has taken its place, in the breakdown. */
async function checkoutAsksForFeast(visit: Visit): Promise<void> {
  const amounts = visit.page
    .locator('app-order-price-details, app-place-order-bar')
    .locator('.money');
  await eventually(() => amounts.last().innerText(), '$ 100');
  await overlay(visit).waitFor({ state: 'detached' });
}

async function guestReads(visit: Visit, text: string | RegExp): Promise<void> {
  const { page } = visit;
  await page.getByText(text).first().waitFor();
  // An alert has to be closed here, because `guestIsAt` ends by requiring that none is open.
  if (await page.getByRole('alertdialog').count()) await alertSays(visit, text);
}

/**
 * Checks the address, the cart, the backend's orders and the absence of overlays and alerts. At
 * the checkout or menu the cart must remain and no order may be paid. On an order's page the cart
 * remains only if the order failed, and exactly one order, for 100, is paid if that was expected.
 */
async function guestIsAt(visit: Visit, place: Place, shell?: FakeShell): Promise<void> {
  const paid = () =>
    [...visit.backend.world.orders.values()]
      .filter((order) => order.paid)
      .map(({ id, chargeAmount }) => [String(id), chargeAmount]);
  // Looks for the start of a first item. An empty cart is stored with `[]` and does not match
  // `[{`.
  const hasCart = async () => {
    const stored = shell ? [...shell.stored.values()] : [await savedCart(visit)];
    return stored.some((text) => text?.includes('"orderitems":[{'));
  };

  if (place === 'checkout' || place === 'menu') {
    await eventually(() => address(visit).path, place === 'menu' ? /\/takeaway$/ : /\/checkout$/);
    await (place === 'menu' ? cartShows(visit, 1, '$ 100') : checkoutAsksForFeast(visit));
    await eventually(hasCart, true);
    assert.deepEqual(paid(), []);
  } else {
    // The id comes from the page as text, which is why `paid` turns the backend's ids into
    // strings.
    const id = await orderPageOpens(visit);
    await orderCard(visit).waitFor();
    await eventually(hasCart, place === 'failed order');
    await eventually(paid, place === 'paid order' ? [[id, 100]] : []);
  }
  await overlay(visit).waitFor({ state: 'detached' });
  await eventually(() => visit.page.getByRole('alertdialog').allInnerTexts(), []);
}
