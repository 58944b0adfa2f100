/* Whether the choices of a group, or of a whole set, can still be made. */
import type { Id } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { Store } from '../../../model/store/store';

/** One way of asking. Its memos hold neither time nor mode, and are emptied when those change. */
export interface Completion {
  store: Store;
  category: Category | null | undefined;
  canChoose(group: ItemGroup, item: Item): boolean;
  groupMemo: Map<string, boolean>;
  setMemo: Map<string, boolean>;
}

const keyOf = (record?: { id?: Id; backendId?: Id } | null) => record?.backendId || record?.id;

export function setKey(category: Category | null | undefined, item: Item): string {
  return `${category?.id}-${item.id}`;
}

export function canCompleteGroup(ask: Completion, group: ItemGroup, isModifier: boolean): boolean {
  if (isModifier && group.min === 0) return true;
  const key = `${keyOf(ask.store)}-${keyOf(ask.category)}-${keyOf(group)}-${isModifier}`;
  const known = ask.groupMemo.get(key);
  if (known !== undefined) return known;

  // Ends the walk should a modifier name its own group among its modifiers.
  ask.groupMemo.set(key, true);
  const choices = group.items.filter(
    (item) =>
      (item.mgroups ?? []).every((modifiers) => canCompleteGroup(ask, modifiers, true)) &&
      ask.canChoose(group, item),
  );
  const enough = choices.length >= (group.repeat ? Math.min(group.min, 1) : group.min);
  ask.groupMemo.set(key, enough);
  return enough;
}

/** A set with steps of its own does not take those of its category. */
export function canCompleteSet(ask: Completion, item: Item): boolean {
  const key = setKey(ask.category, item);
  const known = ask.setMemo.get(key);
  if (known !== undefined) return known;

  const own = item.groups ?? [];
  const inherited = own.some((group) => !group.modifier) ? [] : (ask.category?.groups ?? []);
  const complete = [...inherited, ...own].every((group) => canCompleteGroup(ask, group, false));
  ask.setMemo.set(key, complete);
  return complete;
}
