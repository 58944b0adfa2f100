/*
 * Formats each address twice, in English and in Chinese, and compares both texts with the expected
 * ones, so a row fixes the order and the separators of both languages.
 */
import { formatOrderDeliveryAddress } from './address-text';

const WORDS = {
  en: { streetNo: 'No.', block: 'Block', floor: '/F', unit: 'Flat' },
  zh: { streetNo: '號', block: '座', floor: '樓', unit: '室' },
};

describe('a delivery address', () => {
  // A filled `line` wins over `full` and `street`. A blank one is trimmed to nothing, and `full`
  // is read instead.
  it.each([
    [
      { admin1: 'Kowloon', street: 'Main Road', streetNo: '8', floor: ' 3 ', unit: 'A' },
      'Flat A, 3/F, 8 Main Road, Kowloon',
      'Kowloon Main Road 8號\n3樓 A室',
    ],
    [
      { line: '1 Main Road', full: 'unused', street: 'unused', block: 'B', floor: '12', unit: '5' },
      'Flat 5, 12/F, Block B, 1 Main Road',
      '1 Main Road\nB座 12樓 5室',
    ],
    [{ line: ' ', full: '1 Main Road' }, '1 Main Road', '1 Main Road'],
    [undefined, '', ''],
  ])('%j', (address, english, chinese) => {
    expect(formatOrderDeliveryAddress(address, 'en', (part) => WORDS.en[part])).toBe(english);
    expect(formatOrderDeliveryAddress(address, 'zh-CN', (part) => WORDS.zh[part])).toBe(chinese);
  });
});
