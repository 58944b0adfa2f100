import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { CartBase } from '../../../engine/cart/cart-base';
import { shallowCopy } from '../../../engine/menu/copy-records';
import { InventoryManager } from '../../../engine/menu/inventory-manager';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { NavParams } from '../../../platform/navigation/nav-params';
import { hasOfferedItem } from '../groups/offered-choices';
import { ItemDialogState } from '../kit/item-dialog-state';

/** Whether a variation can be had, with the groups that get a step. */
@Injectable()
export class VariationStock {
  private readonly state = inject(ItemDialogState);
  private readonly baseCartService = inject(CartBase);
  private readonly inventoryManager = inject(InventoryManager);
  private readonly navParams = Object.assign(new NavParams(), { route: inject(ActivatedRoute) });

  /** Whether the group of a set gets a step: it has something to offer in the ordering mode. */
  isOffered(group: ItemGroup): boolean {
    return hasOfferedItem(group, this.baseCartService.orderManager.mode, this.navParams.get('m'));
  }

  /** Out of stock, or a set that cannot be completed. */
  isSoldout(item: Item): boolean {
    return this.inventoryManager.isSoldout(item) || !this.canComplete(item);
  }

  private canComplete(item: Item): boolean {
    const { category, store } = this.state;
    const groups = item.groups.filter((group) => this.isOffered(group));
    const offered = Object.assign(shallowCopy(item), { groups });
    return !!store && this.baseCartService.canComplete(store, category, offered);
  }
}
