import { Injectable } from '@angular/core';
import type { PriceRequest } from './price-answer';

/** Asks the back end for the order's price, and hands each answer to those who act on it. */
@Injectable()
export class CheckoutPricing {
  caculateOrder(_request: PriceRequest = {}): void {}

  addingTips(_amount: number): void {}
}
