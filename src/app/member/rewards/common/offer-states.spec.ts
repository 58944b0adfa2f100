/*
 * Checks the date and points rules for coupons and rewards against a fixed NOW, which is passed in
 * so that the results do not depend on the clock.
 */
import {
  getPercentage,
  isMeetingRedeemCondition,
  isNew,
  rewardNotStarted,
  validityOf,
} from './offer-states';

const NOW = Date.parse('2026-01-05T13:00+08:00');
const DAY = 24 * 60 * 60_000;

it.each([
  ['six days ago', NOW - 6 * DAY, true, false],
  ['seven days and a moment ago', NOW - 7 * DAY - 1, false, false],
  ['tomorrow', NOW + DAY, true, true],
  ['at no time', undefined, false, false],
])('a coupon that starts %s', (_, start, isNewYet, isNotStarted) => {
  const offer = { id: 1, start };
  expect([isNew(start, NOW), rewardNotStarted(offer, NOW)]).toEqual([isNewYet, isNotStarted]);
});

// The percentage is rounded down: 499 of 500 gives 99, so 100 is not shown too early. A missing
// cost counts as 0 and gives 100, yet the reward cannot be had.
it.each([
  [250, 500, 50, false],
  [499, 500, 99, false],
  [500, 500, 100, true],
  [900, 500, 100, true],
  [undefined, 500, 0, false],
  [undefined, 0, 100, true],
  [900, undefined, 100, false],
])('with %s points, a reward for %s is %i % near, and to be had: %s', (points, cost, near, had) => {
  expect(getPercentage(points, cost)).toBe(near);
  expect(isMeetingRedeemCondition({ id: 1, cost }, points)).toBe(had);
});

it('tells the first day only while it is to come', () => {
  expect(validityOf(NOW + 1, NOW + DAY, NOW)).toEqual({ from: NOW + 1, until: NOW + DAY });
  // An end of 0 means no end, and toEqual ignores keys that are undefined.
  expect(validityOf(NOW - 1, 0, NOW)).toEqual({});
});
