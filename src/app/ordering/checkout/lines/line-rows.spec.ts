import { makeLine, makeOrder } from '@test/records/order';
import { Data } from '../../../model/data';
import { Offer } from '../../../model/order/offer';
import { lineAmount, lineBlocks, type LineRow, lineRows } from './line-rows';
import { LINE_STYLES } from './line/line-styles';

const item = (name: string, more?: object) => ({ name, quantity: 1, price: 0, ...more });
const lineOf = (name: string, more?: object) =>
  makeLine({ groups: [{ items: [item(name, { price: 12 })] }], ...more });

/** Two sets: a bowl with modifiers of each kind, and two eggs. Both have a remark. */
const modifiers = [
  item('pickles', { quantity: 3, baseQty: 1, price: 3 }),
  item('broth', { baseQty: 1 }),
  item('none', { marker: 'invisible' }),
];
const bowl = { price: 60, mgroups: [{ items: modifiers }], custom: { message: ['hot', ''] } };
const eggs = { quantity: 2, price: 5, custom: { message: 'soft' } };
const set = makeLine({
  quantity: 2,
  modifiable: true,
  groups: [{ items: [item('bowl', bowl)] }, { items: [item('egg', eggs)] }],
});

function words({ count, item, price, remarks, modifiers }: LineRow): string {
  const chosen = modifiers.map(({ count, item }) => `(${count ?? ''}${item.name})`);
  return [count, item.name, price?.value, ...remarks, ...chosen]
    .filter((part) => part !== undefined)
    .join(' ');
}

describe('the lines of an order', () => {
  it.each([
    ['cart', 'store', 'bowl 60 hot (2pickles)', '2 egg 5 soft'],
    ['cart', 'court', 'bowl (pickles) (none)', '4 egg'],
    ['list', 'store', '2 bowl 60 hot (2pickles) (1none)', '2 egg 5 soft'],
    ['list', 'court', '2 bowl (pickles) (none)', '4 egg'],
    ['summary', 'store', '2 bowl 60 (2pickles)', '2 egg 5 soft'],
    ['summary', 'court', '2 bowl (2pickles) (1none)', 'egg'],
    ['priced', 'store', '2 bowl 60 (3pickles) (1broth)', '2 egg 5 soft'],
    ['priced', 'court', '2 bowl (3pickles) (1broth) (1none)', 'egg'],
  ] as const)('read in the %s of a %s: %s', (view, seller, ...rows) => {
    expect(lineRows(set, LINE_STYLES[view][seller]).map(words)).toEqual(rows);
  });

  it.each([
    ['cart', ['cake', 'rice']],
    ['list', ['rice']],
    ['summary', ['rice', 'fork', 'fee', 'cake']],
  ] as const)('are listed in the %s as %j', (view, names) => {
    const order = makeOrder();
    order.orderitems = [
      lineOf('cake', { category: { type: 'unlock' } }),
      lineOf('rice'),
      lineOf('fork', { category: { type: 'accessory' } }),
      lineOf('fee', { category: { name: 'Other Service' } }),
    ];
    const [{ lines }] = lineBlocks(order, view);
    expect(lines.map(({ groups }) => groups[0].items[0].name)).toEqual(names);
  });

  const unlocked = { total: 15, category: { type: 'unlock' }, offerId: 7 };
  it.each([
    ['cart', { categoryType: 'points', points: 40, quantity: 2 }, '80 points'],
    ['summary', { categoryType: 'points', usedPoints: 40, quantity: 2 }, '80 points'],
    ['cart', unlocked, '3 money'],
    ['cart', { ...unlocked, offerId: 8 }, '15 money'],
    ['summary', unlocked, '15 money'],
  ] as const)('cost in the %s, as %j, %j', (view, more, amount) => {
    const vouchers = [Data.toData(Offer, { id: 7 })];
    const { value, unit } = lineAmount(lineOf('cake', more), LINE_STYLES[view].store, vouchers);
    expect(`${value} ${unit}`).toBe(amount);
  });
});
