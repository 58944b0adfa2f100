import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ModifierBuilder } from '../../../../model/builders/modifier-builder';
import { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { MethodPipe } from '../../../../util/caching/method-pipe';
import { DELAYS } from '../../../../util/delays';

/** Modifiers in sub-lists. Those without a key form one more list at the end. */
export interface ClassifiedItems {
  keyValArr: string[];
  classifyItemMap: Item[][];
}

/** The `max` by which a menu says that a group has no upper limit. */
const UNLIMITED = 99;

/** The rules by which a guest picks modifiers. The selection itself is kept by the dialog's builder. */
@Injectable({ providedIn: 'root' })
export class ModifierService {
  private readonly t = inject(TranslateService);

  /** Whether every modifier group of every item has reached its minimum. */
  @MethodPipe()
  isCompleted(items: Item[], mdBuilder: ModifierBuilder): boolean {
    return items.every((item) =>
      (item.mgroups ?? []).every(
        (mgroup) => !(mgroup.min > 0) || mdBuilder.getMGroupQTY(item, mgroup) >= mgroup.min,
      ),
    );
  }

  /** Units that the item includes anyway do not make a modifier chosen. */
  @MethodPipe()
  isSelected(mdBuilder: ModifierBuilder, item?: Item, mgroup?: ItemGroup, mitem?: Item): boolean {
    if (!item || !mgroup || !mitem) return false;
    return mdBuilder.getQuantity(item, mgroup, mitem) > (mitem.baseQty || 0);
  }

  minusClicked(mdBuilder: ModifierBuilder, item: Item, mgroup: ItemGroup, mitem: Item): void {
    if (mdBuilder.getQuantity(item, mgroup, mitem) > (mitem.min ?? Infinity)) {
      mdBuilder.minus(item, mgroup, mitem);
    }
  }

  /** The line that says how many different modifiers the group may hold. */
  @MethodPipe()
  getChoiceLimitRules(mgroup?: ItemGroup | null): string {
    const count = mgroup?.choiceLimit ?? 0;
    if (!boundsOf(mgroup) || !(count > 1)) return '';
    return this.t.instant('byod.services.modifier-service.select-choices', { count });
  }

  /** The line under a group's title that says how many to choose. */
  @MethodPipe(DELAYS.ruleLineMemoLifetime)
  getSelectRules(mgroup?: ItemGroup | null): string {
    const bounds = boundsOf(mgroup);
    const key = bounds && selectRuleKey(bounds.min, bounds.max);
    return key ? this.t.instant(key, { ...bounds, count: bounds.min }) : '';
  }

  @MethodPipe()
  isMGroupCompleted(mdBuilder: ModifierBuilder, item: Item, mgroup?: ItemGroup | null): boolean {
    if (!mgroup) return true;
    const { min, max, optional, skippable } = mgroup;
    const quantity = mdBuilder.getMGroupQTY(item, mgroup);
    return min <= quantity || quantity === max || (optional && skippable && !(min > 0));
  }

  /** A tap on a modifier. With `addOnly` it leaves one that is already there as it is. */
  itemClicked(
    mdBuilder: ModifierBuilder,
    item: Item,
    mgroup: ItemGroup,
    mitem: Item,
    addOnly = false,
  ): void {
    const quantity = mdBuilder.getQuantity(item, mgroup, mitem);
    const wasChosen = quantity > 0;
    if (wasChosen && addOnly) return;
    const isSingleChoice = mgroup.max === 1;

    if (mitem.baseQty > 0) {
      const hasRoom = quantity < (mitem.max ?? 0) && quantity < mgroup.max;
      if (hasRoom || isSingleChoice) mdBuilder.plus(item, mgroup, mitem);
    } else if (mgroup.repeat) {
      if (mdBuilder.canAdd(item, mgroup)) mdBuilder.plus(item, mgroup, mitem);
      else if (isSingleChoice) this.minusClicked(mdBuilder, item, mgroup, mitem);
    } else if (isSingleChoice) {
      mdBuilder.clearForItem(item, mgroup);
      if (!wasChosen) mdBuilder.setMod(item, mgroup, mitem, 1);
    } else if (mgroup.max > 1) {
      const isChosen = !wasChosen && mdBuilder.canAdd(item, mgroup);
      if (isChosen) mdBuilder.clearSameMGroup(item, mgroup, mitem);
      mdBuilder.setMod(item, mgroup, mitem, isChosen ? 1 : 0);
    }
  }

  /** Copies of the group's modifiers, with alternatives together: they share the member `mgroup`. */
  proccessClassifyData({ items }: ItemGroup): ClassifiedItems {
    const copies = items.filter(Boolean).map((mitem) => Object.assign(new Item(), mitem));
    const keyOf = (mitem: Item) => String(mitem.mgroup || '');
    const keyValArr = [...new Set(copies.map(keyOf))].filter(Boolean);
    const lists = [...keyValArr, ''].map((key) => copies.filter((mitem) => keyOf(mitem) === key));
    return { keyValArr, classifyItemMap: lists.filter((list) => list.length) };
  }
}

/** Menus may send the bounds as texts, or not at all. */
function boundsOf(mgroup?: ItemGroup | null): { min: number; max: number } | null {
  const [min, max] = [Number(mgroup?.min), Number(mgroup?.max)];
  return Number.isNaN(min) || Number.isNaN(max) ? null : { min, max };
}

function selectRuleKey(min: number, max: number): string | null {
  if (min === max) return min ? 'byod.services.modifier-service.select-items' : null;
  if (max === UNLIMITED) {
    return min
      ? 'byod.services.modifier-service.chooseUp'
      : 'byod.services.modifier-service.optional';
  }
  if (min === 0) return 'byod.services.modifier-service.chooseAtMost';
  return min < max ? 'byod.services.modifier-service.chooseTo' : null;
}
