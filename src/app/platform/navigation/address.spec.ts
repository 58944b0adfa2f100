import {
  addressOrDialogParam,
  addressParam,
  hasOutletPart,
  paramsToObject,
  primaryPathOf,
} from './address';

describe('addresses', () => {
  it.each([
    ['/a/b', false, '/a/b'],
    ['/a/b(modal:c/d)', true, '/a/b'],
    ['/a(bottom:x//modal:y)?back=true', true, '/a?back=true'],
    ['/a?utm_campaign=spring(hk)', false, '/a?utm_campaign=spring(hk)'],
  ])('%s: dialog %s, page %s', (address, hasDialog, page) => {
    expect([hasOutletPart(address), primaryPathOf(address)]).toEqual([hasDialog, page]);
  });

  it.each([
    ['/a?x=1&y=a%20b&x=2', { x: '2', y: 'a b' }],
    ['#ordering?mode=dinein#top', { mode: 'dinein' }],
    ['/a?flag', {}],
  ])('reads the query of %s', (address, query) => {
    expect(paramsToObject(address)).toEqual(query);
  });

  it.each([
    ['/order/store/5/mode/takeaway?mode=dinein', 'mode', 'dinein'],
    ['/order/store/5/mode/takeaway(modal:side/menu)', 'mode', 'takeaway'],
    ['/home/group/1(modal:directory/brand/7)', 'brand', '7'],
    ['/order/store?x=1', 'store', null],
  ])('in %s, %s is %s', (address, name, value) => {
    expect(addressParam(address, name)).toBe(value);
    expect(addressOrDialogParam(address, name)).toBe(value);
  });
});
