import { inject, Injectable } from '@angular/core';
import { firstValueFrom, takeUntil, timer } from 'rxjs';
import { askForPresentSession, latestOnly } from '../../../core/answers';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { inStoreOf, linesOf } from '../../../engine/cart/order-lines';
import { PreOrderSaver } from '../../../engine/loading/pre-order-saver';
import { OrderManager } from '../../../engine/order/order-manager';
import { AWAITED_ORDER } from '../../../engine/order/saved-carts';
import { choicesOf, countUnits, isOrderOf, type SentOrder } from '../../../engine/order/sent-order';
import { isTaken } from '../../../model/order/is-taken';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { OrderPages } from '../../../payment';
import { stillHere } from '../../../platform/navigation/pages/page-shown';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DELAYS } from '../../../util/delays';
import { MINUTE } from '../../../util/time/clock-text';
import { TimeService } from '../../../util/time/time.service';
import { historyRequest, type ListRequest } from '../../status/history/history-request';

/** So long after it was due, nobody waits for an order any more. */
const DUE_FOR = 30 * MINUTE;

export function isOver(order: Partial<PlacedOrder>, now: number): boolean {
  const { ended, status, pickup, create } = order;
  const due = pickup ?? create ?? now;
  return !!ended || status === 'completed' || now - due > DUE_FOR;
}

/**
 * An order of whose fate the guest has heard nothing. Its cart is back, and with one more dish it
 * would be another order, with everything in it a second time. So the cart remembers what was sent,
 * and each page on the way to the next order looks for it.
 */
@Injectable({ providedIn: 'root' })
export class AwaitedOrder {
  private readonly dataService = inject(DataService);
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly preOrders = inject(PreOrderSaver);
  private readonly orderPages = inject(OrderPages);
  private readonly routingService = inject(RoutingService);
  private readonly timeService = inject(TimeService);
  /** Two answers would take the same lines out of the cart. */
  private readonly latest = latestOnly();
  private sentBefore?: SentOrder;

  /** The cart is about to be posted. A reload can come at any time from now. */
  async remember(): Promise<void> {
    const { order, store } = this.orderManager;
    if (!order?.uuid) return;
    // A table without a key in its address has its orders under the device's id.
    const { spot, session: key } = order;
    this.sentBefore = order.sent;
    order.sent = {
      uuid: order.uuid,
      by: this.memberContext.memberId,
      table: this.orderContext.isAtTable ? { storeId: store?.id, spot, key } : undefined,
      units: countUnits(order),
    };
    await this.orderContext.save();
    // For another tab, which holds the same cart.
    this.configService.setLocal(AWAITED_ORDER, order.sent);
  }

  /** The cart was refused, perhaps for an expired session. What had been sent before may still stand. */
  forget(): void {
    const { order } = this.orderManager;
    if (order) order.sent = this.sentBefore;
    this.configService.removeLocal(AWAITED_ORDER);
    void this.orderContext.save();
  }

  /** Opens the order's page if it stands, is news to the guest, and is still waited for. */
  async open(): Promise<void> {
    const order = await this.takeOut(stillHere(this.routingService));
    const isNews = !!order && order.uuid !== this.orderContext.seenOrder;
    if (isNews && !isOver(order, this.timeService.getTime())) this.show(order);
  }

  show(order: PlacedOrder): void {
    this.orderPages.forgetMenu(order);
    this.orderPages.goDetail(order);
  }

  /** If the order stands, its lines leave the cart: what the guest has added since is the next one. */
  async takeOut(isWanted = () => true): Promise<PlacedOrder | undefined> {
    const { orderManager } = this;
    const uuid = orderManager.order?.sent?.uuid;
    const placed = await this.find();
    const { order } = orderManager;
    if (!placed || !order?.sent || order.sent.uuid !== uuid || !isWanted()) return undefined;

    const { units, table } = order.sent;
    order.sent = undefined;
    orderManager.forgetRemark();
    orderManager.forgetBenefits();
    if (order.uuid === uuid) orderManager.clearOrderItems();
    for (const line of [...linesOf(order)]) {
      const choices = choicesOf(line);
      const taken = Math.min(units[choices] ?? 0, line.quantity);
      if (!taken) continue;
      units[choices] -= taken;
      // The last of them goes with its line, if that is empty then.
      line.quantity -= taken - 1;
      inStoreOf(orderManager, line, () => orderManager.minusOrderItem(line));
    }
    // Also where the guest has changed every line since.
    void this.orderContext.save();
    if (table) void this.preOrders.forget();
    return placed;
  }

  /** The order, if the back end has taken it. One that is not there, or not paid, may still be. */
  async find(): Promise<PlacedOrder | undefined> {
    const { sent } = this.orderManager.order ?? {};
    if (!sent || !this.isOwn(sent)) return undefined;
    const orders = await firstValueFrom(
      askForPresentSession(this.configService, () => {
        const { path, query } = this.request(sent);
        return this.dataService.get<PlacedOrder[]>(path, query);
      }).pipe(this.latest, takeUntil(timer(DELAYS.lostAnswer))),
    ).catch(() => undefined);
    const list = Array.isArray(orders) && this.isOwn(sent) ? orders : [];
    return list.find((order) => order.uuid === sent.uuid && isTaken(order));
  }

  private isOwn(sent: SentOrder): boolean {
    return isOrderOf(this.memberContext.memberId, sent);
  }

  /** At a table, a food court's orders are listed as those of any other store. */
  private request({ table }: SentOrder): ListRequest {
    const { context, configService } = this;
    const { court, brandId, groupId } = context;
    return historyRequest({
      brandId: brandId ?? undefined,
      groupId,
      session: configService.getSessionId(),
      deviceId: configService.getDeviceId(),
      court: table ? undefined : court,
      table: table && { ...table, hasBill: false },
    });
  }
}
