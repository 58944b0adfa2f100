/** What a guest does with codes, coupons and what they unlock. */
import type { Locator } from 'playwright-core';
import type { Json } from '../../backend/records.ts';
import type { Visit } from '../harness/visit.ts';
import { pricedRecords } from './checkout.ts';
import { dialog, mainButton } from './dialogs.ts';

/** The store that has every benefit switched on. */
export const MANILA = '/order/store/92/mode/takeaway?brandId=1';

export const lastPriced = (visit: Visit): Json => pricedRecords(visit).at(-1) ?? {};

export const rewardDialog = ({ page }: Visit): Locator => page.locator('app-use-reward-dialog');

export async function toastSays({ page }: Visit, text: string | RegExp): Promise<void> {
  // The one before it may still be on its way out.
  await page.locator('.snackbar').getByText(text).last().waitFor();
}

/** In the reward dialog: taps these offers and confirms. */
export async function chooseOffers(visit: Visit, ...names: string[]): Promise<void> {
  for (const name of names) await rewardDialog(visit).getByRole('button', { name }).click();
  await mainButton(visit).click();
  await rewardDialog(visit).waitFor({ state: 'detached' });
}

/** In the dialog of an unlocked category: takes one of the item and confirms. */
export async function pickUnlocked(visit: Visit, name: string): Promise<void> {
  const list = dialog(visit).locator('app-unlock-category-item-list');
  await list.getByRole('button', { name }).first().click();
  await mainButton(visit).click();
  await list.waitFor({ state: 'detached' });
}
