/** What a guest does on the menu page. */
import type { Locator } from 'playwright-core';
import type { Item, Json, Menu, Store } from '../../backend/records.ts';
import { item, menu, section, store } from '../../backend/seeds/brand/writing.ts';
import { PASSWORD } from '../../backend/seeds/members/members.ts';
import { eventually } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { openCalendar } from './page.ts';

export const TAKEAWAY = '/order/store/5/mode/takeaway?brandId=1';
export const TABLE = '/order/store/5/mode/byod?spot=12&key=K1';

interface Demo {
  id?: number;
  items?: Item[];
  menu?: Partial<Menu>;
  store?: Json;
}

/** Puts up a store whose one category, "Mains", has noodles for $ 48. One tap adds a plain item. */
export function serveDemo({ backend }: Visit, demo: Demo = {}): Store {
  const mains = section('c1', 'Mains', demo.items ?? [item('i1', 'Noodles', 48)]);
  const settings = { quickAlacarte: true, ...demo.menu?.settings };
  const dishes = menu([mains], [], { ...demo.menu, settings });
  return backend.world.putStore(store(demo.id ?? 5, 'Demo', dishes, demo.store ?? {}));
}

/** Opens a menu and waits for its first tile. */
export async function openMenu(visit: Visit, address = TAKEAWAY): Promise<void> {
  await visit.open(address);
  await visit.page.locator('app-item-card h3').first().waitFor();
}

/** Goes to an address without starting the application anew, as a link inside it does. */
export async function followLink({ page }: Visit, address: string): Promise<void> {
  await page.evaluate((url) => {
    history.pushState(null, '', url);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
}

/** The first tile of the item with that name. */
export const tile = ({ page }: Visit, name: string): Locator =>
  page
    .locator('app-item-card')
    .filter({ has: page.getByRole('heading', { name, exact: true }) })
    .first();

/** Presses the plus of an item's tile: that adds a plain item, and opens the dialog of any other. */
export async function tapItem(visit: Visit, name: string, times = 1): Promise<void> {
  const plus = tile(visit, name).getByRole('button', { name: `Add ${name}` });
  for (let taps = 0; taps < times; taps++) await plus.click();
}

export const overview = ({ page }: Visit): Locator => page.locator('app-category-grid-select');

export async function chooseFromOverview(visit: Visit, category: string): Promise<void> {
  await overview(visit).getByRole('button', { name: category }).click();
}

/** The button at the foot of a phone's screen, or of the cart column. */
export const cartButton = ({ page }: Visit): Locator =>
  page.locator('app-cart-action .next:visible');

/** Waits until the cart button shows this many items and this total, such as "$ 96". */
export async function cartShows(visit: Visit, count: number, total: string): Promise<void> {
  const parts = () => cartButton(visit).locator('.count, .money').allInnerTexts();
  await eventually(parts, count ? [String(count), total] : [total]);
}

/** The bar that names mode, time and table. */
export const modeBar = ({ page }: Visit): Locator => page.locator('app-mode-selector');

/** What stands in place of the menu when the store takes no order. */
export const noServicePanel = ({ page }: Visit): Locator => page.locator('app-no-service');

export const timeSelection = ({ page }: Visit): Locator => page.locator('app-time-selection-page');

/** Opens the calendar of the time selection and picks a day of the month. */
async function chooseDay(visit: Visit, day: number): Promise<void> {
  await timeSelection(visit).getByLabel('Date').click();
  const calendar = await openCalendar(visit);
  await calendar.getByText(String(day), { exact: true }).click();
}

/** In the open time selection. The day is a day of the month; without it, the one on show serves. */
export async function chooseTime(visit: Visit, time: string, day?: number): Promise<void> {
  if (day) await chooseDay(visit, day);
  await timeSelection(visit).getByRole('combobox', { name: 'Time' }).click();
  await visit.page.getByRole('option', { name: time }).click();
  await timeSelection(visit).getByRole('button', { name: 'Continue' }).click();
  await timeSelection(visit).waitFor({ state: 'detached' });
}

/** The page of the open sign-in dialog. */
export const signInPage = ({ page }: Visit): Locator => page.locator('app-login-page');

/** Its first step: which account. */
export async function nameAccount(visit: Visit, memberId = 101): Promise<void> {
  await signInPage(visit).getByLabel('Phone number').fill(`55120${memberId}`);
  await signInPage(visit).getByRole('button', { name: 'Sign in or register' }).click();
}

/** In the open sign-in dialog. 101 is a Gold member, 102 a Classic one. */
export async function signIn(visit: Visit, memberId = 101): Promise<void> {
  await nameAccount(visit, memberId);
  await signInPage(visit).getByLabel('Password', { exact: true }).fill(PASSWORD);
  await signInPage(visit).getByRole('button', { name: 'Sign in', exact: true }).click();
  await signInPage(visit).waitFor({ state: 'detached' });
}

/** In the open sign-in dialog, past the word about what members get. */
export async function goOnAsGuest({ page }: Visit): Promise<void> {
  for (const name of ['Continue as a guest', 'Go on as a guest']) {
    await page.getByRole('button', { name }).click();
  }
}

/** The path and the query of the page on show. */
export function address({ page }: Visit): { path: string; query: Record<string, string> } {
  const { pathname, searchParams } = new URL(page.url());
  return { path: pathname, query: Object.fromEntries(searchParams) };
}
