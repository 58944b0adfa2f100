import dayjs, { type ConfigType } from 'dayjs';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import type { Slot } from '../../../model/time/slot';

/** A choice of ordering mode, store, address and time. */
export interface DirectoryState {
  mode?: OrderMode | null;
  storeId?: string | number | null;
  /** Only the store's names, hints and location. */
  store?: Partial<Store> | null;
  deliveryAddress?: DeliveryAddress | null;
  /** As soon as possible. */
  asap?: boolean;
  /** A date while it is being edited, its JSON text once confirmed. */
  scheduleDate?: ConfigType;
  scheduleTime?: Partial<Slot> | null;
  /** Date and time for display, such as "05/01/26 13:30". */
  humanScheduleTime?: string | null;
  expectedDeliveryTime?: string | number | null;
  estimatedTimeInMins?: number | null;
  saved?: number;
  expire?: number;
}

/**
 * A delivery address as it is typed, looked up, saved and sent back. The brand's address fields
 * decide which of its parts are text: others than these may be among them.
 */
export interface DeliveryAddress {
  /** Only a saved one has it. */
  id?: string | number;
  /** What the guest calls it. */
  name?: string;
  /** The whole address in one line. */
  full?: string;
  /** Street and number, as the back end writes them. */
  line?: string;
  unit?: string;
  floor?: string | number;
  block?: string;
  building?: string;
  streetNo?: string;
  street?: string;
  /** District and region under the back end's names. */
  neighborhood?: string;
  admin1?: string;
  /** Digits, of which the first may be a 0. */
  postal?: string;
  /** For the rider. */
  note?: string;
  /** The point as it is sent. */
  lat?: number;
  lng?: number;
  /** The point as it comes back. */
  latitude?: number;
  longitude?: number;
  /** Names the place in the back end's source of addresses. */
  backendId?: string | number;
  /** Stands for a suggestion that has no `full`. */
  Title?: string;
  /** Holds the parts that the record itself lacks. */
  components?: Record<string, string>;
  /** A picture of the place on a map. */
  mapUrl?: string;
  enabled?: boolean;
  /** It lies in the book of the device's guest. A member's is another one. */
  savedByGuest?: boolean;
  /** Marks the address of the last delivery. It stands first, and again among the others. */
  lastDelivered?: unknown;
  [field: string]: unknown;
}

export interface GeoPosition {
  latitude: number;
  longitude: number;
}

/** What the screens around the menu need to know about the selection. */
export interface DirectorySharedData {
  canAdvanceOrder?: boolean;
  isStoreOpen?: boolean;
  /** Why nothing can be ordered; "ok" takes an earlier reason back. */
  noServiceCode?: 'ok' | 'menuPeriod' | 'openinghours';
}

/**
 * The chosen date and slot as a time whose device-local fields show the store's wall clock. None
 * for "as soon as possible", without a slot, or when the selection cannot be read.
 */
export function scheduledTime(selection?: DirectoryState | null): number | undefined {
  const startTime = selection?.scheduleTime?.startTime;
  if (!startTime || selection.asap) return undefined;
  const [hour = NaN, minute = NaN] = startTime.split(':').map(Number);
  const day = dayjs(selection.scheduleDate || undefined).startOf('day');
  const time = day.hour(hour).minute(minute);
  return time.isValid() ? time.valueOf() : undefined;
}

/** The text of `humanScheduleTime`; empty when date or slot is missing. */
export function describeSchedule(date: ConfigType, slot?: Partial<Slot> | null): string {
  const day = dayjs(date ?? null);
  return day.isValid() && slot?.startTime ? `${day.format('DD/MM/YY')} ${slot.startTime}` : '';
}

/** A copy in the form in which a selection is saved. */
export function copySelection(selection: DirectoryState): DirectoryState {
  return JSON.parse(JSON.stringify(selection)) as DirectoryState;
}

export interface PageSelection {
  mode?: OrderMode | null;
  /** The table. */
  spot?: string | number | null;
  storeId?: string | number | null;
}

const SCHEDULED_MODES = ['takeaway', 'dinein', 'delivery'];

/** Fits a restored selection, in place, to the store and mode at which a page opens. */
export function fitToPage(state: DirectoryState, page: PageSelection, outdated: boolean): void {
  const { mode, spot, storeId } = page;
  const otherStore = state.storeId && storeId && Number(state.storeId) !== Number(storeId);
  if (mode) state.mode = mode;
  if (storeId) state.storeId = storeId;
  if (state.mode !== 'delivery' || (mode === 'delivery' && otherStore))
    state.deliveryAddress = null;
  if (outdated || !SCHEDULED_MODES.includes(mode ?? '') || (mode === 'dinein' && spot)) {
    state.asap = true;
    state.scheduleDate = state.scheduleTime = state.humanScheduleTime = null;
  }
}

/** The schedule with which the debug tools look at the menu of another time. */
export function previewSchedule(timestamp: number): DirectoryState {
  const time = dayjs(timestamp);
  return {
    asap: false,
    scheduleDate: time.format('YYYY-MM-DD'),
    scheduleTime: { startTime: time.format('HH:mm') },
    humanScheduleTime: time.format('DD MMM HH:mm'),
  };
}
