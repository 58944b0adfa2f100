import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { TierPolicy } from '../../../core/context/member/member-record';
import { PriceDisplayPipe } from '../../../core/ui/pipes/amounts/price-display.pipe';
import { sameId } from '../../../engine/models/id';
import {
  PaymentComponentsModule,
  type PaymentEntry,
  PaymentHost,
  PaymentManager,
  PaymentMethodHostDirective,
  type PaymentStartResult,
  PostAlerts,
  PostGuard,
} from '../../../payment';
import { PageQuery } from '../../../platform/navigation/page-query';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { isSoldTo } from './purchasable';
import { TierCardComponent } from './tier-card.component';
import { type TierAnswer, TierOrder } from './tier-order';

/** Pays for the tier that the address names. */
@Component({
  selector: 'app-purchase-membership-payment-page',
  imports: [
    ContainerLayoutComponent,
    NavBarComponent,
    PaymentComponentsModule,
    PriceDisplayPipe,
    TierCardComponent,
    TranslatePipe,
  ],
  templateUrl: './purchase-membership-payment-page.component.html',
  styleUrls: [
    '../../../shared/styles/foot-bar.scss',
    './purchase-membership-payment-page.component.scss',
  ],
  providers: [PaymentHost, TierOrder],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PurchaseMembershipPaymentPageComponent extends CrmBasePage {
  private readonly paymentManager = inject(PaymentManager);
  private readonly pageQuery = inject(PageQuery);
  private readonly host = inject(PaymentHost);
  private readonly postAlerts = inject(PostAlerts);
  private readonly guard = new PostGuard();
  protected readonly tierOrder = inject(TierOrder);

  @ViewChild(PaymentMethodHostDirective, { static: true })
  private paymentMethodHost!: PaymentMethodHostDirective;

  protected selectedPolicy?: TierPolicy;
  protected supportedConfigs: PaymentEntry[] = [];
  protected selectedConfig: PaymentEntry | null = null;
  protected paymentMethodsExpanded = true;

  override ngOnInit(): void {
    super.ngOnInit();
    const tierId = this.navParams.get('tierId');
    const policy = this.context.crm?.memberTierPolicies?.find(({ id }) => sameId(id, tierId));
    if (!policy || !isSoldTo(this.context.membership, policy)) return this.back();

    this.selectedPolicy = policy;
    this.tierOrder.start(policy);
    this.calculateOrder();
    this.host.start({
      preStartPaymentCallback: () => this.payClicked(),
      payClickCallback: (result) => void this.placeOrder(result),
      own: this.tierOrder,
    });
    void this.initPayments();
    if (this.navParams.get('cancel')) this.tellPaymentCancelled();
  }

  /** What becomes of a posted order is told here. */
  canDeactivate(): boolean {
    return !this.guard.isPosting;
  }

  protected paymentMethodSelected(entry: PaymentEntry): void {
    if (entry.id === this.selectedConfig?.id) return;
    this.selectedConfig = entry;
    this.host.load(entry, this.paymentMethodHost.viewContainerRef);
  }

  protected payClicked(): void {
    const component = this.host.paymentInstance;
    component?.touchFields();
    if (!component?.isValid() || this.guard.refusesAnother()) return;
    this.superloading(true);
    component.startPayment(
      (result) => {
        this.superloading(false);
        void this.placeOrder(result);
      },
      (error) => {
        this.superloading(false);
        this.tellFailure(error?.message);
      },
    );
  }

  /** The member is back from the provider, whose reason comes in the address. */
  private tellPaymentCancelled(): void {
    const reason = this.navParams.get('error');
    const page = 'crm.membership.purchase-membership-page';
    const message = reason ? String(reason) : this.t.instant(`${page}.payment-cancelled`);
    void this.pageQuery.remove('cancel', 'error', 'msgHash');
    this.showAlert('', message, null, false, false, { plainText: true });
  }

  private calculateOrder(): void {
    this.superloading(true);
    this.tierOrder
      .calculate()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.superloading(false),
        error: (error) => this.showError(error),
      });
  }

  private async initPayments(): Promise<void> {
    const { payments } = this.coreContext;
    try {
      this.supportedConfigs = await this.paymentManager.getSupportedPayments(
        payments,
        null,
        null,
        undefined,
        this.tierOrder,
      );
    } catch (error) {
      if (!this.destroyRef.destroyed) this.showError(error);
    }
    const [first] = this.supportedConfigs;
    if (first && !this.destroyRef.destroyed) this.paymentMethodSelected(first);
  }

  private async placeOrder(result: PaymentStartResult): Promise<void> {
    const { charge, ordersAfterServerVerify: [verified] = [] } = result;
    if (verified) return this.handleAfterPostOrderJson({ data: verified });
    if (!charge || result.async) return;
    if (this.destroyRef.destroyed || this.guard.refusesAnother()) return result.failCallback?.();

    this.setPosting(true);
    const outcome = await this.tierOrder.post(charge);
    this.setPosting(false);
    if (outcome.kind === 'taken') {
      this.guard.holdBack();
      this.handleAfterPostOrderJson(outcome.answer);
      result.successCallback?.(outcome.answer);
    } else {
      result.failCallback?.(outcome.error);
      this.postAlerts.tell(outcome);
    }
  }

  /** A paid order opens; one that waits for its payment goes to the payment component. */
  private handleAfterPostOrderJson({ data: order }: TierAnswer): void {
    const successUrl = String(this.navParams.get('successUrl') ?? '');
    if (order.paid && successUrl.startsWith('/')) void this.router.navigateByUrl(successUrl);
    else if (order.paid) this.host.goDetailHandle(order);
    else if (order.charge) this.host.publishOrder(order);
    else this.tellFailure();
  }

  private tellFailure(message = ''): void {
    this.showAlert(this.t.instant('byod.pages.checkout-page.payment-failed'), message);
  }

  private setPosting(isPosting: boolean): void {
    this.guard.isPosting = isPosting;
    this.superloading(isPosting);
  }
}
