import { Directive, inject } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { copyGroups } from '../../../engine/menu/copy-records';
import type { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { BasePage } from '../../../ui/base-page';
import { modifierMode, narrowModifiers } from '../groups/offered-choices';
import { ModifierService } from './rules/modifier.service';

/** A modifier, its group, and the entry of the line that it is meant for. */
export interface ModifierTap {
  item: Item;
  group: ItemGroup;
  mItem: Item;
}

/** The base of whatever owns a modifier builder: applies taps to it, and knows what is missing. */
@Directive()
export abstract class ModifierDialogBase<Input = object> extends BasePage {
  protected readonly modifierService = inject(ModifierService);
  orderContext = inject(OrderContext);

  readonly input = this.navParams.input as Partial<Input>;
  /** The entries of the line whose modifier groups are shown. */
  modifiableItems: Item[] = [];
  /** Absent without a line, as when a menu is only looked at. Taps change nothing then. */
  mdBuilder?: ModifierBuilder;

  isCompleted(): boolean {
    const { modifiableItems, mdBuilder } = this;
    return !mdBuilder || this.modifierService.isCompleted(modifiableItems, mdBuilder);
  }

  isGroupCompleted(item: Item, group: ItemGroup): boolean {
    if (!this.mdBuilder) return !(group.min > 0);
    return this.modifierService.isMGroupCompleted(this.mdBuilder, item, group);
  }

  /** The lists have judged the tap. With `addOnly`, a modifier that is there already stays as it is. */
  itemClicked({ item, group, mItem }: ModifierTap, addOnly = false): void {
    if (!this.mdBuilder) return;
    this.modifierService.itemClicked(this.mdBuilder, item, group, mItem, addOnly);
  }

  minusClicked({ item, group, mItem }: ModifierTap): void {
    if (!this.mdBuilder) return;
    this.modifierService.minusClicked(this.mdBuilder, item, group, mItem);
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
