import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { PlatformService } from '../../core/shell/platform.service';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import { isAtTable } from '../../model/order/order-mode';

const COLUMNS: Partial<Record<string, number>> = { grid: 2, grid3: 3 };
/** Category layouts in which the guest picks a category before seeing any item. */
const CATEGORY_FIRST = ['grid', 'grid3', 'list'];

/** How the menu page lays out categories and items, on this device and for this menu. */
@Injectable({ providedIn: 'root' })
export class LayoutService {
  private readonly orderContext = inject(OrderContext);
  private readonly platform = inject(PlatformService);

  layout: 'default' | 'sticky' = 'default';
  gridType: 'MULTI_CAT' | 'MULTI_CAT_FLAT' | 'SINGLE_CAT' = 'MULTI_CAT';
  /** "none", "sideMenu", "grid", "grid3" or "list". */
  catLayout = 'none';
  /** "list", "grid" or "grid3". */
  itemLayout = 'list';
  subLayout: 'order-default' | 'order-sidecat' = 'order-default';
  /** "single-page" or "multi-steps". */
  setLayout = 'single-page';
  catMode = this.orderContext.isAtTable;
  gridColumns?: number;

  /** Works the layout out anew, for one category if given. Without a menu nothing changes. */
  pickLayout(category?: Pick<Category, 'layout'> | null): void {
    const { menu, mode } = this.orderContext;
    if (!menu) return;
    const atTable = isAtTable(mode);
    const itemLayout = atTable ? 'grid' : menu.settings?.itemLayout;

    this.pickForDevice();
    this.catLayout = menu.settings?.catLayout || 'none';
    this.itemLayout = (category ? category.layout : itemLayout) || 'list';
    this.setLayout = menu.settings?.setLayout || 'single-page';
    this.subLayout = this.catLayout === 'sideMenu' ? 'order-sidecat' : 'order-default';
    this.catMode = atTable || CATEGORY_FIRST.includes(this.catLayout);
    this.gridColumns = COLUMNS[this.itemLayout] ?? 1;
  }

  /** How a set is put together: as the item says, else as the menu does. */
  getSetLayout(item?: Pick<Item, 'setLayout'> | null): string {
    return item?.setLayout || this.setLayout;
  }

  private pickForDevice(): void {
    const kiosk = this.platform.isKiosk();
    const wide = !kiosk && !this.platform.isMobile() && !this.platform.isTablet();
    this.layout = wide ? 'sticky' : 'default';
    if (kiosk) this.gridType = 'SINGLE_CAT';
    else this.gridType = wide ? 'MULTI_CAT_FLAT' : 'MULTI_CAT';
  }
}
