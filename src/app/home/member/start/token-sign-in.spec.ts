/*
 * Checks how damaged tokens are mended, including one that ends up empty.
 */
import { normalizeToken } from './token-sign-in';

it.each([
  ['a b/c', 'a+b/c==='],
  ['MTA\nx', 'MTAx'],
  ['TVRBeA==', 'TVRBeA=='],
  ['%!', ''],
])('the token %j is sent as "%s"', (token, code) => {
  expect(normalizeToken(token)).toBe(code);
});
