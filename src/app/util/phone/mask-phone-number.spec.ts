/*
 * Three digits or none at all pass unmasked; longer numbers keep their length.
 */
import { maskPhoneNumber } from './mask-phone-number';

it.each([
  ['55120101', 'xxxx0101'],
  ['13800138000', 'xxxxxxx8000'],
  ['123', '123'],
  [undefined, ''],
])('shows the number %s as "%s"', (phone, masked) => {
  expect(maskPhoneNumber(phone)).toBe(masked);
});
