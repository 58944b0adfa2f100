import type { Offer } from '../../../model/order/offer';
import { splitOffers } from './split-offers';

const NOW = Date.parse('2026-05-10T13:00+08:00');
const start = (day: string) => Date.parse(`2026-05-${day}T00:00+08:00`);
const idsOf = (offers: Offer[]) => offers.map(({ id }) => id).join();

const coupons = [
  { id: 1, start: start('01') },
  { id: 2, start: start('02'), expire: NOW },
  { id: 3, used: true, expire: NOW - 1 },
  { id: 4, expire: NOW - 1000 },
  { id: 5, start: start('02') },
] as Offer[];

it.each([
  ['as they came', false, '1,2,5'],
  ['the latest first', true, '2,5,1'],
])('lists the active coupons %s', (_, latestFirst, active) => {
  const lists = splitOffers(coupons, { now: NOW, latestFirst });
  expect([lists.active, lists.used, lists.expired].map(idsOf)).toEqual([active, '3', '4']);
});
