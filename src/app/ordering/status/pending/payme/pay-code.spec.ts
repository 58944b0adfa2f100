import { payCodeOf } from './pay-code';

it.each([
  ['1', 5, 3],
  ['1', 32, 3],
  ['1', 33, 4],
  ['a', 292, 15],
  ['a', 293, 40],
  // Three bytes each, which version 3 cannot hold.
  ['麵', 20, 5],
])('%s, %i times, makes a code of version %i', (sign, length, version) => {
  expect(payCodeOf(sign.repeat(length)).getModuleCount()).toBe(17 + 4 * version);
});
