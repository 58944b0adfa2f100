import { Injectable } from '@angular/core';

/** What the guest is told when the order cannot be priced, and the ways out of it. */
@Injectable()
export class PricingAlerts {
  errorMsg: string | null = null;
  lockCheckoutBtn = false;
  canRetry = false;

  changeTime(): void {}
}
