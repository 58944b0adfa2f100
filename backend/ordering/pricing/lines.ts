import { Refusal } from '../../area.ts';
import type { Item, Menu } from '../../records.ts';
import { amountIn, sumOf } from '../money.ts';
import type { Line, LineGroup, LineItem, PricedLine } from '../records.ts';

/** The full form of a line counts the units that a dish includes; the clean form has left them out. */
export type Form = 'full' | 'clean';

/** The items of a line, each followed by its modifiers. */
export function itemsOf({ groups }: { groups?: LineGroup[] | null }): LineItem[] {
  return (groups ?? [])
    .flatMap(({ items }) => items)
    .flatMap((item) => [item, ...itemsOf({ groups: item.mgroups })]);
}

/** The item's entry in the menu, from the group that it was chosen in if it stands in several. */
export function listing(menu: Menu, { id, name }: LineItem, groupId?: unknown): Item {
  const among = (groups: Menu['groups']) =>
    groups.flatMap(({ items }) => items).find((item) => item.id === id);
  const listed = among(menu.groups.filter((group) => group.id === groupId)) ?? among(menu.groups);
  if (listed) return listed;
  throw new Refusal(409, 'ITEM_UNAVAILABLE', `${String(name ?? id)} is no longer on the menu.`);
}

export function priceLine(sent: Line, menu: Menu, form: Form): PricedLine {
  const line = { ...sent, groups: withMenuPrices(sent.groups, menu) };
  const items = itemsOf(line);
  const charged = ({ quantity, baseQty = 0 }: LineItem) =>
    amountIn(form === 'full' ? quantity - baseQty : quantity);
  const points = (item: LineItem) => amountIn(listing(menu, item)['points']);
  return {
    ...line,
    total: sumOf(items, (item) => (item.price ?? 0) * charged(item)),
    ...(line.categoryType === 'points' && { usedPoints: sumOf(items, points) }),
  };
}

function withMenuPrices(groups: LineGroup[], menu: Menu): LineGroup[] {
  return groups.map((group) => ({
    ...group,
    items: group.items.map((item) => ({
      ...item,
      price: believedPrice(item, listing(menu, item, group['id'])),
      mgroups: item.mgroups && withMenuPrices(item.mgroups, menu),
    })),
  }));
}

/** An item has a price for each level of members and modes; the application chooses among them. */
function believedPrice({ price }: LineItem, listed: Item): number {
  const isListed = Object.keys(listed).some(
    (key) => /^price\d$/.test(key) && listed[key] === price,
  );
  return isListed && price !== undefined ? price : listed.price;
}
