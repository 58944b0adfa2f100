import { inject, Injectable } from '@angular/core';
import type { ActivatedRoute } from '@angular/router';
import { MemberContext } from '../../../core/context/member/member-context';
import type { Offer } from '../../../model/order/offer';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { NavParams } from '../../../platform/navigation/nav-params';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { CrmStoreService } from '../../../shared/member/services/crm-store.service';
import { takeParams } from '../../../ui/page-parts/route-facts';
import { globalContext } from '../../../util/tessaly';
import { CouponActions } from '../common/coupon-actions';
import type { OfferRecord } from '../common/records';

/** Takes a coupon from its card into an order. */
@Injectable({ providedIn: 'root' })
export class CouponOrder {
  private readonly context = inject(MemberContext);
  private readonly actions = inject(CouponActions);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly storeService = inject(CrmStoreService);
  private readonly routingService = inject(RoutingService);
  private readonly ordering = inject(OrderNowService);
  private readonly crmRoutingService = inject(CrmRoutingService);

  /** The page may have been opened for a store, a mode or a table. */
  start(offer: OfferRecord, route: ActivatedRoute): void {
    if (!this.actions.attach(offer)) return;
    const { storeService } = this;
    if (storeService.isSingleStoreMode()) {
      storeService.openByod(storeService.mode, storeService.spot, storeService.spotKey);
    } else if (this.isMenuFirstFlow() && globalContext().defaultStoreId) {
      this.deepLinkService.addPendingCrmOffer(offer as Offer, false);
      this.openMenu(offer, route);
    } else {
      this.crmRoutingService.goOrderNow();
    }
  }

  private isMenuFirstFlow(): boolean {
    return this.context.config?.data?.menuBeforeMode ?? true;
  }

  private openMenu({ id }: OfferRecord, route: ActivatedRoute): void {
    const navParams = new NavParams();
    takeParams(navParams, route, this.routingService.getAuxInput());
    const [key, spot, storeId] = ['key', 'spot', 'storeId'].map((name) => navParams.get(name));
    this.ordering.orderNowHandle({
      brandId: this.context.brandId,
      mode: navParams.get('mode'),
      key,
      spot,
      storeId,
      isStoreHome: !!storeId,
      sdkDeeplinkParams: { addOfferId: String(id ?? '') },
    });
  }
}
