/*
 * Checks from which day on a tier can be bought again.
 */
import dayjs from 'dayjs';
import { canRenew } from './renewal';

// Two months before 30 June is 30 April: the day before is too early, the day itself counts.
it.each([
  ['2025-04-29', 2, 'active', false],
  ['2025-04-30', 2, 'active', true],
  ['2025-07-30', 2, 'active', true],
  ['2025-06-29', 0, 'active', false],
  ['2025-06-29', undefined, 'active', false],
  ['2025-01-01', 0, 'expired', true],
])('on %s, %s months ahead, a tier that is %s: %s', (today, months, status, expected) => {
  const membership = { status, expire: '2025-06-30T23:59:00' };
  const crm = { earliestRenewablePeriod: months };
  expect(canRenew(membership, crm, dayjs(today))).toBe(expected);
  // Without an end date only the status can decide.
  expect(canRenew({ status }, crm, dayjs(today))).toBe(status === 'expired');
});
