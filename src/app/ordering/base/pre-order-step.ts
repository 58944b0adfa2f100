import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { OrderContext } from '../../core/context/order/order-context';
import { OrderContextManager } from '../../engine/loading/order-context-manager';
import { RoutingService } from '../../platform/navigation/routing.service';

/** The last step of a pre-order, from the menu, the cart and the checkout alike. */
@Injectable({ providedIn: 'root' })
export class PreOrderStep {
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);

  /** Keeps the cart for a later visit and says so, unless that failed or the guest has gone on. */
  async save(extras: { replaceUrl?: boolean } = {}): Promise<void> {
    const { url } = this.router;
    const isSaved = await this.orderContextManager.savePreOrder();
    if (!isSaved || this.router.url !== url) return;
    this.routingService.navigate(`/order/store/${this.orderContext.storeId}/order-saved`, {
      queryParams: { back: true },
      ...extras,
    });
  }
}
