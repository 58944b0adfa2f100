import { inject, Injectable } from '@angular/core';
import { filter, type Observable, skip } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Order } from '../../../model/order/order';
import type { Store } from '../../../model/store/store';
import type { CheckoutPageHandleParams, PostedOrderResponse } from '../methods/payment-records';

/** An order that is not the cart, such as a fee or a top-up. It is read anew at every use. */
export interface OwnOrder {
  readonly order?: Order | null;
  readonly store?: Store | null;
}

const publishers = new WeakMap<object, PaymentScope>();
const handled = new WeakSet<object>();

/** Whether the posted order is what became of the cart. No page may empty that for another order. */
export const wasCart = (answer: object): boolean => publishers.get(answer)?.isCart ?? true;

/**
 * What one paying page shares with its payment component: the order, and the two records that pass
 * between them. Each `PaymentHost` has its own; the root's serves a component without a host.
 *
 * The records travel on the bus, because the pages that follow read them there. But the bus replays,
 * and a checkout may be alive beneath a top-up. So each record is handled once, in its own scope.
 */
@Injectable({ providedIn: 'root' })
export class PaymentScope {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);

  own?: OwnOrder;

  /** Whether the cart is being paid. If not, it must neither be read nor emptied. */
  get isCart(): boolean {
    return !this.own;
  }

  /** The cart becomes the order that is being paid. A bill, or an older order, leaves it alone. */
  get endsCart(): boolean {
    return this.isCart && this.orderManager.isFromCart;
  }

  get order(): Order | null | undefined {
    return (this.own ?? this.orderManager).order;
  }

  get store(): Store | null | undefined {
    return (this.own ?? this.orderManager).store;
  }

  publishAnswer(answer: PostedOrderResponse): void {
    publishers.set(answer, this);
    this.orderContext.setResponsePostedOrderJson(answer);
  }

  /** The posted orders that wait for their payment. */
  unpaidAnswers(): Observable<PostedOrderResponse> {
    return this.orderContext.listen('responsePostedOrderJson').pipe(
      filter((answer) => this.claim(answer)),
      filter(({ data }) => !data.paid),
    );
  }

  handOver(record: CheckoutPageHandleParams): void {
    publishers.set(record, this);
    this.orderContext.setCheckoutPageHandleParams(record);
  }

  /** The hand-overs from now on. */
  handOvers(): Observable<CheckoutPageHandleParams> {
    return this.orderContext.listen('checkoutPageHandleParams').pipe(
      skip(1),
      filter((record) => this.claim(record)),
    );
  }

  private claim<T extends object>(record: T | null): record is T {
    if (!record || handled.has(record) || (publishers.get(record) ?? this) !== this) return false;
    handled.add(record);
    return true;
  }
}
