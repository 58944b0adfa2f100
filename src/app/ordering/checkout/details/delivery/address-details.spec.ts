/*
 * Checks that filterDetail drops foreign characters before it cuts by code points, so six 𠮷 become
 * five, and that what it keeps may still fail DETAIL_PATTERN.
 */
import { DETAIL_PATTERN, filterDetail } from './address-details';

describe('an address detail', () => {
  it.each([
    ['block', 'A#1', 'A1', true],
    ['unit', 'abcdefghijk', 'abcdefghij', true],
    ['floor', '3-A/2', '3-A/2', true],
    ['floor', 'ชั้น2', 'ชั้น2', true],
    ['block', '𠮷𠮷𠮷𠮷𠮷𠮷', '𠮷𠮷𠮷𠮷𠮷', true],
    ['block', '- /', '- /', false],
  ] as const)('%s keeps of %j %j, which is valid: %s', (detail, typed, kept, isValid) => {
    expect(filterDetail(detail, typed)).toBe(kept);
    expect(DETAIL_PATTERN.test(kept)).toBe(isValid);
  });
});
