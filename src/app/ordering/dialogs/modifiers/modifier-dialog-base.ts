import { Directive, inject } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { BasePage } from '../../../ui/base-page';
import type { ModifierBuilder } from '../../../model/builders/modifier-builder';
import { CartBase } from '../../../engine/cart/cart-base';
import { copyGroups } from '../../../engine/menu/copy-records';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { ModifierService } from '../../menu/rules/modifier.service';
import { modifierMode, narrowModifiers } from '../groups/offered-choices';

/** A modifier, its group, and the entry of the line that it is meant for. */
export interface ModifierTap {
  item: Item;
  group: ItemGroup;
  mItem: Item;
}

/** A tap as a panel reports it, or spelled out. */
export type TapArguments =
  [tap: ModifierTap] | [item: Item, group: ItemGroup, mItem: Item, addOnly?: boolean];

/** The base of whatever owns a modifier builder: applies taps to it, and knows what is missing. */
@Directive()
export abstract class ModifierDialogBase<Input = object> extends BasePage {
  readonly baseCartService = inject(CartBase);
  readonly modifierService = inject(ModifierService);
  orderContext = inject(OrderContext);

  readonly input = this.navParams.input as Partial<Input>;
  /** The entries of the line whose modifier groups are shown. */
  modifiableItems: Item[] = [];
  /** The chosen modifiers of all of them. */
  mods: Item[] = [];
  /** Absent without a line, as when a menu is only looked at. Taps change nothing then. */
  mdBuilder?: ModifierBuilder;

  isCompleted(): boolean {
    const { modifiableItems, mdBuilder } = this;
    return !mdBuilder || this.modifierService.isCompleted(modifiableItems, mdBuilder);
  }

  /** A group is never chosen as a whole. */
  isMGroupSelected(_item: Item, _group: ItemGroup): boolean {
    return false;
  }

  isGroupCompleted(item: Item, group: ItemGroup): boolean {
    if (!this.mdBuilder) return !(group.min > 0);
    return this.modifierService.isMGroupCompleted(this.mdBuilder, item, group);
  }

  /** The position of an incomplete group among those of its item; null when it is complete. */
  isGroupCompletedIndex(item: Item, group: ItemGroup): number | null | undefined {
    if (this.isGroupCompleted(item, group)) return null;
    const holder = this.modifiableItems.find(({ mgroups }) => mgroups?.includes(group));
    return holder?.mgroups?.indexOf(group);
  }

  itemClicked(...tap: TapArguments): void {
    const [item, group, mItem, addOnly] = spelledOut(tap);
    if (!this.mdBuilder || this.isSoldout(mItem)) return;
    this.modifierService.itemClicked(this.mdBuilder, item, group, mItem, addOnly);
    this.refreshMods();
  }

  minusClicked(...tap: TapArguments): void {
    const [item, group, mItem] = spelledOut(tap);
    if (!this.mdBuilder) return;
    this.modifierService.minusClicked(this.mdBuilder, item, group, mItem);
    this.refreshMods();
  }

  has(item: Item, group: ItemGroup, mItem: Item): boolean {
    return !!this.mdBuilder?.has(item, group, mItem);
  }

  canAdd(item: Item, group: ItemGroup, mItem: Item): boolean {
    return !!this.mdBuilder?.canAdd(item, group, mItem);
  }

  isSoldout(mItem: Item): boolean {
    return this.baseCartService.isSoldout(mItem);
  }

  protected refreshMods(): void {
    this.mods = this.modifierService.setModSelected(this.mdBuilder);
  }

  /** The positions of the first entry that lacks a choice, and of the group that lacks it. */
  protected firstIncomplete(): { itemIndex: number; groupIndex: number } | undefined {
    return this.modifiableItems
      .map((item, itemIndex) => ({
        itemIndex,
        groupIndex: item.mgroups?.findIndex((group) => !this.isGroupCompleted(item, group)) ?? -1,
      }))
      .find(({ groupIndex }) => groupIndex >= 0);
  }

  /** Gives a found entry groups of its own, cut down to the ordering mode. The menu's stay whole. */
  protected withOfferedModifiers(entry: Item): Item {
    entry.mgroups = copyGroups(entry.mgroups ?? []);
    narrowModifiers(entry, modifierMode(this.orderContext.mode, this.navParams.get('m')));
    return entry;
  }
}

function spelledOut(tap: TapArguments): [Item, ItemGroup, Item, boolean?] {
  return tap.length === 1 ? [tap[0].item, tap[0].group, tap[0].mItem] : tap;
}
