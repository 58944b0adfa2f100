/*
 * Checks the path and the query of an order's detail page under both query rules, for orders of a
 * store, a food court and a brand.
 */
import { detailAddress } from './detail-address';

const subs = [{ id: 8, storeId: 31 }];
/**
 * Under "keep" these null entries are expected too, beside the guest's place; under "fresh" they
 * are absent.
 */
const DROPPED = { back: null, repayment: null };

// prettier-ignore
it.each([
  ['a store', { storeId: 5 }, { groupId: 2 }, 'store/5', { groupId: 2 }],
  ['a food court', { storeId: 32, courtId: 3, subs }, { courtId: 3, groupId: 2 }, 'store/31', { courtId: 3 }],
  ['a food court, seen from outside', { courtId: 3, subs }, {}, 'store/31', {}],
  ['no store', { brandId: 1 }, { courtId: 3 }, 'brand/1', {}],
])('the order of %s', (_, order, place, owner, query) => {
  const path = `/order/${owner}/order/7`;
  expect(detailAddress({ id: 7, ...order }, place, 'keep')).toEqual([
    path,
    { queryParams: { ...query, ...DROPPED }, replaceUrl: true },
  ]);
  expect(detailAddress({ id: 7, ...order }, place, 'fresh')).toEqual([
    path,
    { queryParams: query, queryParamsHandling: 'replace', replaceUrl: true },
  ]);
});
