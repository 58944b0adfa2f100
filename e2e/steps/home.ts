/** What a guest does on the app's own pages. */
import type { Locator } from 'playwright-core';
import { initOf } from '../../backend/init-of.ts';
import type { Visit } from '../harness/visit.ts';

export const tabBar = ({ page }: Visit): Locator => page.locator('app-tab-bar');

export const tab = (visit: Visit, name: string): Locator =>
  tabBar(visit).getByRole('button', { name, exact: true });

export const drawer = ({ page }: Visit): Locator => page.locator('app-side-menu-page');

/** From the home page's header, or from the bar of another page. */
export async function openSideMenu(visit: Visit): Promise<Locator> {
  await visit.page.getByRole('button', { name: 'Menu', exact: true }).first().click();
  return drawer(visit);
}

/** From the home page to the menu of the default store, where the brand shows that first. */
export async function startOrder(visit: Visit, mode = 'Takeaway'): Promise<void> {
  await tab(visit, 'Order').click();
  await visit.page.locator('app-ordering-page').getByRole('button', { name: mode }).click();
}

/** Before the first page opens: the guest sees a menu before he chooses how and where to order. */
export function showMenuFirst({ backend }: Visit): void {
  backend.world.init.context.brand['orderModeSelection'] = 'onCheckOut';
}

/** Before the first page opens: no ad lies over the brand's home. */
export function leaveOutPopups({ backend, url }: Visit): void {
  const { context } = initOf(backend.world, url);
  const ads = context['ads'] as { trigger: string[] }[];
  const popups = ads.filter(({ trigger }) => /popup|onboarding/.test(trigger[0]));
  for (const popup of popups) ads.splice(ads.indexOf(popup), 1);
}
