import { Injectable } from '@angular/core';
import type { Id } from '../../model/id';
import type { Charge } from '../framework/methods/payment-records';

/** An order without a cart, such as the membership fee. */
export interface FeeOrder {
  brandId?: Id | null;
  type: string;
  total: number;
  grandTotal: number;
  charge?: Charge;
}

/** Holds the order that a payment page is to pay, until the next opener replaces it. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  order?: FeeOrder;
}
