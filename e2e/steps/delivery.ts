/** What a guest does to have an order delivered. */
import type { Locator } from 'playwright-core';
import { members } from '../../backend/seeds/members/members.ts';
import type { Visit } from '../harness/visit.ts';
import { modeBar } from './menu.ts';

export const deliveryTab = ({ page }: Visit): Locator => page.locator('app-delivery');

/** From the menu, by its bar. */
export async function openDeliveryTab(visit: Visit): Promise<void> {
  await modeBar(visit).locator('.place').getByRole('button').click();
  await visit.page.getByRole('tab', { name: /^(Delivery|外送)$/ }).click();
  await deliveryTab(visit).waitFor();
}

/** The names of the saved addresses on show. */
export const savedAddresses = (visit: Visit): Promise<string[]> =>
  deliveryTab(visit).getByRole('heading', { level: 3 }).allInnerTexts();

export const chooseAddress = (visit: Visit, name: string): Promise<void> =>
  deliveryTab(visit).getByRole('button', { name, exact: true }).click();

/** The box in which an address is searched for. */
export const addressSearch = ({ page }: Visit): Locator =>
  page.locator('app-address-search').getByRole('combobox');

/** Searches in the form and takes the first address that it suggests. */
export async function findAddress(visit: Visit, text: string): Promise<void> {
  await addressSearch(visit).fill(text);
  await addressSearch(visit).press('Enter');
  await visit.page.getByRole('option').first().click();
}

/** A part of the address. */
export const part = ({ page }: Visit, name: string): Locator =>
  page.locator('app-address-fields').getByLabel(name, { exact: true });

export async function fillDoor(visit: Visit, flat: string, floor: string): Promise<void> {
  await part(visit, 'Flat').fill(flat);
  await part(visit, 'Floor').fill(floor);
}

/** The saved home lacks a detail that a rider needs, for which the checkout asks. */
export function livesOnNoFloor({ backend }: Visit): void {
  backend.world.addressBook(members[0])[0]['floor'] = '';
}
