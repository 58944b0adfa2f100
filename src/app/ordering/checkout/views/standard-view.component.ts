/*
 * Hands the template of the cart's checkout the services its sections need, and keeps two values
 * of its own. `bar` is worked out once, from the mode, the sticky setting, the size class and the
 * store's location. `awaitsPayment` starts as true except at a table, and `ngDoCheck` compares it
 * with the payments and the dialog service until the first method's component is there or none is
 * expected. From then on it stays false.
 */
import { ChangeDetectionStrategy, Component, type DoCheck, inject } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { PhDiscountCardComponent } from '../../benefits/cards/ph-discount-card.component';
import { PhDiscountCardService } from '../../benefits/ph-discount-card.service';
import { EcoluneMemberComponent } from '../../benefits/programmes/ecolune-member.component';
import { barOfOrder } from '../bar/bars';
import { OrderDetailsComponent } from '../details/order-details.component';
import { Accessory2CarouselComponent } from '../extras/add-ons/accessory2-carousel.component';
import { CheckoutExtras } from '../extras/checkout-extras';
import { CheckoutCartItemsComponent } from '../lines/checkout-cart-items.component';
import { CheckoutState } from '../page/checkout-state';
import { PointsCollectionComponent } from '../points/points-collection.component';
import { CheckoutBenefits } from '../pricing/checkout-benefits';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { CheckoutColumnComponent } from './checkout-column.component';
import { CheckoutFrameComponent } from './checkout-frame.component';
import { BenefitsSectionComponent } from './sections/benefits-section.component';
import { PaymentHostSectionComponent } from './sections/payment-host-section.component';
import { PaymentMethodsComponent } from './sections/payment-methods.component';
import { ViewCartPanelComponent } from './sections/view-cart-panel.component';

/** The checkout of the cart: which sections it has, and in which order. */
@Component({
  selector: 'app-standard-view',
  imports: [
    Accessory2CarouselComponent,
    BenefitsSectionComponent,
    CheckoutCartItemsComponent,
    CheckoutColumnComponent,
    CheckoutFrameComponent,
    EcoluneMemberComponent,
    OrderDetailsComponent,
    PaymentHostSectionComponent,
    PaymentMethodsComponent,
    PhDiscountCardComponent,
    PointsCollectionComponent,
    ViewCartPanelComponent,
  ],
  templateUrl: './standard-view.component.html',
  styleUrls: ['./view.scss', './standard-view.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardViewComponent implements DoCheck {
  private readonly dialogService = inject(DialogService);
  /**
   * Fields are initialised from top to bottom, and `bar` and `awaitsPayment` below read
   * `settingManager`, `orderContext` and `state`. These injections must stay above them.
   */
  protected readonly settingManager = inject(SettingManager);
  protected readonly platformService = inject(PlatformService);
  protected readonly orderContext = inject(OrderContext);
  protected readonly orderFlowManager = inject(OrderFlowManager);
  protected readonly discountCards = inject(PhDiscountCardService);
  protected readonly state = inject(CheckoutState);
  protected readonly payments = inject(CheckoutPayments);
  protected readonly benefits = inject(CheckoutBenefits);
  protected readonly extras = inject(CheckoutExtras);

  /** Chosen once: a provider has drawn its button into it, and would lose it with another bar. */
  protected readonly bar = barOfOrder(this.state.mode, {
    fixed: this.settingManager.get('isPlaceOrderSticky') || this.state.isDesktop(),
    hasLocation: !!this.orderContext.store?.location,
  });
  /** The first method's component is on its way. It brings the contact form, of a size unknown here. */
  protected awaitsPayment = !this.state.isAtTable;

  /**
   * Runs in each change detection pass before this component's own template is checked, so the
   * template sees the new value in the same pass. It has to stay cheap.
   */
  ngDoCheck(): void {
    const { paymentInstance, selectedConfig } = this.payments;
    // Either sign is enough. If neither holds, the wait ends without a component, and that goes
    // for the very first check as well.
    const isComing = this.dialogService.isLoadingPayment || !!selectedConfig;
    // The assignment happens only while the flag is true, so it can fall but not rise again. While
    // loading without an instance it stays true; once the instance is there it turns false; if a
    // later change of method leaves no instance for a while, it is still false, and the page does
    // not go back to waiting.
    this.awaitsPayment &&= isComing && !paymentInstance;
  }
}
