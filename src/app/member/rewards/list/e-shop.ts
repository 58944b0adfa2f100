import { inject, Injectable } from '@angular/core';
import { finalize } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import type { ItemGroup } from '../../../model/menu/item-group';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import type { ShopItem } from '../common/records';

/** The brand's virtual store, whose items stand among the rewards. A page provides one of its own. */
@Injectable()
export class EShop {
  private readonly context = inject(MainContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly routingService = inject(RoutingService);

  readonly isShown = inject(SettingManager).get('enableDititalFeature');
  itemGroups: ItemGroup[] = [];
  menuLoading = false;

  /** Not every brand has one. Without its menu the rewards still show. */
  load(): void {
    const { storeId, mode } = this.digitalCouponService;
    if (!storeId) return;
    this.menuLoading = true;
    this.orderContextManager
      .getMenuWithoutChangeAnyContext(storeId, mode)
      .pipe(finalize(() => (this.menuLoading = false)))
      .subscribe({
        next: ({ menu }) => (this.itemGroups = (this.isShown && menu?.groups) || []),
        error: () => undefined,
      });
  }

  /** Opens the store, which then offers the item. */
  clickedItem({ id, backendId }: ShopItem): void {
    const { brandId } = this;
    const { digitalCouponService, routingService } = this;
    const url = digitalCouponService.getStoreSDKUrl(routingService, brandId, id);
    if (routingService.canOpenSdkBrowser({ url })) return;
    this.deepLinkService.addPendingItem(backendId || id, false);
    digitalCouponService.goToVirtualStore(routingService, brandId);
  }

  goOrderStore(): void {
    this.digitalCouponService.goToVirtualStore(this.routingService, this.brandId);
  }

  private get brandId() {
    return this.context.brandId ?? '';
  }
}
