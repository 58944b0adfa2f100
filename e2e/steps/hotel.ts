/** What a hotel's guest does. */
import type { Visit } from '../harness/visit.ts';

export const HOTEL = '/order/store/91/mode/takeaway?brandId=1';
/** Asks first how the guest wants to order there: without a brand, there is no other store. */
export const HOTEL_MODES = '/order/store/91/mode/pickup';

export async function nameRoom({ page }: Visit, room: string, lastName: string): Promise<void> {
  // The room that pays may stand below the one that is asked for.
  const form = page.locator('app-room-form').last();
  await form.getByLabel('Room number').fill(room);
  await form.getByLabel('Last name').fill(lastName);
}

/** The room that the guest has proved, as the device holds it; null without one. */
export const provedRoom = ({ page }: Visit): Promise<object | null> =>
  page.evaluate(() => JSON.parse(localStorage.getItem('authHotelRoom') ?? 'null'));
