/*
 * Takes the item handed over by the page of amounts, makes an order of it and has it paid.
 * TopUpOrder holds the order and its cost; once the payment has started, the back end is asked for
 * its price. A paid order leads to the status page. Without a cost no payment starts, and the
 * member is sent back to choose an amount.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../model/menu/item';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { PaymentComponentsModule, PaymentHost } from '../../../payment';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BaseBuyingPage } from '../../buying/base-buying-page';
import { BuyingFootComponent } from '../../buying/buying-foot.component';
import { TopUpOrder } from './top-up-order';

/** Pays for the top-up that was chosen on the page before. */
@Component({
  selector: 'app-ewallet-checkout-page',
  imports: [
    BuyingFootComponent,
    ContainerLayoutComponent,
    NavBarComponent,
    PaymentComponentsModule,
    TranslatePipe,
  ],
  templateUrl: './ewallet-checkout-page.component.html',
  styleUrls: [
    '../../../shared/styles/foot-bar.scss',
    '../../buying/buying-page.scss',
    './ewallet-checkout-page.component.scss',
  ],
  providers: [PaymentHost, TopUpOrder],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletCheckoutPageComponent extends BaseBuyingPage {
  /**
   * Provided by this component, so a new page begins with a new order.
   */
  protected readonly purchase = inject(TopUpOrder);
  private readonly topUpItem = this.navParams.handedOver<Item>('topUpItem');

  override ngOnInit(): void {
    super.ngOnInit();
    // This sets the cost that is tested below, so it has to come first. Without an item the cost
    // stays 0.
    if (this.topUpItem) this.purchase.start(this.topUpItem);
    const told = this.cancelledPayment.tell(this.navParams);
    // The way back waits until tell has finished, so that leaving does not cut it short.
    if (this.purchase.cost) void this.initPayments();
    else void told.then(() => this.chooseAmountFirst());
  }

  protected override goPlaced(order: PlacedOrder): void {
    if (order.paid) this.goTopUpStatusPage(order);
    else super.goPlaced(order);
  }

  protected override goPaid(order: PlacedOrder): void {
    if (!this.successUrl) return this.goTopUpStatusPage(order);
    const opened = this.router.navigateByUrl(this.successUrl, { replaceUrl: true });
    // The status page waits for the first navigation to end, because the router gives up one that
    // is overtaken by another.
    void opened.then(() => this.goTopUpStatusPage(order));
  }

  private async initPayments(): Promise<void> {
    if (await this.startPaying()) this.caculateEwalletDiscount();
  }

  /** The back end may grant a discount. Without its answer the worth of the units is asked for. */
  private caculateEwalletDiscount(): void {
    // Both outcomes have to lift this again. After an error no total has come, so payableTotal
    // stays at the cost.
    this.superloading(true);
    this.purchase
      .calculate()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.superloading(false),
        error: () => this.superloading(false),
      });
  }

  /** The item is gone after a reload, and nothing may be sold whose worth is not known. */
  private async chooseAmountFirst(): Promise<void> {
    await this.coreRoutingService.historySettled();
    // The checkout's entry in the history is replaced, so Back from the amounts does not lead here
    // again.
    void this.router.navigate(['../top-up'], {
      relativeTo: this.route,
      replaceUrl: true,
      queryParamsHandling: 'merge',
      state: this.routerLoc.getState() as object,
    });
  }

  /** It takes this page's place. A provider's sheet may still lie above. */
  private goTopUpStatusPage(ewalletTopUpOrder: PlacedOrder): void {
    const { topUpItem } = this;
    // Looked up before leaving, so that the sheet is closed first and does not stay above the
    // status page.
    const isCovered = this.coreRoutingService.getAuxProfile().type === 'bottom';
    if (isCovered) this.coreRoutingService.navigateCloseModal();
    this.routingService.goEwalletTopUpStatusPage({ ewalletTopUpOrder, topUpItem });
  }
}
