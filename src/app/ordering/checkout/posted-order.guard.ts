import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { MenuFallbackGuard } from './menu-fallback.guard';

/** An order is pending only while the answer to its posting is held, here or in the history. */
@Injectable({ providedIn: 'root' })
export class PostedOrderGuard extends MenuFallbackGuard {
  private readonly location = inject(Location);

  protected isAllowed(): boolean {
    const state = this.location.getState() as { answer?: unknown } | null;
    return !!(this.orderContext.responsePostedOrderJson ?? state?.answer);
  }
}
