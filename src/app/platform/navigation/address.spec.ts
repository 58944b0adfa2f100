/*
 * Tables of addresses and the answers expected from the plain address readers, centred on cases
 * where brackets, fragments or similar names could mislead them.
 */
import {
  addressOrDialogParam,
  addressParam,
  hasOutletPart,
  paramsToObject,
  primaryPathOf,
  withoutParam,
} from './address';

describe('addresses', () => {
  // One pair of brackets may hold several outlets, parted by `//`. Brackets in the query name no
  // dialog.
  it.each([
    ['/a/b', false, '/a/b'],
    ['/a/b(modal:c/d)', true, '/a/b'],
    ['/a(bottom:x//modal:y)?back=true', true, '/a?back=true'],
    ['/a?utm_campaign=spring(hk)', false, '/a?utm_campaign=spring(hk)'],
  ])('%s: dialog %s, page %s', (address, hasDialog, page) => {
    expect([hasOutletPart(address), primaryPathOf(address)]).toEqual([hasDialog, page]);
  });

  // A query inside a fragment is read as well, but `?flag` has no `=` and yields nothing.
  it.each([
    ['/a?x=1&y=a%20b&x=2', { x: '2', y: 'a b' }],
    ['#ordering?mode=dinein#top', { mode: 'dinein' }],
    ['/a?flag', {}],
  ])('reads the query of %s', (address, query) => {
    expect(paramsToObject(address)).toEqual(query);
  });

  // The query wins over the path, and a name in the last segment has no value.
  it.each([
    ['/order/store/5/mode/takeaway?mode=dinein', 'mode', 'dinein'],
    ['/order/store/5/mode/takeaway(modal:side/menu)', 'mode', 'takeaway'],
    ['/home/group/1(modal:directory/brand/7)', 'brand', '7'],
    ['/order/store?x=1', 'store', null],
  ])('in %s, %s is %s', (address, name, value) => {
    expect(addressParam(address, name)).toBe(value);
    expect(addressOrDialogParam(address, name)).toBe(value);
  });

  // When another pair follows, its separator stays: `?token=x&b=1` becomes `?b=1`.
  it.each([
    ['/a?token=x', '/a'],
    ['/a?token=x&b=1', '/a?b=1'],
    ['/a?b=1&token=x%3D#c', '/a?b=1#c'],
    ['/a?mytoken=x', '/a?mytoken=x'],
  ])('%s without its token is %s', (address, without) => {
    expect(withoutParam(address, 'token')).toBe(without);
  });
});
