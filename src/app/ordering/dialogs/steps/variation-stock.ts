import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { CartBase } from '../../../engine/cart/cart-base';
import { shallowCopy } from '../../../engine/menu/copy-records';
import { InventoryManager } from '../../../engine/menu/inventory-manager';
import { InventoryService } from '../../../engine/menu/inventory.service';
import type { Id } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { NavParams } from '../../../platform/navigation/nav-params';
import { hasOfferedItem } from '../groups/offered-choices';
import { ItemDialogState } from '../kit/item-dialog-state';

/** Whether a variation can be had now. Every redraw asks, so answers are kept until the stock changes. */
@Injectable()
export class VariationStock {
  private readonly state = inject(ItemDialogState);
  private readonly baseCartService = inject(CartBase);
  private readonly inventoryManager = inject(InventoryManager);
  private readonly navParams = Object.assign(new NavParams(), { route: inject(ActivatedRoute) });
  private readonly answers = new Map<Id, boolean>();

  constructor() {
    inject(InventoryService)
      .invChange$.pipe(takeUntilDestroyed())
      .subscribe(() => this.answers.clear());
  }

  /** Whether the group of a set gets a step: it has something to offer in the ordering mode. */
  isOffered(group: ItemGroup): boolean {
    return hasOfferedItem(group, this.baseCartService.orderManager.mode, this.navParams.get('m'));
  }

  /** Out of stock, or a set that cannot be completed. */
  isSoldout(item: Item): boolean {
    const known = this.answers.get(item.id);
    if (known !== undefined) return known;
    const answer = this.inventoryManager.isSoldout(item) || !this.canComplete(item);
    this.answers.set(item.id, answer);
    return answer;
  }

  private canComplete(item: Item): boolean {
    const { category, store } = this.state;
    const groups = item.groups.filter((group) => this.isOffered(group));
    const offered = Object.assign(shallowCopy(item), { groups });
    return !!store && this.baseCartService.canComplete(store, category, offered);
  }
}
