/*
 * Pins down the order, labels and separators that addressText uses in English and Chinese, then
 * what filterDetail keeps and whether DETAIL_PATTERN accepts it.
 */
import { addressText, DETAIL_PATTERN, filterDetail } from './address-text';

const LABELS = {
  en: { streetNo: 'No.', block: 'Block', floor: '/F', unit: 'Flat' },
  zh: { streetNo: '號', block: '座', floor: '樓', unit: '室' },
};
/**
 * The floor is a number and the unit has blanks around it, so the cases also cover conversion and
 * trimming: 12 becomes "12/F" and " 3 " becomes "Flat 3".
 */
const DOOR = { block: 'B', floor: 12, unit: ' 3 ' };
/**
 * Has neither line nor full, which makes addressText build the street from its parts.
 */
const STREET = { streetNo: '18', street: 'Tai Ping Road', admin1: 'Central' };

describe('addressText', () => {
  it.each([
    ['en', { ...DOOR, line: 'Moon Court', full: 'unused' }, 'Flat 3, 12/F, Block B, Moon Court'],
    ['en', { ...STREET, floor: '2' }, '2/F, 18 No., Tai Ping Road, Central'],
    ['zh', { ...DOOR, full: '半月閣' }, '半月閣\nB座 12樓 3室'],
    ['zh', STREET, 'Central Tai Ping Road 18號'],
    ['en', null, ''],
  ] as const)('writes in %s %o as %j', (language, address, text) => {
    expect(addressText(address, language, (name) => LABELS[language][name])).toBe(text);
  });
});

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
