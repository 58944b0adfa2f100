/*
 * Shows what a top-up cost and the balance after it, then leads the member away. The order is
 * handed over by the navigation and may be missing, while the balance is read from EwalletService,
 * which is told on opening to update the member. Continue either goes to the address handed over
 * as "next" or walks back through the history, past the page of amounts.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { EwalletService } from '../../../shared/member/ewallet.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** The amounts, and this page in the place of the payment. */
const TOP_UP_STEPS = 2;

/** Says that the e-wallet was topped up, and leads back to where that began. */
@Component({
  selector: 'app-ewallet-top-up-status-page',
  imports: [ContainerLayoutComponent, IconComponent, NavBarComponent, TranslatePipe],
  template: `
    @let currency = context.currency + ' ' + context.currencySign;
    <app-container-layout>
      <app-nav-bar
        nav
        [title]="'crm.ewallet.ewallet-top-up-page.title' | translate"
        [back]="!next && canBack()"
      />
      <main center class="page-body">
        <header class="result-head">
          <span class="plate">
            <img src="assets/images/ewallet/purse.webp" alt="" />
            <span class="result-mark"><app-icon source="mat" name="check" size="24" /></span>
          </span>
          <h1>{{ 'crm.ewallet.ewallet-top-up-status-page.top-uo-success' | translate }}</h1>
        </header>
        <section class="page-card">
          <dl class="fact-list">
            <div>
              <dt>{{ 'crm.ewallet.ewallet-checkout-page.payable-total' | translate }}</dt>
              <dd>
                @if (ewalletTopUpOrder) {
                  {{ currency }} {{ ewalletTopUpOrder.grandTotal }}
                }
              </dd>
            </div>
            <div class="total">
              <dt>
                {{ 'crm.ewallet.ewallet-top-up-status-page.new-ewallet-balance' | translate }}
              </dt>
              <dd>{{ currency }} {{ getNewBalance() }}</dd>
            </div>
          </dl>
        </section>
        <footer class="foot-bar">
          <button type="button" class="next plain once-seen" (click)="continueClick()">
            {{ 'buttons.continue' | translate }}
          </button>
        </footer>
      </main>
    </app-container-layout>
  `,
  styleUrl: '../../../shared/styles/foot-bar.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletTopUpStatusPageComponent extends CrmBasePage {
  private readonly ewalletService = inject(EwalletService);
  /**
   * Without an order the row of the total stays, but has no figure. The balance below it does not
   * depend on the order.
   */
  protected readonly ewalletTopUpOrder =
    this.navParams.handedOver<PlacedOrder>('ewalletTopUpOrder');
  /** Where a new visit goes on. Its history leads back to the provider's page. */
  protected readonly next = this.navParams.handedOver('next');

  override ngOnInit(): void {
    super.ngOnInit();
    // The member held so far may date from before the payment, so the balance can show the old
    // total until the update has come.
    this.ewalletService.updateMember();
  }

  protected getNewBalance(): number {
    // The template calls this whenever the view is checked, so a new total shows without a
    // subscription or a field that could fall behind.
    return this.ewalletService.getMemberEwallectTotal();
  }

  protected continueClick(): void {
    // The address takes the place of this page in the history, so Back does not show the result a
    // second time. The steps below are for a visit that began within the app.
    if (this.next) return void this.router.navigateByUrl(this.next, { replaceUrl: true });
    // Opened by its address, the top-up may be the first page of all.
    const steps = Math.min(TOP_UP_STEPS, this.coreRoutingService.mark() - 1);
    // With a mark of 5 the steps are the lesser of 2 and 4, so 2. With a mark of 2 there is one
    // step, and with 1 there is none, which keeps the walk from going back beyond the first page.
    this.coreRoutingService.navigateBackAndForward(steps);
  }
}
