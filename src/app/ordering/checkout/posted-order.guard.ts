import { Injectable } from '@angular/core';
import { MenuFallbackGuard } from './menu-fallback.guard';

/** An order is pending only while the answer to its posting is held. */
@Injectable({ providedIn: 'root' })
export class PostedOrderGuard extends MenuFallbackGuard {
  protected isAllowed(): boolean {
    return !!this.orderContext.responsePostedOrderJson;
  }
}
