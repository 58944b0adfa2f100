import { ChangeDetectorRef, Directive, EventEmitter, inject, Input, Output } from '@angular/core';
import { linesOf } from '../../../engine/cart/order-lines';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import type { LayoutService } from '../../../engine/loading/layout.service';
import { ExclusiveItemService } from '../../../engine/menu/exclusive-item.service';
import type { ItemSelection } from '../../../engine/selection/item-dialog-input';
import { isLineOf } from '../../../engine/selection/variations';
import { sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { ThemeComponentService } from '../../../shared/theme/theme-component.service';
import { OrderPageBase } from '../../base/order-page-base';
import { ItemGate } from './item-gate';

const ROW_HEIGHT = 180;
const PHONE_ROW_HEIGHTS: Partial<Record<string, number>> = { grid: 280, grid3: 210, list: 140 };
export const TITLE_HEIGHT = 40;

/** What all grids of item cards share: their rows and columns, each card's state, and its taps. */
@Directive({
  host: {
    '[style.--columns]': 'itemsPerRow',
    '[style.--row-height.px]': 'rowHeight',
    '[style.--gutter]': 'gap',
  },
})
export abstract class ItemTilesBase extends OrderPageBase {
  readonly favoriteItemService = inject(FavoriteItemService);
  readonly exclusiveItemService = inject(ExclusiveItemService);
  readonly themeService = inject(ThemeComponentService);
  protected readonly cd = inject(ChangeDetectorRef);
  private readonly gate = new ItemGate();

  @Input() displayType: LayoutService['gridType'] = 'MULTI_CAT';
  @Output() readonly selected = new EventEmitter<ItemSelection>();

  /** The screen class that the rows were last measured for. */
  platform?: 'kiosk' | 'desktop' | 'mobile';
  itemsPerRow = 1;
  rowHeight = ROW_HEIGHT;
  /** The height of a title bar; a kiosk has none. */
  headerHeight?: number;
  gap = '0px';

  private lastThemeQuestion?: Promise<number>;

  /** Only the scrolling list of phones and tablets follows the menu's item layout. */
  protected get tileLayout(): string {
    return this.displayType === 'MULTI_CAT' ? this.layoutService.itemLayout : 'list';
  }

  /** Sets columns and row height for the screen. Answers whether the screen class has changed. */
  initDimension(): boolean {
    const before = this.platform;
    const { itemLayout, gridColumns } = this.layoutService;
    if (this.platformService.isKiosk()) this.platform = 'kiosk';
    else this.platform = window.innerWidth >= 600 ? 'desktop' : 'mobile';

    this.itemsPerRow = this.platform === 'desktop' ? 2 : gridColumns || 1;
    this.headerHeight = this.platform === 'kiosk' ? undefined : TITLE_HEIGHT;
    this.rowHeight = (this.platform === 'mobile' && PHONE_ROW_HEIGHTS[itemLayout]) || ROW_HEIGHT;
    void this.askThemeForRowHeight(`${this.platform}.item-grid.${itemLayout}.rowHeight`);
    return this.platform !== before;
  }

  isVariationsAllSoldout(item: Item | undefined, category: Category): boolean {
    return this.cartService.isVariationsAllSoldout(item, category);
  }

  isVariationsPreparing(item: Item | undefined, category: Category): boolean {
    return this.cartService.isVariationsPreparing(item, category);
  }

  getItemQuantity(item: Item): number {
    return this.orderManager.getQuantity(item) ?? 0;
  }

  /** Whether the item, or one of its variations, went into the order from this category. */
  checkSelected(category: Category, item: Item): boolean {
    const lines = linesOf(this.orderManager.order);
    return lines.some((line) => line.categoryId === category.id && isLineOf(line, item));
  }

  isFavorite(item: Item): boolean {
    return this.favoriteItemService.favoriteItems.some((id) => sameId(id, item.id));
  }

  /** Passes a tap on as a selection, unless the item cannot be had, or not by this guest. */
  itemClicked(
    category: Category,
    itemgroup: ItemGroup,
    item: Item,
    type: 'add' | 'remove',
    isRecommend = false,
  ): void {
    if (type === 'add' && this.isVariationsAllSoldout(item, category)) return;
    if (this.isVariationsPreparing(item, category) || this.gate.turnsAwayNonMember(item)) return;
    const select = () => this.selected.emit({ category, itemgroup, item, type, isRecommend });
    if (type === 'add') void this.gate.admit(category, item, select);
    else select();
  }

  favoriteItemClicked(item: Item): Promise<void> {
    return this.isFavorite(item)
      ? this.favoriteItemService.deleteBookmarkItem(item.id)
      : this.favoriteItemService.setBookmarkItem(item.id);
  }

  /** The same for a tap on a heart: the member is told when it has not worked. */
  protected toggleFavorite(item: Item): void {
    this.favoriteItemClicked(item).catch((error: unknown) => this.dialogService.showError(error));
  }

  /** Runs when the theme has answered. */
  protected onRowHeight(): void {
    this.cd.markForCheck();
  }

  private async askThemeForRowHeight(path: string): Promise<void> {
    const question = this.themeService.getThemeConstant(path, this.rowHeight);
    this.lastThemeQuestion = question;
    const rowHeight = await question;
    if (question !== this.lastThemeQuestion) return;
    this.rowHeight = rowHeight;
    this.onRowHeight();
  }
}
