import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter, fromEvent } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { Accessory2Service } from '../../../engine/cart/accessory2.service';
import { PaymentHost } from '../../../payment';
import { Questions } from '../../menu/actions/questions';
import { CheckoutState } from '../page/checkout-state';
import { OrderPoster } from './order-poster';

/** The pages on which the order goes on, add-ons and all. */
const NEXT_STEPS = /\/(pendingOrder|secure-verify|order-saved|order\/\d+)\b/;

/** Keeps the guest at the checkout during a post, and asks before add-ons are left behind. */
@Injectable()
export class LeaveGuard {
  private readonly t = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly orderContext = inject(OrderContext);
  private readonly accessory2Service = inject(Accessory2Service);
  private readonly paymentHost = inject(PaymentHost);
  private readonly state = inject(CheckoutState);
  private readonly poster = inject(OrderPoster);
  private readonly questions = new Questions();

  constructor() {
    // Where the script of a next step is missing, the page is loaded anew at that one's address.
    fromEvent(window, 'beforeunload')
      .pipe(
        filter(() => this.holdsAddOns() && !this.isPaying() && !NEXT_STEPS.test(location.pathname)),
        takeUntilDestroyed(),
      )
      .subscribe((event) => event.preventDefault());
  }

  async canDeactivate(): Promise<boolean> {
    if (this.poster.postingOrder) return false;
    const target = this.router.currentNavigation()?.finalUrl?.toString().split('?')[0];
    if (!this.holdsAddOns() || NEXT_STEPS.test(target ?? '')) return true;

    const leaves = await this.questions.confirm(
      this.t.instant('byod.pages.checkout-page.accessory2-exit-confirm-title'),
      this.t.instant('byod.pages.checkout-page.accessory2-exit-confirm-message'),
    );
    if (!leaves) return false;
    this.accessory2Service.removeAllAccessory2Items();
    this.accessory2Service.cancelScheduledAccessory2Calculate();
    await this.accessory2Service.waitForOrderPersisted();
    return true;
  }

  /** Those of a bill or a placed order have been ordered already. */
  private holdsAddOns(): boolean {
    return this.state.view === 'standard' && this.accessory2Service.hasAccessory2InCart();
  }

  private isPaying(): boolean {
    return (
      this.poster.postingOrder ||
      this.orderContext.submitingRedirectForm ||
      this.paymentHost.isLeavingForProvider
    );
  }
}
