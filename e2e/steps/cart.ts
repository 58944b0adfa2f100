/** What a guest does and sees in the cart. */
import type { Locator } from 'playwright-core';
import { eventually } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { cartButton } from './menu.ts';
import { textsOf } from './page.ts';

export const cartPanel = ({ page }: Visit): Locator => page.locator('app-cart:visible');

/** From the menu of a phone to its cart page. */
export async function openCart(visit: Visit): Promise<void> {
  await cartButton(visit).click();
  await visit.page.locator('app-mobile-cart-page app-cart').waitFor();
}

/** Waits until the cart lists these lines, each with its prices and choices, in any order. */
export async function cartLists(visit: Visit, lines: string[]): Promise<void> {
  const listed = cartPanel(visit).locator('app-order-line');
  await eventually(async () => (await textsOf(listed)).sort(), lines.toSorted());
}

/** Waits until the checkout's summary lists these lines. On a phone it may have to be unfolded. */
export async function summaryLists({ page }: Visit, lines: string[]): Promise<void> {
  const folded = page.locator('app-checkout-view-cart [aria-expanded=false]');
  const listed = page.locator('app-cart-checkout app-order-line');
  await folded.or(listed).first().waitFor();
  if (await folded.count()) await folded.click();
  await eventually(() => textsOf(listed), lines);
}
