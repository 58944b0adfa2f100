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

/** Presses a button of the provider's sheet, once that has this title. */
export async function atSheet({ page }: Visit, title: string, button: string): Promise<void> {
  await page.locator(`dialog[aria-label="${title}"]`).getByText(button, { exact: true }).click();
}

/** Answers the card issuer's page in its frame. */
export async function atIssuer({ page }: Visit, button: 'Approve' | 'Refuse'): Promise<void> {
  await page.frameLocator('app-verdict-frame iframe').getByRole('button', { name: button }).click();
  await page.locator('app-verdict-frame').waitFor({ state: 'detached' });
}
