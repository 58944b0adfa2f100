/** What a member does in the e-wallet. */
import type { Locator } from 'playwright-core';
import { eventually } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { overlay } from './checkout.ts';
import { pageButton } from './page.ts';

export const WALLET = '/crm/brand/1/ewallet';

export const balance = ({ backend }: Visit): number => backend.world.ledger.balance(101, 'wallet');

export const activity = ({ page }: Visit): Locator => page.locator('app-ewallet-activity-row');

export const amounts = ({ page }: Visit): Locator =>
  page.locator('app-ewallet-top-up-page .amount-card');

/** The page that takes the money, and its button. */
export const topUpCheckout = ({ page }: Visit): Locator =>
  page.locator('app-ewallet-checkout-page');
export const topUp = (visit: Visit): Locator => topUpCheckout(visit).locator('.next');

/** Chooses a preset amount on the open top-up page, and waits until it can be paid. */
export async function chooseAmount(visit: Visit, amount: string): Promise<void> {
  await amounts(visit).getByRole('button', { name: amount }).click();
  await pageButton(visit, 'Continue').click();
  await topUpCheckout(visit).locator('app-payment-selector').waitFor();
  await eventually(() => visit.backend.requests.some(({ params }) => !!params['calculate']), true);
  await overlay(visit).waitFor({ state: 'detached' });
}
