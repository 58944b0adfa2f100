/*
 * Walks down the preference: card number, `backendId`, membership id, member id. Without a
 * membership, the member's id is not used.
 */
import { membershipCode } from './membership-code';

it.each([
  [{ cardNo: '880', id: 7 }, null, '880'],
  [{ cardNo: '880', id: 7 }, { backendId: 'B', id: 3 }, '880'],
  [{ id: 7 }, { backendId: 'B', id: 3 }, 'B'],
  [{ id: 7 }, { id: 3 }, '3'],
  [{ id: 7 }, {}, '7'],
  [{ id: 7 }, null, ''],
  [null, null, ''],
])('the code of %j with %j is "%s"', (member, membership, code) => {
  expect(membershipCode(member, membership)).toBe(code);
});
