/*
 * Checks which path and query `findHome` picks for a home item, an address and a context.
 */
import { findHome } from './home';

/**
 * The keys must be present with null, which tells the router to remove them.
 */
const CLEARED = { back: null, confirmedMode: null, confirmedStore: null };

describe('findHome', () => {
  it.each([
    [undefined, '/home/brand/7', 'crm/brand/7/home', {}],
    [undefined, '/a?brandId=7&storeId=3', 'crm/brand/7/home', { brandId: '7', storeId: '3' }],
    ['#home', '/home/group/2', 'home/group/2', { storeId: 9 }],
    ['#home', '/a?courtId=4', 'home/court/4', {}],
    ['#home', '/order/store/5/mode/dinein', 'home/store/5', { mode: 'dinein' }],
    ['#home', '', 'home/store/9', {}],
    ['/start?tab=1&back=true', '', '/start', { tab: '1' }],
  ])('with the home item %s, from %s', (homePath, address, path, query) => {
    // Store 9 of the context steps in only where the address names no store, as for the empty
    // address.
    expect(findHome(homePath, address, { storeId: 9 })).toEqual([path, { ...query, ...CLEARED }]);
  });

  it('leads to the member area of the group when there is no brand', () => {
    expect(findHome('#crmHome', '/order/store/5', { groupId: 2 })).toEqual([
      '/crm/group/2/home',
      { storeId: '5', groupId: null },
    ]);
  });
});
