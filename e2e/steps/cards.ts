/** What a guest does with a card, or with the sheet of a phone's wallet. */
import type { Locator } from 'playwright-core';
import type { Visit } from '../harness/visit.ts';
import { paymentArea } from './payment.ts';

const HOLDER = 'Ann Lee';

/** Fills whichever card fields the chosen method shows, with a date in December 2030. */
export async function typeCard(visit: Visit, number: string): Promise<void> {
  const field = (label: string) => paymentArea(visit).getByLabel(label).filter({ visible: true });
  await field('Card number').fill(number);
  for (const label of ['Name on the card', 'Expiry', 'Month', 'Year', 'Security code']) {
    if (!(await field(label).count())) continue;
    const hint = (await field(label).getAttribute('placeholder')) ?? '';
    const date = hint.replace('MM', '12').replace('YYYY', '2030').replace('YY', '30');
    const values: Partial<Record<string, string>> = {
      'Name on the card': HOLDER,
      'Security code': '123',
    };
    await field(label).fill(values[label] ?? date);
  }
}

export const savedCards = (visit: Visit): Locator =>
  paymentArea(visit).locator('app-cards-token').getByRole('radio');

/** The button that a provider has put in the place of the page's own. */
export const walletButton = ({ page }: Visit): Locator =>
  page.locator('#google-pay-button, #payment-request-button').locator('button');

export const dropIn = ({ page }: Visit): Locator => page.locator('app-adyen-payment-dialog');

/** Pays in the open drop-in, with a method or a new card. */
export async function payInDropIn(visit: Visit, method: string, card?: string): Promise<void> {
  const row = dropIn(visit).locator('details', { hasText: method });
  await row.waitFor();
  if (!(await row.locator('form').isVisible())) await row.locator('summary').click();
  if (card) {
    await row.getByLabel('Card number').fill(card);
    await row.getByLabel('Expiry').fill('1230');
    await row.getByLabel('Security code').fill('123');
  }
  await row.getByRole('button', { name: 'Pay' }).click();
}

/** The drop-in stays after a refusal, ready for another card. */
export async function leaveDropIn(visit: Visit): Promise<void> {
  await dropIn(visit).locator('fieldset:enabled').waitFor();
  await dropIn(visit).getByRole('button', { name: 'Close' }).click();
  await dropIn(visit).waitFor({ state: 'detached' });
}

/** Presses a button of the provider's sheet, once that has this title. */
export async function atSheet({ page }: Visit, title: string, button: string): Promise<void> {
  await page.locator(`dialog[aria-label="${title}"]`).getByText(button, { exact: true }).click();
}

/** Answers the card issuer's page in its frame. */
export async function atIssuer({ page }: Visit, button: 'Approve' | 'Refuse'): Promise<void> {
  await page.frameLocator('app-verdict-frame iframe').getByRole('button', { name: button }).click();
  await page.locator('app-verdict-frame').waitFor({ state: 'detached' });
}
