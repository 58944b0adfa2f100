/*
 * Finds the tier by the id in the navigation parameters, makes an order for it, has it priced and
 * starts the payment. The order lives in a `TierOrder` that this component provides, so each
 * opened page has its own. Somebody to whom the tier is not sold is sent back before an order
 * exists.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { TierPolicy } from '../../../core/context/member/member-record';
import { sameId } from '../../../model/id';
import { PaymentComponentsModule, PaymentHost } from '../../../payment';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { BaseBuyingPage } from '../../buying/base-buying-page';
import { BuyingFootComponent } from '../../buying/buying-foot.component';
import { isSoldTo } from './purchasable';
import { TierCardComponent } from './tier-card.component';
import { TierOrder } from './tier-order';

/** Pays for the tier that the address names. */
@Component({
  selector: 'app-purchase-membership-payment-page',
  imports: [
    BuyingFootComponent,
    ContainerLayoutComponent,
    NavBarComponent,
    PaymentComponentsModule,
    PriceDisplayPipe,
    TierCardComponent,
    TranslatePipe,
  ],
  templateUrl: './purchase-membership-payment-page.component.html',
  styleUrls: ['../../../shared/styles/foot-bar.scss', '../../buying/buying-page.scss'],
  providers: [PaymentHost, TierOrder],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PurchaseMembershipPaymentPageComponent extends BaseBuyingPage {
  protected readonly purchase = inject(TierOrder);

  protected selectedPolicy?: TierPolicy;

  override ngOnInit(): void {
    super.ngOnInit();
    const tierId = this.navParams.get('tierId');
    // Ids turn up both as text and as numbers, so `===` could miss the right tier.
    const policy = this.context.crm?.memberTierPolicies?.find(({ id }) => sameId(id, tierId));
    // A member who holds no tier goes back too, as `isSoldTo` needs a present tier to compare
    // with.
    if (!policy || !isSoldTo(this.context.membership, policy)) return this.back();

    this.selectedPolicy = policy;
    // Has to come before `calculateOrder()`, which posts the order that is made here.
    this.purchase.start(policy);
    this.calculateOrder();
    // Nothing here waits for the price, so that request may still be under way when the payment
    // starts.
    void this.startPaying();
    void this.cancelledPayment.tell(this.navParams);
  }

  private calculateOrder(): void {
    this.superloading(true);
    // `ngOnInit` runs outside an injection context, hence the explicit `destroyRef` for
    // `takeUntilDestroyed`.
    this.purchase
      .calculate()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.superloading(false),
        error: (error) => this.showError(error),
      });
  }
}
