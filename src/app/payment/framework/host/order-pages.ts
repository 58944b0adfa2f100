import { inject, Injectable } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { CateringService } from '../../../engine/menu/catering.service';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Id } from '../../../model/id';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { CustomRouteReuseStrategy } from '../../../platform/navigation/pages/custom-route-reuse-strategy';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { wasCart } from '../base/payment-scope';
import type { PostedOrderResponse } from '../methods/payment-records';
import { detailAddress, type GuestPlace, pendingAddress, type QueryRule } from './detail-address';

/**
 * What the pending page's history entry remembers of the payment. A phone that has shown the
 * banking app may load the page anew, and then nothing else is left.
 */
export interface KeptPayment {
  answer?: PostedOrderResponse | null;
  /** The saved cart has become this order. */
  endsCart?: boolean;
  /** When the guest was first told how to pay. */
  since?: number;
}

/** The way from a posted order to the pages that show it. */
@Injectable({ providedIn: 'root' })
export class OrderPages {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderManager = inject(OrderManager);
  private readonly cateringService = inject(CateringService);
  private readonly routingService = inject(RoutingService);
  private readonly keptPages = inject(CustomRouteReuseStrategy);

  /** The cart has become this order: ends it, with all that was chosen for it. */
  endCart(order: PlacedOrder): void {
    const { deliveryAddress } = this.directoryContext.tempState;
    if (this.orderContext.mode === 'delivery' && deliveryAddress) order.address = deliveryAddress;
    this.orderManager.clear();
    this.forgetMenu(order);
    if (order.type === 'catering') {
      this.cateringService.resetCatering();
      this.directoryContext.clear();
    }
  }

  /** The menu page that was kept for Back still shows the lines of this order. */
  forgetMenu({ storeId, type }: PlacedOrder): void {
    this.keptPages.clear(`order/store/${storeId}/mode/${type}`);
  }

  /** Opens the order that one of the next pages has seen paid, and ends the cart if it was that. */
  finish(answer: PostedOrderResponse, order = answer.data, endsCart = wasCart(answer)): void {
    if (endsCart) this.endCart(order);
    this.goDetail(order);
  }

  /** Opens the detail page, which shows this record until it has fetched its own. */
  goDetail(order: PlacedOrder, rule: QueryRule = 'keep'): void {
    this.orderContext.completedOrder = order;
    this.routingService.navigate(...detailAddress(order, this.place, rule));
  }

  /** The cart stays: that page ends it when the order is paid. */
  goDetailWithCart(order: PlacedOrder): void {
    this.forgetMenu(order);
    this.goDetail({ uuid: this.orderManager.order?.uuid, ...order });
  }

  /** The same from the start of the history, to which a provider's frames may have added. */
  goDetailFromRoot(order: PlacedOrder): void {
    this.orderContext.completedOrder = order;
    this.routingService.navigateBackRootAndForward(...detailAddress(order, this.place, 'fresh'));
  }

  /** The cart stays: that page ends it when the order is paid. */
  goPendingOrderPage(order: PlacedOrder, state: object = {}, replaceUrl = true): void {
    this.forgetMenu(order);
    const answer = this.orderContext.responsePostedOrderJson;
    const endsCart = !!answer && wasCart(answer) && this.orderManager.isFromCart;
    const kept: KeptPayment = { answer, endsCart, since: Date.now() };
    const shown = { ...state, ...kept };
    this.routingService.navigate(...pendingAddress(order, this.place, shown, replaceUrl));
  }

  /** The card issuer's page. `order` is what is being paid, if that is not the cart. */
  goSecureVerify(html: string, order?: Pick<PlacedOrder, 'storeId'> | null): void {
    this.orderContext.threeSecureVerifyBody = html;
    this.routingService.navigate(`/order/store/${order?.storeId ?? this.storeId}/secure-verify`);
  }

  private get place(): GuestPlace {
    const { court, courtId } = this.context;
    const groupId = this.routingService.getQuery('groupId');
    return { courtId: court && courtId, groupId, storeId: this.storeId };
  }

  /** A fee or a top-up has no store, but these addresses name one. */
  private get storeId(): Id {
    return this.orderContext.store?.id ?? this.context.defaultStoreId ?? 0;
  }
}
