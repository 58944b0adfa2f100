/*
 * Loads the payment methods that the order's mode supports, lets one be chosen and pays an
 * existing order again. A chosen entry is loaded through the payment host, which is provided for
 * this page alone, and the later steps ask that host for the current component. Paying runs in a
 * fixed order: validate, ask about a missing password, sign the guest up, repay. The page hands
 * itself to the repayment as the payment choice, with the selection in its public fields.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { isPaidLater } from '../../../model/order/order-mode';
import {
  type BasePaymentComponent,
  isSameEntry,
  PaymentComponentsModule,
  type PaymentEntry,
  PaymentHost,
  PaymentManager,
  PaymentMethodHostDirective,
} from '../../../payment';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { translationOf } from '../../../ui/pipes/translation-of';
import { OrderTimerService } from '../../checkout/order-timer.service';
import { AfterOrder } from '../../checkout/placing/after-order';
import { GuestSignUp } from '../../checkout/placing/guest-sign-up';
import { OrderPoster } from '../../checkout/placing/order-poster';
import type { PaymentChoice } from '../../checkout/placing/payment-choice';
import { Repayment } from '../../checkout/placing/repayment';
import { entryToChoose, subPaymentOf } from '../../checkout/pricing/payments/payment-rules';

/** Pays again for the unpaid order that the order manager holds, with the checkout's own steps. */
@Component({
  selector: 'app-retry-payment-page',
  imports: [
    ContainerLayoutComponent,
    FormsModule,
    LocaleStringPipe,
    NavBarComponent,
    PaymentComponentsModule,
    PriceDisplayPipe,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './retry-payment-page.component.html',
  styleUrls: ['../../../shared/styles/foot-bar.scss', './retry-payment-page.component.scss'],
  providers: [PaymentHost, AfterOrder, GuestSignUp, OrderPoster, Repayment],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RetryPaymentPageComponent extends BasePage implements OnInit, PaymentChoice {
  protected readonly orderContext = inject(OrderContext);
  protected readonly orderManager = inject(OrderManager);
  private readonly paymentManager = inject(PaymentManager);
  private readonly orderTimerService = inject(OrderTimerService);
  private readonly host = inject(PaymentHost);
  private readonly afterOrder = inject(AfterOrder);
  private readonly guestSignUp = inject(GuestSignUp);
  private readonly repayment = inject(Repayment);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Static, so that it is resolved before `ngOnInit`. The host element must therefore stand
   * outside conditional blocks in the template.
   */
  @ViewChild(PaymentMethodHostDirective, { static: true })
  private paymentMethodHost!: PaymentMethodHostDirective;

  selectedConfig: PaymentEntry | null = null;
  selectedSubPayment: string | null = null;
  /** Absent until they are known. */
  protected supportedConfigs?: PaymentEntry[];
  protected paymentMethodsExpanded = true;

  /**
   * Read once, so the page keeps the order it was opened with even when the order manager lets go
   * of it after the payment.
   */
  protected readonly order = this.orderManager.order;
  /**
   * The order's own type fills in when the manager has no mode. Initialisers run from top to
   * bottom, so this must stay below `order` and above `hasPayBar`.
   */
  private readonly mode = this.orderManager.mode || this.order?.type;
  protected readonly hasPayBar = !isPaidLater(this.mode);
  protected readonly asksForMarketing = this.settingManager.get('acceptMarketingInPaymentPage');

  /**
   * Undefined until a method has been loaded, which may not happen before the guest chooses one.
   */
  get paymentInstance(): BasePaymentComponent | undefined {
    return this.host.paymentInstance;
  }

  /**
   * The key depends on the mode: takeaway looks up `byod.byod-extra-charge-message.takeaway`.
   */
  protected get extraChargeMessage(): string | undefined {
    return translationOf(this.t, `byod.byod-extra-charge-message.${this.orderContext.mode}`);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // Handed over before `initPayments` can load a component. The callbacks are arrow functions,
    // so they see the component and the selection of the moment they are called, not those of the
    // start.
    this.afterOrder.host({
      preStartPaymentCallback: () => void this.payClicked(),
      isReadyToPay: () => !!this.paymentInstance && !this.guestSignUp.isDue(this.paymentInstance),
      payClickCallback: (result) =>
        this.repayment.placeRepaymentOrder(this.order?.id, this, result),
    });
    void this.initPayments();
  }

  protected paymentMethodSelected(entry: PaymentEntry): void {
    // Without this, choosing the current method again would load its component a second time.
    if (isSameEntry(entry, this.selectedConfig)) return;
    this.selectedConfig = entry;
    this.host.load(entry, this.paymentMethodHost.viewContainerRef);
  }

  protected async payClicked(): Promise<void> {
    // No result ends the attempt before a question, an overlay or a request.
    const component = this.host.validComponent();
    if (!component) return;
    const lacksPassword = component.quickRegistration.isNeedToShowQuickRegCheckAlert();
    // The question is put only when the password is lacking. A guest who stays to enter one leaves
    // here, before the overlay is shown.
    if (lacksPassword && !(await this.skipsPassword())) return;

    this.host.showOverlay();
    // Awaited, so that the repayment starts after the sign-up is over. Only the result 'failed'
    // stops it; the others go on to pay.
    if ((await this.guestSignUp.signUp(component)) === 'failed') return;
    // The timer is not started here: the repayment gets the function and decides when to call it.
    this.repayment.repay(() => this.orderTimerService.startTimer());
  }

  private async initPayments(): Promise<void> {
    // A failure is shown to the guest and becomes an empty list. `supportedConfigs` is thus set
    // either way, and undefined keeps meaning that the answer is still awaited.
    const entries = await this.paymentManager
      .getSupportedPayments(this.orderContext.payments ?? [], this.mode)
      .catch((error: unknown) => {
        this.dialogService.showError(error);
        return [];
      });
    this.supportedConfigs = entries;
    const first = entryToChoose(entries, null, this.settingManager.get('disabledefaultpayment'));
    // There may be no entry to choose, because the list is empty or the brand leaves the choice to
    // the guest. The guest may also have left while the list was on its way, and nothing must be
    // loaded into a destroyed page.
    if (!first || this.destroyRef.destroyed) return;
    // Set before the component is loaded, so the sub payment is known by then. For the label
    // "Counter, Kiosk" it is Counter.
    this.selectedSubPayment = subPaymentOf(first);
    this.paymentMethodSelected(first);
  }

  /** A guest who stays can enter a password first, and pays as a member. */
  private async skipsPassword(): Promise<boolean> {
    const question = this.t.instant('byod.pages.checkout-page.quick-reg-password-confirm');
    const answer = this.dialogService.showConfirm('', question, {
      okText: this.t.instant('byod.pages.checkout-page.input-password'),
      cancelText: this.t.instant('byod.pages.checkout-page.skip'),
    });
    // The cancel button carries the text for skipping, so 'cancel' means to pay without a
    // password. Any other answer counts as staying.
    return (await firstValueFrom(answer)) === 'cancel';
  }
}
