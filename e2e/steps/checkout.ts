/** What a guest does and sees at the checkout. */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import type { Json, Menu } from '../../backend/records.ts';
import { eventually } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { address, cartButton, TAKEAWAY } from './menu.ts';
import { dialogButton, pageButton, takesPressesAgain } from './page.ts';

/** Plain dishes by their English names, with their quantities. */
export type Dishes = Record<string, number>;

export const TWO_CURRIES: Dishes = { 'Curry chicken rice': 2 };

const SAVED_CART = 'CapacitorStorage.type=order&groupId=1&brandId=1&locale=multi';
const ORDER_POSTS = /menu\/(orders?|checkout|reprocesspayment)\.json$/;

export const checkout = ({ page }: Visit): Locator => page.locator('app-checkout-page');

export const payButton = ({ page }: Visit): Locator => page.locator('app-place-order-bar .next');

/** One may still be fading when the next opens. */
export const overlay = ({ page }: Visit): Locator => page.locator('.loading-dialog').last();

/** Before the first page opens: the guest has filled a cart at that menu on an earlier visit. */
export async function haveSavedCart(visit: Visit, dishes: Dishes, menuAddress = TAKEAWAY) {
  const [, storeId, type] = /store\/(\d+)\/mode\/(\w+)/.exec(menuAddress) ?? [];
  const { id, menu } = visit.backend.world.knownStore(storeId);
  const orderitems = Object.entries(dishes).map(([name, units]) => savedLine(menu, name, units));
  const cart = JSON.stringify({ storeId: id, order: { storeId: id, type, orderitems } });
  await visit.page.addInitScript(
    ([key, value, origin]) => {
      // Once only, so that a cart that has been ordered stays empty.
      if (location.origin !== origin || localStorage.getItem('cart-was-saved')) return;
      localStorage.setItem('cart-was-saved', 'true');
      localStorage.setItem(key, value);
    },
    [SAVED_CART, cart, visit.url],
  );
}

/** The quick way: a saved cart, its menu, and on to a checkout that is ready for the press. */
export async function openCheckout(visit: Visit, dishes = TWO_CURRIES, menuAddress = TAKEAWAY) {
  await haveSavedCart(visit, dishes, menuAddress);
  await visit.open(menuAddress);
  await goToCheckout(visit);
}

/** Goes from the orders of table 12 in the garden, where something has been ordered, to pay its bill. */
export async function openTableBill(visit: Visit): Promise<void> {
  await visit.open('/order/brand/1/order-history?storeId=70&mode=byod&spot=12&key=K1');
  await pageButton(visit, 'Pay Now').click();
  await checkoutIsReady(visit);
}

/** From a menu or a cart page with something in the cart. */
export async function goToCheckout(visit: Visit): Promise<void> {
  const { page } = visit;
  const cartPage = page.locator('app-mobile-cart-page');
  // A step back may still be on its way here: which page it is shows with the button.
  await cartButton(visit).locator('.money', { hasText: /[1-9]/ }).waitFor();
  if (!(await cartPage.count())) {
    await cartButton(visit).click();
    await cartPage.or(checkout(visit)).waitFor();
  }
  if (await cartPage.count()) await cartButton(visit).click();
  await checkoutIsReady(visit);
}

/** Waits for the price and, where the order is paid for now, the chosen method's component. */
export async function checkoutIsReady(visit: Visit): Promise<void> {
  await checkout(visit).waitFor();
  const method = checkout(visit).locator('#section-payment > *');
  const { query } = address(visit);
  const atTable = !!query['key'] && !query['overrideMode'];
  if (!atTable) await method.first().waitFor({ state: 'attached' });
  await overlay(visit).waitFor({ state: 'detached' });
}

/** Waits until the button shows this amount, such as "$ 124". */
export async function amountIs(visit: Visit, amount: string): Promise<void> {
  await eventually(() => payButton(visit).locator('.money').allInnerTexts(), [amount]);
  await overlay(visit).waitFor({ state: 'detached' });
}

/** By the name in the list, such as "GCash". */
export async function chooseMethod(visit: Visit, name: string | RegExp): Promise<void> {
  const list = checkout(visit).locator('app-payment-selector');
  // While it folds over the last choice, its rows still stand there, and move away.
  await list.locator('.folding').first().waitFor({ state: 'detached' });
  const closed = list.locator('.head[aria-expanded=false]:enabled').last();
  const row = list.getByRole('radio', { name }).first();
  await row.or(closed).first().waitFor();
  if (!(await row.count())) await closed.click();
  await row.click();
  // A press shows in the next frame: until then a list that is going to fold looks open.
  await visit.page.evaluate(() => new Promise(requestAnimationFrame));
}

export async function applyCode(visit: Visit, code: string): Promise<void> {
  const field = checkout(visit).locator('app-promo-code-input input');
  await field.fill(code);
  await field.press('Enter');
}

/** Whatever the button is for at the moment. */
export async function pressPayButton(visit: Visit): Promise<void> {
  await takesPressesAgain(visit);
  await payButton(visit).click();
}

/** Presses the button, and accepts the seeded terms of ordering, which are asked for once in a session. */
export async function placeOrder(visit: Visit): Promise<void> {
  await pressToPay(visit, payButton(visit));
}

/** The same with any button that starts the checkout's steps. */
export async function pressToPay(visit: Visit, button: Locator): Promise<void> {
  const paysBill = !!address(visit).query['overrideMode'];
  const hasAccepted = await visit.page.evaluate(() =>
    sessionStorage.getItem('1-agreement')?.includes('-pay'),
  );
  await takesPressesAgain(visit);
  await button.click();
  if (!hasAccepted && !paysBill) await dialogButton(visit, 'Accept').click();
}

/** Waits for the page of the order, and answers the order's id. */
export async function orderPageOpens(visit: Visit): Promise<string> {
  await eventually(() => address(visit).path, /\/order\/\d+$/);
  await checkout(visit).waitFor({ state: 'detached' });
  return address(visit).path.split('/').at(-1) ?? '';
}

/** Waits for an alert with this text, and closes it with its main button. */
export async function alertSays({ page }: Visit, text: string | RegExp): Promise<void> {
  const alert = page.getByRole('alertdialog').filter({ hasText: text });
  await alert.getByRole('button').last().click();
  await alert.waitFor({ state: 'detached' });
}

/** The records that have been posted as an order, a bill or a repayment, oldest first. */
export const postedRecords = ({ backend }: Visit): Json[] =>
  backend.requests.filter(({ path }) => ORDER_POSTS.test(path)).map(({ body }) => JSON.parse(body));

export const pricedRecords = ({ backend }: Visit): Json[] =>
  backend.requestsTo('calculate.json').map(({ body }) => JSON.parse(body));

/** The cart as the device holds it, as text; null without one. */
export const savedCart = ({ page }: Visit): Promise<string | null> =>
  page.evaluate((key) => localStorage.getItem(key), SAVED_CART);

function savedLine({ groups, categories }: Menu, name: string, quantity: number): Json {
  for (const { id: categoryId, groupIds } of categories) {
    const group = groups.find(({ id }) => id === groupIds[0]);
    const dish = group?.items.find((item) => item.name === name);
    if (!group || !dish) continue;
    const items = [{ ...dish, quantity: 1, mgroups: null }];
    return { categoryId, quantity, groups: [{ id: group.id, items }] };
  }
  assert.fail(`The menu has no dish "${name}".`);
}
