import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderMode } from '../../../model/order/order-mode';

type Mode = OrderMode | null | undefined;

/** The mode whose modifiers are offered. `viewed` is the mode of a menu that is only looked at. */
export function modifierMode(mode: Mode, viewed?: Mode): Mode {
  if (mode === 'view') return viewed || 'byod';
  return mode === 'preorder' ? 'byod' : mode;
}

/** An item that names no modes is offered in all of them. */
function isOfferedIn({ modes }: Item, mode: Mode): boolean {
  return !modes?.length || !mode || modes.includes(mode);
}

/** Cuts the item's modifier groups down to the mode, in place: hand it a dialog's own copy. */
export function narrowModifiers(item: Item, mode: Mode): void {
  const isOffered = (modifier: Item) => isOfferedIn(modifier, mode);
  for (const group of item.mgroups ?? []) {
    group.items = group.items.filter(isOffered);
    group.parentItems &&= group.parentItems.filter(isOffered);
  }
}

/** Whether a group of a set has anything to choose. Pre-ordering also offers what tables get. */
export function hasOfferedItem(group: ItemGroup, mode: Mode, viewed?: Mode): boolean {
  const modes = [modifierMode(mode, viewed), ...(mode === 'preorder' ? [mode] : [])];
  return group.items.some((item) => modes.some((wanted) => isOfferedIn(item, wanted)));
}
