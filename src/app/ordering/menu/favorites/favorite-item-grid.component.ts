/*
 * Draws a tile for each place where a bookmarked item stands on the current menu, and handles taps
 * on the tile and on its bookmark. The list is worked out once at the start and again after a
 * failed removal; it does not follow later menu changes by itself. A tap on an item goes to the
 * inherited selection flow when there is an order. Otherwise the item is left with the deep link
 * service and the guest is sent to the store's menu.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ItemCardComponent } from '../grid/card/item-card.component';
import { ItemTilesBase } from '../grid/item-tiles-base';

/** The tiles of the member's bookmarked items that are on the menu now. */
@Component({
  selector: 'app-favorite-item-grid',
  imports: [IconComponent, ItemCardComponent, TranslatePipe],
  templateUrl: './favorite-item-grid.component.html',
  styleUrl: './favorite-item-grid.component.scss',
  host: { '(window:resize)': 'initDimension()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FavoriteItemGridComponent extends ItemTilesBase implements OnInit {
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly ordering = inject(OrderNowService);

  /** One entry for each place where a favourite stands on the menu. */
  items: { item: Item; category: Category }[] = [];

  ngOnInit(): void {
    this.initDimension();
    this.getBookmarkItems();
  }

  /**
   * Goes through the favourites in their own order, then through the categories and groups. Two
   * favourites in a group that two categories share give four entries. A group contributes at most
   * one entry per favourite, and a favourite that is not on the menu contributes none.
   */
  getBookmarkItems(): void {
    const categories = this.orderContext.availableCategories ?? [];
    this.items = this.favoriteItemService.favoriteItems.flatMap((id) =>
      categories.flatMap((category) =>
        category.groups
          .flatMap((group) => group.parentItems?.find((item) => sameId(item.id, id)) ?? [])
          .map((item) => ({ item, category })),
      ),
    );
  }

  /** Takes the bookmark back. Its tiles go at once, and return if the back end refuses. */
  async favoriteItemClick(item: Item): Promise<void> {
    // Compares by item id, so the tiles in all categories go together.
    this.items = this.items.filter((entry) => entry.item.id !== item.id);
    try {
      await this.favoriteItemClicked(item);
    } catch (error) {
      // Builds the list anew from the service, so it shows whatever bookmarks are held there by
      // now instead of an older copy.
      this.getBookmarkItems();
      this.dialogService.showError(error);
    }
  }

  /** Without an order yet, the tap opens the store's menu and is carried out there. */
  itemClick(
    category: Category,
    group: ItemGroup,
    item: Item,
    type: 'add' | 'remove',
    isRecommend = false,
  ): void {
    if (this.orderManager.order) return this.itemClicked(category, group, item, type, isRecommend);

    const { mode, key, spot } = this.route.snapshot.queryParams;
    // Stored before the navigation starts, so that the item is waiting when the menu opens. Just
    // the id travels, and the back end's id is preferred where the item has one.
    this.deepLinkService.addPendingItem(item.backendId ?? item.id, false, true);
    // Key and spot are passed on from the current address. An absent or empty mode gives way to
    // the context's default.
    this.ordering.orderNowHandle({
      storeMode: true,
      mode: mode || this.context.defaultStoreMode,
      brandId: this.context.brandId,
      key,
      spot,
      ignoreMenuFirstFlow: this.isOrderModeSelectionOnItemClick(),
    });
  }

  isOrderModeSelectionOnItemClick(): boolean {
    return this.context.brand?.orderModeSelection === 'onItemClick';
  }
}
