/*
 * Pins down the slot rules at their edges: slots that touch, end at midnight or have no clock
 * time. The helper builds slots from text such as "12:00-12:30" through the same functions that
 * the app uses, so starts and ends are real moments on one fixed day.
 */
import { applyCutOff, arrivalText, asapSlot, placeOnDay, revalidate } from './slot-rules';

const DAY = '2026-01-06';
const at = (clock: string) => new Date(`${DAY}T${clock}`).getTime();
/** "12:00-12:30", which is also its id. */
function slot(hours: string, id = hours, storeId = 5) {
  const [startTime, endTime] = hours.split('-');
  return hours === 'asap' ? asapSlot() : placeOnDay({ id, storeId, startTime, endTime }, DAY);
}

describe('applyCutOff', () => {
  // The last end less the minutes is the limit, and a slot that ends right on it stays: 21:00 less
  // 30 is 20:30. "00:00" counts as the next midnight, which makes the limit 23:30 in the third
  // row.
  it.each([
    [['ASAP', '20:00-20:30', '20:30-21:00'], 30, ['ASAP', '20:00-20:30']],
    [['20:00-20:30', '20:30-21:00'], 0, ['20:00-20:30', '20:30-21:00']],
    [['23:00-23:30', '23:30-00:00'], 30, ['23:00-23:30']],
    [['ASAP'], 30, ['ASAP']],
  ])('of %j, with %i minutes, leaves %j', (hours, minutes, left) => {
    const slots = hours.map((text) => slot(text));
    expect(applyCutOff(slots, minutes).map(({ id }) => id)).toEqual(left);
  });
});

describe('revalidate', () => {
  const NOON = ['11:30-12:00', '12:00-12:30', '12:30-13:00'];

  // At 12:00 both 11:30-12:00 and 12:00-12:30 match, so under an unknown id the booked start
  // decides. An undefined id falls back to the hours, which makes it the same slot.
  it.each([
    ['the same slot', NOON, '12:00-12:30', '12:00-12:30', true, 'stands'],
    ['the same time under a new id', NOON, '12:00-12:30', 'old', true, '12:00-12:30'],
    [
      'the last slot of the night',
      ['23:00-23:30', '23:30-00:00'],
      '23:30-00:00',
      undefined,
      true,
      'stands',
    ],
    ['a later slot only', ['14:00-14:30'], '12:00-12:30', 'old', true, '14:00-14:30'],
    ['ASAP first', ['asap', '14:00-14:30'], '12:00-12:30', 'old', true, 'asap'],
    [
      'ASAP first, on another day',
      ['asap', '14:00-14:30'],
      '12:00-12:30',
      'old',
      false,
      '14:00-14:30',
    ],
    ['ASAP alone, on another day', ['asap'], '12:00-12:30', 'old', false, undefined],
    ['no slot', [], '12:00-12:30', 'old', true, undefined],
  ])('finds %s', (_case, day, booked, id, allowsAsap, expected) => {
    const booking = { time: at(booked.slice(0, 5)), slot: slot(booked, id), allowsAsap };
    const outcome = revalidate(
      day.map((hours) => slot(hours)),
      booking,
    );
    expect(typeof outcome === 'object' ? outcome.id : outcome).toBe(expected);
  });
});

// Ids may repeat between stores, so an equal id stands only with an equal store id.
it('books the same time anew at another store', () => {
  const [here, there] = [5, 6].map((storeId) => slot('12:00-12:30', '1200', storeId));
  const booking = { time: at('12:00'), slot: there, allowsAsap: true };
  expect(revalidate([here], booking)).toBe(here);
});

describe('arrivalText', () => {
  // 23:45 plus 25 minutes moves the date along too; missing minutes count as none.
  it.each([
    ['12:00', 25, '6 Jan 12:25'],
    ['23:45', 25, '7 Jan 00:10'],
    ['12:00', undefined, '6 Jan 12:00'],
    ['ASAP', 25, 'ASAP'],
    [undefined, 25, 'ASAP'],
  ])('for %s and %s minutes is %s', (start, minutes, text) => {
    expect(arrivalText(DAY, start, minutes, 'D MMM HH:mm')).toBe(text);
  });
});
