import { Injectable } from '@angular/core';
import type { Id } from '../../../engine/models/id';

/** Pays again for an order that stands unpaid. */
@Injectable()
export class Repayment {
  /** At the checkout the order's id is `repaymentOrderId` of its state. */
  repaymentClicked(_orderId: Id | undefined): void {}
}
