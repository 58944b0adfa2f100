/*
 * Measures two waits on a slowed phone with a cart of 50 lines: from a tap on plus to the new
 * total, and from the arrival of the back end's price to the new amount on the pay button. Both
 * have the page mark an element with `data-changed` once its amount differs, and wait for that
 * mark. The rounds share one visit, so each must end where the next can begin, with the cart open.
 */
import assert from 'node:assert/strict';
import { largeMenu } from '../../backend/seeds/dishes/large-menu.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { cartPanel, openCart } from '../../e2e/steps/cart.ts';
import { checkoutIsReady, haveSavedCart, payButton } from '../../e2e/steps/checkout.ts';
import { cartButton, openMenu } from '../../e2e/steps/menu.ts';
import { median, printFigure } from '../figures.ts';
import { onSlowPhone, timeFromTap } from './slow-phone.ts';

const LINES = 50;
const ROUNDS = 5;
const PRICING = 'calculate.json';

const menu = largeMenu();
const dishes = menu.groups.flatMap(({ items }) => items).slice(0, LINES);

async function timeOfPlus(visit: Visit): Promise<number> {
  const total = cartPanel(visit).locator('.total');
  const plus = cartPanel(visit).getByRole('button', { name: 'One more' }).first();
  await visit.settled();
  await total.evaluate(markWhenChanged);
  return timeFromTap(plus, '.total[data-changed]');
}

async function timeOfPrice(visit: Visit): Promise<number> {
  const { page, backend } = visit;
  // Only the back end learns of this charge, so its answer changes the amount.
  menu['pickupCharge'] = Number(menu['pickupCharge'] ?? 0) + 1;
  // The price is held back until the page is watching for it; `release` lets it go.
  const release = backend.faults.hold(PRICING, Infinity);
  // The wait for the request starts before the click, or a quick request could pass unseen.
  await Promise.all([page.waitForRequest(`**/${PRICING}*`), cartButton(visit).click()]);
  await payButton(visit).evaluate(markWhenChanged);
  await visit.settled();

  // The search below takes the first match, so entries of earlier rounds must go. The held request
  // gets its entry only when it has ended.
  await page.evaluate(() => performance.clearResourceTimings());
  // Not awaited here: the new amount comes only after `release`, so waiting now would block the
  // round.
  const time = page.evaluate(async (address) => {
    const painted = await window.whenPainted('.next[data-changed]');
    const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return painted - (requests.find(({ name }) => name.includes(address))?.responseEnd ?? NaN);
  }, PRICING);
  release();
  await time;
  await checkoutIsReady(visit);
  await page.goBack();
  await page.locator('app-mobile-cart-page').waitFor();
  return time;
}

/** Runs in the page. Marks the element when it shows another amount. */
function markWhenChanged(element: HTMLElement): void {
  const amount = () => element.querySelector('.money')?.textContent;
  const before = amount();
  // A mark left from the round before would match at once.
  element.removeAttribute('data-changed');
  new MutationObserver((_, observer) => {
    if (amount() === before) return;
    element.setAttribute('data-changed', '');
    observer.disconnect();
  }).observe(element, { subtree: true, childList: true, characterData: true });
}

/** The first round loads and compiles the code, and is not counted. */
async function medianOf(measure: () => Promise<number>): Promise<number> {
  const times: number[] = [];
  // Six rounds give five counted times, of which the median is the third.
  for (let round = 0; round <= ROUNDS; round++) times.push(await measure());
  return median(times.slice(1));
}

console.log(`Cart and checkout: ${LINES} lines, processor slowed 4 times`);
await onSlowPhone(menu, async (visit) => {
  visit.page.setDefaultTimeout(60_000);
  await haveSavedCart(visit, Object.fromEntries(dishes.map(({ name }) => [name, 1])));
  await openMenu(visit);
  await openCart(visit);
  assert.equal(await cartPanel(visit).locator('app-order-line').count(), LINES);

  const plus = await medianOf(() => timeOfPlus(visit));
  printFigure('from plus to the new total', plus, 'target 100');
  const price = await medianOf(() => timeOfPrice(visit));
  printFigure('from the price to the amount on the button', price, 'target 200');
});
