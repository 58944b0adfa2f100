import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { askForPresentSession, latestOnly, unchanged } from '../../../core/answers';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { inStoreOf } from '../../../engine/cart/order-lines';
import { OrderManager } from '../../../engine/order/order-manager';
import { isTaken } from '../../../model/order/is-taken';
import type { OrderItem } from '../../../model/order/order-item';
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
  /** Two answers would take the same lines out of the cart. */
  private readonly latest = latestOnly();

  /**
   * Opens the order's page, which ends the cart, if the back end has taken the order. `sent` are its
   * lines with their units: what the guest has added since is the next cart.
   */
  async open(uuid: string, sent: ReadonlyMap<OrderItem, number>): Promise<void> {
    const { orderManager } = this;
    const isHere = stillHere(this.routingService);
    const isSameCart = unchanged(() => orderManager.order);
    const order = await this.find(uuid);
    if (!order || !isSameCart() || !isHere()) return;
    if (orderManager.order?.uuid !== uuid) this.takeOut(sent);
    this.orderPages.goDetailWithCart(order);
  }

  /** The order, if the back end has taken it. One that is not there, or not paid, may still be. */
  async find(uuid: string): Promise<PlacedOrder | undefined> {
    const orders = await firstValueFrom(
      askForPresentSession(this.configService, () => {
        const { path, query } = this.request();
        return this.dataService.get<PlacedOrder[]>(path, query);
      }).pipe(this.latest),
    ).catch(() => undefined);
    const list = Array.isArray(orders) ? orders : [];
    return list.find((order) => order.uuid === uuid && isTaken(order));
  }

  private takeOut(sent: ReadonlyMap<OrderItem, number>): void {
    this.orderManager.forgetRemark();
    for (const [line, units] of sent) {
      // The last of them goes with its line, if that is empty then.
      line.quantity -= units - 1;
      inStoreOf(this.orderManager, line, () => this.orderManager.minusOrderItem(line));
    }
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
