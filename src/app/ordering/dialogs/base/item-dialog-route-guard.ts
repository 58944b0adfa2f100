import { inject, Injectable } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';

/** Keeps an item's dialog shut while the order lacks its table, seats or mode, and asks for them. */
@Injectable({ providedIn: 'root' })
export class ItemDialogRouteGuard implements CanActivate {
  private readonly flow = inject(OrderFlowManager);

  canActivate(): boolean {
    const { flow } = this;
    if (flow.isOrderContextSeatsNotConfirmed()) return false;
    if (flow.isModePickup()) {
      flow.showModeSelector({}, false);
      return false;
    }
    if (flow.isMenuFirstFlowAndNotConfirmed() && flow.isOrderModeSelectionOnItemClick()) {
      flow.smartShowModeSelector();
      return false;
    }
    return true;
  }
}
