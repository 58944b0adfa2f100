import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ConfigService } from '../../core/backend/profile/config.service';
import type { Discount } from '../../model/discount/discount';
import type { Id } from '../../model/id';
import type { Item } from '../../model/menu/item';
import type { Offer } from '../../model/order/offer';
import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import { HistorySteps } from '../navigation/history/history-steps';
import type { OrderAction } from './links/order-action';

/**
 * Turns what arrives from outside the menu page (the address, the host app, a banner, a reorder)
 * into a queue of actions that the menu page runs once there is an order.
 */
@Injectable({ providedIn: 'root' })
export class DeepLinkService {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly steps = inject(HistorySteps);
  private readonly configService = inject(ConfigService);

  /** The pending actions, oldest first. */
  orderActions: OrderAction[] = [];
  /** The screen that started a sign-in. The menu page reloads after one only when this is empty. */
  loginResource = '';

  private readonly queryReaders = new Map<string, (value: string) => void>([
    ['addItemId', (ids) => this.addItemIds(ids)],
    ['addDiscountCode', (codes) => this.addDiscountCodes(codes)],
    ['addDiscount', (text) => this.addDiscount(text)],
    ['addOfferId', (ids) => this.addOfferId(ids)],
    ['sessionId', (id) => this.addSid(id)],
    ['sid', (id) => this.addSid(id)],
  ]);

  // Links

  /** Reads actions and the session from the address; `remove` keeps a reload from repeating them. */
  processUrl(remove = false): void {
    const url = this.router.parseUrl(this.location.path(true));
    const query = url.queryParamMap;
    const consumed = query.keys.filter((name) => this.queryReaders.has(name));
    for (const name of consumed) {
      query.getAll(name).forEach((value) => this.queryReaders.get(name)?.(value));
    }
    if (!remove || !consumed.length) return;

    consumed.forEach((name) => delete url.queryParams[name]);
    const { state } = this.steps;
    // The address changes at once, for the next reader; the router follows.
    this.location.replaceState(this.router.serializeUrl(url), '', state);
    this.steps.whenSettled(() => void this.router.navigateByUrl(url, { replaceUrl: true, state }));
  }

  addItemIds(ids: Id): void {
    listOf(ids).forEach((id) => this.addPendingItem(id, false));
  }

  addDiscountCodes(codes: Id): void {
    listOf(codes).forEach((code) => this.addPendingDiscountCodes(code, false));
  }

  addOfferId(ids: Id): void {
    listOf(ids).forEach((id) => this.addPendingCrmOffer(null, false, 'order', id));
  }

  addDiscount(text: string): void {
    this.addPendingDiscount(text, false);
  }

  addSid(sessionId: string | null | undefined): void {
    this.configService.setLocal('session', sessionId || null);
  }

  // The queue

  addPendingItem(itemId: Id, auto: boolean, isRecommend = false): void {
    this.orderActions.push({ action: 'addItem', params: { itemId, isRecommend }, auto });
  }

  /** Replaces whatever was pending. */
  addPendingSearchItem(itemObj: Item, auto: boolean): void {
    this.orderActions = [
      { action: 'addSearchItem', params: { itemId: itemObj.id, itemObj }, auto },
    ];
  }

  addPendingCrmOffer(offer: Offer | null, auto: boolean, flow = 'order', offerId?: Id): void {
    this.orderActions.push({ action: 'addCrmOffer', params: { offer, flow, offerId }, auto });
  }

  addPendingDiscount(discount: Discount | string, auto: boolean, flow = 'order'): void {
    this.orderActions.push({ action: 'addDiscount', params: { discount, flow }, auto });
  }

  addPendingDiscountCodes(code: string, auto: boolean): void {
    this.orderActions.push({ action: 'addDiscountCodes', params: { code }, auto });
  }

  addPendingOrder(order: Order, auto: boolean): void {
    this.orderActions.push({ action: 'addOrder', params: { order }, auto });
  }

  addPendingOrderItem(orderitem: OrderItem, auto: boolean): void {
    this.orderActions.push({ action: 'addOrderItem', params: { orderitem }, auto });
  }

  addPendingPreorder(order: Order, auto: boolean): void {
    this.orderActions.push({ action: 'addPreorder', params: { order }, auto });
  }

  /** Takes the whole queue. */
  popOrderActions(): OrderAction[] {
    const actions = this.orderActions;
    this.removePendingActions();
    return actions;
  }

  removePendingActions(): void {
    this.orderActions = [];
  }
}

function listOf(commaSeparated: Id): string[] {
  return String(commaSeparated).split(',').filter(Boolean);
}
