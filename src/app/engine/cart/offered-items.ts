import { inject } from '@angular/core';
import { OrderItemBuilder } from '../../model/builders/order-item-builder';
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { OrderItem } from '../../model/order/order-item';
import type { Store } from '../../model/store/store';
import { cloneDeep } from '../../util/clone-deep';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';
import { choicesOf, hasRequiredModifiers, offersModifiers } from './group-choices';

/**
 * The item that a dialog configures and what its groups offer now, with the builders that collect
 * the guest's choices from them. Each dialog makes its own, within an injection context.
 */
export class OfferedItems {
  private readonly menuManager = inject(MenuManager);
  private readonly orderManager = inject(OrderManager);

  /** The item and every available item of its groups and modifier groups, by id. */
  itemMap: Record<Id, Item> = {};

  createOrderItemBuilderByMainItem(
    store: Store,
    category: Category,
    group: ItemGroup,
    item: Item,
  ): OrderItemBuilder {
    const builder = new OrderItemBuilder(store);
    builder.setOriginGroups(group, item);
    builder.setCategory(category);
    builder.setItem(group, item, 0);
    builder.build();
    return builder;
  }

  /** A builder that holds the choices of a line, for editing it. */
  createOrderItemBuilderByOrderItem(store: Store, oi: OrderItem): OrderItemBuilder {
    const builder = new OrderItemBuilder(store);
    // A copy, because `flatten` narrows the groups to what is available.
    const { item, groups, category, itemIg } = cloneDeep(builder.findOrigins(oi));
    if (item && category) {
      if (item.pgroupId && item.pgroup) {
        item.groups.push(item.pgroup);
        item.groupIds.push(item.pgroupId);
      }
      // The steps of such a set are the other groups of its category.
      if (!item.groups.length && itemIg) item.groups = groups.filter(({ id }) => id !== itemIg.id);
      this.flatten(category, item, store);
      builder.setOriginGroups(groups[0], item);
    }
    if (category) builder.setCategory(category);
    builder.transferAllItems(oi, item?.groups ?? []);
    builder.build();
    return builder;
  }

  /** Refills `itemMap`. Narrows the groups to their available items in place: hand it copies. */
  flatten(category: Category, item: Item, store: Store): void {
    const orders = this.orderManager;
    this.itemMap = { [item.id]: item };
    for (const group of [...(item.groups ?? []), ...(item.mgroups ?? [])]) {
      group.items = this.menuManager.getAvailableItems(
        store,
        category,
        group,
        orders.isTakeout(),
        undefined,
        orders.mode,
      );
      // Also when a parent gave way to its one variation, which leaves the length as it was.
      group.parentItems &&= group.items;
      for (const choice of choicesOf(group)) this.itemMap[choice.id] = choice;
    }
  }

  /** Whether every item chosen in the group has its required modifiers. */
  isRequiredModifierSelect({ orderItem }: OrderItemBuilder, group: ItemGroup): boolean {
    if (!orderItem?.groups.length) return false;
    const chosen = orderItem.groups.findLast(({ id }) => id === group.id)?.items ?? [];
    return (
      !offersModifiers(this.menuItemsOf(chosen), true) ||
      chosen.every((item) => hasRequiredModifiers(item, this.itemMap[item.id]))
    );
  }

  /** Whether an item chosen in the group has modifiers. */
  isCurrentGroupHasModifier(builder: OrderItemBuilder, group: ItemGroup): boolean {
    return offersModifiers(this.menuItemsOf(builder.getGroupById(group.id)?.items ?? []), false);
  }

  /** The items in a builder hold only the modifiers that were chosen. */
  private menuItemsOf(chosen: readonly Item[]): Item[] {
    return chosen.flatMap(({ id }) => this.itemMap[id] ?? []);
  }
}
