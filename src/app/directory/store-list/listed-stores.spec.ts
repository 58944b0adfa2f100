import { Data } from '../../model/data';
import { Store } from '../../model/store/store';
import { listedStores } from './listed-stores';

const tag = (type: string, ...tagStoreIds: number[]) => ({ badges: [{ type, tagStoreIds }] });
const page = Data.toDataArray(Store, [
  { id: 1 },
  { id: 2, ...tag('directory', 2, 3) },
  { id: 2, ...tag('directory', 2, 3) },
  { id: 3, ...tag('directory', 2, 3) },
  { id: 4, ...tag('directory', 2, 3) },
  { id: 5, ...tag('menu', 5) },
  { id: 6, ...tag('directory', 6), extra: { isEShop: true } },
]);

it.each([
  ['every shop with a door', false, [], [1, 2, 2, 3, 4, 5]],
  ['what a campaign has marked, once', true, [], [2, 3]],
  ['what a campaign has marked on this page only', true, [page[1]], [3]],
])('lists %s', (_case, isCampaign, shown, expected) => {
  const ids = listedStores(page, shown, isCampaign).flatMap((store) => store?.id ?? []);
  expect(ids).toEqual(expected);
});
