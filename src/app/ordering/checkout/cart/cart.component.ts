/*
 * Gathers what the cart panel shows and guards the way out of it. The suggestions are worked out
 * anew whenever the available categories change, and are shown in the panel or kept for a dialog,
 * as the setting says. A tap on the checkout button goes through CartChecks, which calls back only
 * when the guest may go on; the panel then emits an event and leaves the navigation to its host.
 * Separate checks tell when a dining preference has to be chosen first.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { CateringService } from '../../../engine/menu/catering.service';
import { MenuManager } from '../../../engine/menu/menu-manager';
import { OrderLimits } from '../../../engine/order/order-limits';
import type { ItemSelection } from '../../../engine/selection/item-dialog-input';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { PointDisplayPipe } from '../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { displayTotal } from '../../base/display-total';
import { OrderPageBase } from '../../base/order-page-base';
import { KavriloMembershipLinkCardComponent } from '../../benefits/programmes/kavrilo-membership-link-card.component';
import { SelectedCouponComponent } from '../../benefits/rewards/selected-coupon.component';
import { CartActionComponent } from '../../menu/bars/cart-action.component';
import { EmptyCartComponent } from '../lines/empty-cart.component';
import { LineListComponent } from '../lines/line-list.component';
import { LineControls } from '../lines/line/line-controls';
import { CartChecks } from './cart-checks';
import { CartControls } from './cart-controls';
import { CartSuggestionsComponent } from './cart-suggestions.component';
import { MinimumOrderComponent } from './minimum-order.component';
import { type Suggestions, suggestionsFor } from './suggestions';

/**
 * The cart panel: the order's lines, their total, and the button that leads on. It loads with the
 * menu, so it imports nothing of the checkout page or of payment.
 */
@Component({
  selector: 'app-cart',
  imports: [
    CartActionComponent,
    CartSuggestionsComponent,
    EmptyCartComponent,
    IconComponent,
    KavriloMembershipLinkCardComponent,
    LineListComponent,
    MinimumOrderComponent,
    PointDisplayPipe,
    PriceDisplayPipe,
    SelectedCouponComponent,
    TranslatePipe,
  ],
  providers: [{ provide: LineControls, useClass: CartControls }],
  templateUrl: './cart.component.html',
  styleUrl: './cart.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CartComponent extends OrderPageBase {
  private readonly menuManager = inject(MenuManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly catering = inject(CateringService);
  private readonly flow = inject(OrderFlowManager);
  protected readonly hotelService = inject(HotelService);
  protected readonly orderLimits = inject(OrderLimits);
  /**
   * Injected by the base token, but the providers above make it a CartControls of this panel's
   * own.
   */
  protected readonly controls = inject(LineControls);
  protected readonly checks = inject(CartChecks);
  /**
   * Handed to the checks, which may wait for an answer about delivery and must then know whether
   * this panel still exists.
   */
  private readonly destroyRef = inject(DestroyRef);

  /** All checks have passed; the host decides where the guest goes. */
  @Output() readonly checkout = new EventEmitter<void>();
  /** The guest has tapped a suggested item. */
  @Output() readonly selected = new EventEmitter<ItemSelection>();

  /**
   * Stays undefined until the first event arrives, and becomes so again when no suggested item can
   * be had.
   */
  protected suggestions?: Suggestions;

  constructor() {
    super();
    // This belongs in the constructor: takeUntilDestroyed without an argument needs an injection
    // context, which ngOnInit does not have.
    this.orderContext
      .listen('availableCategories')
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.suggestions = suggestionsFor(this.orderManager, this.menuManager)));
  }

  /**
   * A figure for display, worked out with the coupons; CartChecks compares the limits with the
   * order's own total.
   */
  protected get total(): number {
    return displayTotal(this.orderManager, this.digitalCouponService);
  }

  protected get showsSuggestions(): boolean {
    // A store that is not loaded, or has no extra settings, counts as no e-shop.
    return !this.checks.suggestsInDialog && !this.context.store?.extra?.['isEShop'];
  }

  protected get showsMemberLink(): boolean {
    const isLinked = this.settingManager.get('linkKavriloMember');
    return isLinked && !this.orderLimits.isPaylater();
  }

  checkoutClicked(): Promise<void> {
    // The promise also resolves when a check has stopped the guest, so only the checkout event
    // tells that the way is free.
    return this.checks.run(this.suggestions, this.destroyRef, () => this.checkout.emit());
  }

  isShowSelectDiningPreference(): boolean {
    const { flow } = this;
    // Both must hold: an unconfirmed menu-first order whose mode is not chosen at the checkout
    // gets no such button from this part. The catering case counts on its own.
    const asksNow = flow.isMenuFirstFlowAndNotConfirmed() && flow.isOrderModeSelectionOnCheckOut();
    return asksNow || this.isCateringAndNotCompleted();
  }

  isCateringAndNotCompleted(): boolean {
    // The mode is compared first, so the catering service is not asked about orders of another
    // mode.
    return (
      this.orderManager.mode === 'catering' &&
      !this.catering.isCompleted(this.directoryContext.state)
    );
  }
}
