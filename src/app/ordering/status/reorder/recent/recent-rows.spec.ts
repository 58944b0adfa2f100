/*
 * Runs one line of noodles with two modifiers through recentRows in several styles, and compares
 * each row as a short string. What follows the bar stands in the right-hand column.
 */
import { recentRows, type RowStyle } from './recent-rows';

const modifiers = [
  { name: 'Egg', quantity: 3, price: 5 },
  { name: 'Hidden', quantity: 1, marker: 'invisible' },
];
const noodles = { name: 'Noodles', quantity: 1, price: 48, mgroups: [{ items: modifiers }] };
const line = { quantity: 2, total: 63, groups: [{ items: [noodles] }] };

// prettier-ignore
it.each<[Partial<RowStyle>, string[]]>([
  [{}, ['Noodles', 'Egg x3 | $5', 'Hidden']],
  [{ atTable: true }, ['Noodles | $63', 'Egg x3 | $5', 'Hidden']],
  [{ atTable: true, hidesPrices: true }, ['Noodles', 'Egg x3', 'Hidden']],
  [{ memberArea: true, atTable: true }, ['Noodles x2', 'Egg x3', '']],
  [{ memberArea: true, screen: 'desktop' }, ['Noodles | x2', 'Egg | x3', '']],
  [{ memberArea: true, screen: 'desktop', atTable: true }, ['Noodles | $63', 'Egg', '']],
])('two noodles with eggs, in the style %j', (style, expected) => {
  // Each case names only what differs from this style.
  const plain: RowStyle = { memberArea: false, screen: 'mobile', atTable: false, hidesPrices: false };
  // A row without name and figures becomes an empty string, which shows that the invisible
  // modifier keeps its row in the member area.
  const rows = recentRows(line, { ...plain, ...style }).map(({ item, showsName, quantity, end }) =>
    [
      showsName && item.name,
      quantity && `x${quantity}`,
      end && (end.quantity ? `| x${end.quantity}` : `| $${end.price}`),
    ].filter(Boolean).join(' '),
  );
  expect(rows).toEqual(expected);
});
