import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { onSignOut } from '../../core/context/member/sign-outs';
import type { Offer } from '../../model/order/offer';

/** Prices the order again: first setting up the payments anew, and leaving unlocks alone, if asked. */
export type OrderPricing = (
  resetPayments: boolean,
  keepUnlocks: boolean,
) => Promise<unknown> | void;

/** The offers that the last pricing found usable or not, and the way to ask the checkout for another. */
@Injectable({ providedIn: 'root' })
export class OfferService {
  readonly availableOffersSubject = new BehaviorSubject<Offer[]>([]);
  readonly availableOffers$ = this.availableOffersSubject.asObservable();
  readonly unavailableOffersSubject = new BehaviorSubject<Offer[]>([]);
  readonly unavailableOffers$ = this.unavailableOffersSubject.asObservable();

  caculateOrderImplementation?: OrderPricing;

  constructor() {
    onSignOut(() => {
      this.availableOffersSubject.next([]);
      this.unavailableOffersSubject.next([]);
    });
  }

  setCaculateOrderImplementation(implementation?: OrderPricing): void {
    this.caculateOrderImplementation = implementation;
  }

  /** Does nothing before a checkout page has installed its pricing. */
  async caculateOrder(resetPayments = false, keepUnlocks = false): Promise<void> {
    await this.caculateOrderImplementation?.(resetPayments, keepUnlocks);
  }
}
