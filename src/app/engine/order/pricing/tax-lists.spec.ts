/*
 * Checks how `sortTaxes` drops zero taxes, splits the rest into two lists and names the type of
 * the whole.
 */
import { sortTaxes } from './tax-lists';

const tax = (amount: number, inclusive?: boolean | number) => ({ amount, inclusive });

it.each([
  ['no list', undefined, 'none', 0, 0],
  ['contained taxes, flagged either way', [tax(1, true), tax(2, 1)], 'inclusive', 2, 0],
  ['added taxes', [tax(1, false), tax(2, 0)], 'exclusive', 0, 2],
  ['one of each', [tax(1, true), tax(2, false)], 'mixed', 1, 1],
  ['a tax without the flag', [tax(1)], 'mixed', 0, 1],
  ['a zero tax of the other kind', [tax(0, true), tax(2, false)], 'exclusive', 0, 1],
])('sorts %s', (_, taxes, taxType, inclusive, exclusive) => {
  // A missing list yields 'none' despite the 'inclusive' passed here. A tax without the flag
  // matches neither 1 nor 0, hence 'mixed', though it is listed as exclusive.
  const sorted = sortTaxes(taxes, 'inclusive');
  const counts = [sorted.inclusiveTaxes.length, sorted.exclusiveTaxes.length];
  expect([sorted.taxType, ...counts]).toEqual([taxType, inclusive, exclusive]);
});

// The flag of the zero tax says exclusive, but it is dropped before the type is determined, so the
// caller's choice stands.
it.each(['inclusive', 'none'] as const)('calls a list of zero taxes "%s" on request', (taxType) => {
  expect(sortTaxes([tax(0, false)], taxType)).toMatchObject({ taxType, taxes: [] });
});
