import { inject, Injectable } from '@angular/core';
import { filter, type Observable, take } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { topUpStart } from '../../../platform/navigation/top-up-start';

/**
 * Money for the e-wallet is no meal, and its order no page to stay on. As soon as it is paid, the
 * e-wallet says so, and leads back to where the guest began.
 */
@Injectable()
export class PaidTopUp {
  private readonly orderContext = inject(OrderContext);
  private readonly routeGuard = inject(RouteGuardService);
  private readonly routingService = inject(RoutingService);

  /** `start` is what the provider's way back says of it. Whoever looks up an old one stays. */
  follow(changes: Observable<PlacedOrder>, start?: string): void {
    changes
      .pipe(
        filter(({ type, paid, id }) => {
          const isNew = !!start || !!this.orderContext.getCompletedOrder(id);
          return type === 'ecredit' && !!paid && isNew;
        }),
        take(1),
      )
      .subscribe((order) => this.goOn(order, start ?? topUpStart(order.extra?.sourceUrl)));
  }

  private goOn(order: PlacedOrder, start: string): void {
    this.orderContext.completedOrder = null;
    const wallet = `/crm/brand/${order.brandId}/ewallet`;
    // As after a reload of the checkout, the cart waits on the page before it.
    const next = (start === 'cart' && this.routeGuard.getCheckPoint()) || `${wallet}/details`;
    this.routingService.navigate(`${wallet}/top-up-status`, {
      queryParamsHandling: 'replace',
      replaceUrl: true,
      state: { ewalletTopUpOrder: order, next },
    });
  }
}
