import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import type { HotelRoom } from '../../../engine/hotel/hotel-records';

export const ROOM_KEY = 'authHotelRoom';

/** The room that the device's guest has proved to be theirs, until the day on which they leave is over. */
export function provedRoom(now: number): HotelRoom | null {
  const proved = LocalStorageService.getLocal<HotelRoom>(ROOM_KEY);
  const { end } = proved?.extra?.room ?? {};
  const isOver = !!end && new Date(end).setHours(24, 0, 0, 0) <= now;
  if (isOver) LocalStorageService.removeLocal(ROOM_KEY);
  return isOver ? null : proved;
}
