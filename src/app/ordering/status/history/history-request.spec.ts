/*
 * Checks the requests that historyRequest builds from different facts, and which stores
 * hasCheckoutFeature accepts. Each request is flattened into one line of text, so a case can state
 * the whole query, including the order of its parameters.
 */
import type { OrderMode } from '../../../model/order/order-mode';
import { hasCheckoutFeature, type HistoryFacts, historyRequest } from './history-request';

const asker = { brandId: 1, groupId: 2, session: 'S', deviceId: 'D' };
const table = { storeId: 5, spot: '12', key: 'K1' };
/**
 * Both stores have dinein, yet the food court's expected type names it once, in the order of first
 * appearance.
 */
const stores: { modes: OrderMode[] }[] = [
  { modes: ['takeaway', 'dinein'] },
  { modes: ['dinein', 'delivery'] },
];

function sent(facts: HistoryFacts): string {
  const { path, query } = historyRequest({ ...asker, ...facts });
  // Drops only undefined, so a 0 or an empty text in the query would still show up in the
  // comparison.
  const pairs = Object.entries(query).filter(([, value]) => value !== undefined);
  return `${path.split('/').at(-1)} ${pairs.map((pair) => pair.join('=')).join(' ')}`;
}

// prettier-ignore
it.each<[string, HistoryFacts, string]>([
  ['a brand', {}, 'history.json locale=multi brandId=1 session=S deviceId=D fields=store,brand,location,pickupPoint'],
  ['a food court', { court: { id: 3, stores } }, 'history.json locale=multi brandId=1 session=S fields=store,brand,location,suborders,pickupPoint type=takeaway,dinein,delivery courtId=3'],
  ['a table', { table: { ...table, hasBill: false } }, 'order.json locale=multi session=K1 storeId=5 spot=12 type=byod ngsw-bypass=true'],
  ['a table with a bill, and without a key', { table: { ...table, key: '', hasBill: true } }, 'history.json locale=multi session=S storeId=5 spot=12 type=checkout deviceId=D status=completed groupId=2 ngsw-bypass=true'],
])('asks for the orders of %s', (_, facts, request) => {
  expect(sent(facts)).toBe(request);
});

it.each([
  [0, new Date(2026, 2, 2)],
  [3, new Date(2026, 1, 27)],
])('reaches %i days back to the start of that day, and sends a limit of 0', (days, since) => {
  // Months count from 0, so this is half past midnight on 2 March. Three days back crosses the end
  // of February and gives midnight on the 27th.
  vi.setSystemTime(new Date(2026, 2, 2, 0, 30));
  expect(historyRequest({ days, limit: 0 }).query).toMatchObject({ since: +since, limit: 0 });
});

// Order matters: the same two modes count only with byod in front.
it.each<[OrderMode[] | undefined, boolean]>([
  [['byod', 'checkout'], true],
  [['checkout', 'byod'], false],
  [undefined, false],
])('a store with the modes %j lets guests pay their bill: %s', (modes, has) => {
  expect(hasCheckoutFeature({ modes })).toBe(has);
});
