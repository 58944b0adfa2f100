import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { askForPresentSession } from '../../../core/answers';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { isTaken } from '../../../model/order/is-taken';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { OrderPages } from '../../../payment';
import { stillHere } from '../../../platform/navigation/pages/page-shown';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { historyRequest, type ListRequest } from '../../status/history/history-request';

/**
 * An order of whose fate the guest has heard nothing. Its cart is back, and with one more dish it
 * would be another order, with everything in it a second time.
 */
@Injectable({ providedIn: 'root' })
export class AwaitedOrder {
  private readonly dataService = inject(DataService);
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly orderPages = inject(OrderPages);
  private readonly routingService = inject(RoutingService);

  /** Opens the order's page, which ends the cart, if the back end has taken the order. */
  async open(uuid: string): Promise<void> {
    const isHere = stillHere(this.routingService);
    const orders = await firstValueFrom(
      askForPresentSession(this.configService, () => {
        const { path, query } = this.request();
        return this.dataService.get<PlacedOrder[]>(path, query);
      }),
    ).catch(() => undefined);
    // One that is not there, or not paid, may still be: the next menu asks again.
    const order = Array.isArray(orders) && orders.find((one) => one.uuid === uuid && isTaken(one));
    const hasCart = this.orderManager.order?.uuid === uuid;
    if (order && hasCart && isHere()) this.orderPages.goDetailWithCart(order);
  }

  private request(): ListRequest {
    const { context, configService, orderContext } = this;
    const { court, brandId, groupId } = context;
    const { isAtTable, storeId, spot } = orderContext;
    // A table without a key in its address has its orders under the device's id.
    const key = this.orderManager.order?.session;
    const table = { storeId: storeId ?? undefined, spot: spot ?? undefined, key };
    return historyRequest({
      brandId: brandId ?? undefined,
      groupId,
      session: configService.getSessionId(),
      deviceId: configService.getDeviceId(),
      court,
      table: isAtTable ? { ...table, hasBill: false } : undefined,
    });
  }
}
