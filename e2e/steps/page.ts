/** What a guest does and sees on any page. */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { DELAYS } from '../../src/app/util/delays.ts';
import { eventually } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';

export const HOME = '/app/home/brand/1';
/** The page that shows the shared components. */
export const GALLERY = '/test/shared';

/** The address on show, without its origin. */
export const localUrl = ({ page, url }: Visit): string => page.url().replace(url, '');

export const pageButton = ({ page }: Visit, name: string): Locator =>
  page.getByRole('button', { name, exact: true });

/** A button of whichever dialog is open, be it a route or an alert. */
export const dialogButton = ({ page }: Visit, name: string): Locator =>
  page.getByRole('dialog').getByRole('button', { name, exact: true });

/** Each button of that part leads from its page to the address beside it, and Back leads back. */
export async function leadsTo(
  part: Locator,
  home: string,
  ways: [button: string, address: string][],
): Promise<void> {
  const page = part.page();
  const here = () => page.url().replace(new URL(page.url()).origin, '');
  for (const [button, address] of ways) {
    await part.getByRole('button', { name: button, exact: true }).first().click();
    await eventually(() => here().replace(/[?&]back=true/, ''), address);
    await page.goBack();
    await eventually(here, home);
  }
}

export const focused = ({ page }: Visit): Locator => page.locator(':focus');

/** The text of each of these parts, on one line. */
export async function textsOf(parts: Locator): Promise<string[]> {
  return (await parts.allInnerTexts()).map(onOneLine);
}

/** The same for cards of a long list: below the screen they are not drawn, and have no inner text. */
export async function textsOfList(parts: Locator): Promise<string[]> {
  return (await parts.allTextContents()).map(onOneLine);
}

const onOneLine = (text: string) => text.replace(/\s+/g, ' ').trim();

/** What must not come is not there once everything has come that will. */
export async function staysAway(visit: Visit, part: Locator): Promise<void> {
  await visit.settled();
  assert.equal(await part.count(), 0);
}

/** The open calendar. It grows as it opens, and a press on a day that moves is lost. */
export async function openCalendar({ page }: Visit): Promise<Locator> {
  const calendar = page.locator('mat-datepicker-content');
  await calendar.evaluate((element) =>
    Promise.all(element.getAnimations().map(({ finished }) => finished)),
  );
  return calendar;
}

/** Tabs on to the control and presses it. */
export async function pressByKeyboard(visit: Visit, control: Locator): Promise<void> {
  await control.waitFor();
  for (let stops = 0; !(await control.and(focused(visit)).count()); stops++) {
    assert.ok(stops < 40, 'The keyboard does not reach the control.');
    await visit.page.keyboard.press('Tab');
  }
  await visit.page.keyboard.press('Enter');
}

/** A throttled button drops a second press for a while, and a journey is back sooner than any hand. */
export async function takesPressesAgain({ page }: Visit): Promise<void> {
  const now = await page.evaluate(() => performance.now());
  await page.waitForFunction((end) => performance.now() >= end, now + DELAYS.clickThrottle);
}
