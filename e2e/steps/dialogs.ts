/** What a guest does in the item dialogs, opened from the page that lists a menu and the order. */
import type { Locator } from 'playwright-core';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, PHONE, type Visit } from '../harness/visit.ts';
import { textsOf } from './page.ts';

/** A dialog takes its size when it opens, so each width needs a visit of its own. */
export function atBothWidths(
  title: string,
  steps: (visit: Visit) => Promise<void>,
  language = 'en',
): void {
  for (const viewport of [PHONE, DESKTOP]) {
    journey(`${title} (${viewport.width} px)`, steps, { viewport, language });
  }
}

/** Opens the page for store 5 with an empty order. `query` is added to its address. */
export async function openPlayground(visit: Visit, query = ''): Promise<void> {
  await visit.open(`/test/dialogs?brandId=1${query && `&${query}`}`);
  await visit.page.getByRole('heading', { name: 'Order', exact: true }).waitFor();
}

/** The box in which the top dialog shows. */
export const dialog = ({ page }: Visit): Locator => page.locator('app-modal-frame [role=dialog]');

/** A button of the top dialog. */
export const button = (visit: Visit, name: string | RegExp): Locator =>
  dialog(visit).getByRole('button', { name });

/** The button that adds, confirms or leads on. */
export const mainButton = (visit: Visit): Locator => dialog(visit).locator('.foot-bar .next');

/** Waits until the parts of the top dialog that match the selector have these texts. */
export async function reads(visit: Visit, selector: string, texts: string[]): Promise<void> {
  await eventually(() => textsOf(dialog(visit).locator(selector)), texts);
}

export async function mainButtonReads(visit: Visit, text: string | RegExp): Promise<void> {
  await eventually(async () => (await textsOf(mainButton(visit))).join(), text);
}

/** Taps an item of the page, or one of its buttons for the other dialogs. */
export async function tap(visit: Visit, name: string): Promise<void> {
  await visit.page.getByRole('main').getByRole('button', { name, exact: true }).click();
  await dialog(visit).locator('app-dialog-frame').waitFor();
}

/** Opens the dialog that edits the order's line at this position. */
export async function editLine(visit: Visit, position = 0): Promise<void> {
  await visit.page.getByRole('main').getByRole('button', { name: 'Edit' }).nth(position).click();
  await dialog(visit).locator('app-dialog-frame').waitFor();
}

/** Presses plus or minus until the quantity panel shows the number. */
export async function setQuantity(visit: Visit, quantity: number): Promise<void> {
  const stepper = dialog(visit).locator('app-quantity-stepper');
  const shown = async () => Number(/\d+/.exec(await stepper.getByRole('status').innerText()));
  const difference = quantity - (await shown());
  const step = stepper.getByRole('button').nth(difference > 0 ? 1 : 0);
  for (let taps = Math.abs(difference); taps > 0; taps--) await step.click();
  await eventually(shown, quantity);
}

export async function dialogsAreClosed(visit: Visit): Promise<void> {
  await dialog(visit).waitFor({ state: 'detached' });
}

/** Waits until the order has these lines, each like `2 × Burger, Truffle at $ 55`. */
export async function orderHolds({ page }: Visit, lines: string[]): Promise<void> {
  await eventually(() => page.locator('main .line').allInnerTexts(), lines);
}

/** Waits until the order's sum reads like `Total $ 110, 0 points`. */
export async function orderTotals({ page }: Visit, text: string): Promise<void> {
  await eventually(() => page.locator('main .total').innerText(), text);
}

/** The accessibility check of the top dialog, and a picture. */
export async function inspect(visit: Visit, name: string): Promise<void> {
  await assertAccessible(visit, 'app-modal-frame');
  await visit.screenshot(name);
}
