/*
 * Checks the texts of the mode bar as plain functions, without rendering it. Each row changes a
 * few facts of a confirmed order and lists the lines expected, where null stands for an empty
 * line.
 */
import type { OrderMode } from '../../../../model/order/order-mode';
import { modeAndPlaceLines, type PlaceFacts, timeLines } from './mode-lines';

/**
 * Replaces the translation: "byod.modes.takeaway" becomes "takeaway".
 */
const lastWord = (key: string) => key.split('.').at(-1) ?? '';

/**
 * The page and the order differ in mode, so a row shows which one was read: "takeaway" from the
 * page, or "dinein" from the order while the store is unconfirmed.
 */
const CONFIRMED: PlaceFacts = {
  modeConfirmed: true,
  storeConfirmed: true,
  eShop: false,
  pageMode: 'takeaway',
  orderMode: 'dinein',
  selectedMode: 'takeaway',
  storeName: 'Bistro',
  address: null,
  cateringPlace: 'Hall',
};

it.each<[Partial<PlaceFacts>, (string | null)[]]>([
  [{}, ['takeaway', 'Bistro']],
  [{ eShop: true }, [null, 'Bistro']],
  [{ selectedMode: 'pickup' }, ['takeaway', null]],
  [{ selectedMode: 'catering' }, ['takeaway', 'Hall']],
  [{ selectedMode: 'delivery', address: 'Home' }, ['takeaway', 'Home']],
  [{ selectedMode: 'delivery' }, ['takeaway', 'please-select-address']],
  [{ storeConfirmed: false }, ['dinein', 'please-select-store']],
  [{ modeConfirmed: false }, ['please-select-mode', 'Bistro']],
  [
    { modeConfirmed: false, selectedMode: 'delivery' },
    ['please-select-mode', 'please-select-address'],
  ],
  [{ modeConfirmed: false, storeConfirmed: false }, [null, 'please-select-mode-and-store']],
])('names mode and place for %j as %j', (changes, lines) => {
  expect(modeAndPlaceLines({ ...CONFIRMED, ...changes }, lastWord)).toEqual(lines);
});

// Catering at once gets a prompt instead of the earliest slot, and the arrival is named just for a
// scheduled delivery.
it.each<[OrderMode, boolean, string[]]>([
  ['takeaway', true, ['05/01/2026', '13:20']],
  ['takeaway', false, ['scheduled']],
  ['delivery', true, ['05/01/2026', '13:20']],
  ['delivery', false, ['arrival']],
  ['catering', true, ['select-time']],
  ['catering', false, ['scheduled']],
])('names the time of %s, at once: %s', (mode, asap, lines) => {
  const state = { mode, asap, humanScheduleTime: 'scheduled', expectedDeliveryTime: 'arrival' };
  expect(timeLines(state, { startDate: '05/01/2026', startTime: '13:20' }, lastWord)).toEqual(
    lines,
  );
});
