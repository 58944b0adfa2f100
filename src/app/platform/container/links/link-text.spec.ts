/*
 * Checks the reading of links and of the maps that a host app prints, by plain calls with a text
 * in and a record out. The tables hold the texts where a simpler split or number conversion would
 * lose something.
 */
import { readDeeplinkText, readMemberText, splitLink } from './link-text';

describe('texts from outside', () => {
  it.each([
    ['/a?a=1&b=x%20y', '/a', ['a', 'b'], ['1', 'x%20y']],
    ['#ordering?toappparams=Zm9vPQ==', '#ordering', ['toappparams'], ['Zm9vPQ==']],
    ['#home', '#home', [], []],
    ['?a=1', '?a=1', [], []],
  ])('splits the link %s', (link, path, keys, values) => {
    expect(splitLink(link)).toEqual({ path, keys, values });
  });

  // The number 7e12345 overflows to Infinity and so stays a text. The phone would survive as a
  // number, but is among the members that are put back to their printed text; null is exempt.
  it.each([
    [
      '{sessionId=abc, isGuest=false, clearCache=true}',
      { sessionId: 'abc', isGuest: false, clearCache: true },
    ],
    ['{sessionId=12345678901234567890}', { sessionId: '12345678901234567890' }],
    [
      '{deviceId=7e12345, phone=91234567, name=true}',
      { deviceId: '7e12345', phone: '91234567', name: 'true' },
    ],
    [
      '{name="Ann", email=null, preorderStoreId=5}',
      { name: 'Ann', email: null, preorderStoreId: 5 },
    ],
    ['{}', {}],
    ['no pairs', {}],
  ])('reads the member %s', (text, member) => {
    expect(readMemberText(text)).toEqual(member);
  });

  // Splitting at ", add" leaves "1,2" whole, and the prefix it eats from "DiscountCode" is put
  // back.
  it.each([
    ['{addItemId=12, addOfferId=34}', { addItemId: 12, addOfferId: 34 }],
    ['{addItemId=1,2, addDiscountCode=1E5}', { addItemId: '1,2', addDiscountCode: '1E5' }],
    ['{addOrderItem={"id":1, "quantity":2}}', { addOrderItem: { id: 1, quantity: 2 } }],
  ])('reads the deep link %s', (text, link) => {
    expect(readDeeplinkText(text)).toEqual(link);
  });
});
