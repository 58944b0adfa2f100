import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { displayTotal } from '../../base/display-total';
import { OrderPageBase } from '../../base/order-page-base';
import { PreOrderStep } from '../../base/pre-order-step';

export interface OrderMinimumCheck {
  /** The store's minimum order amount. */
  value: number;
  /** True while the order is below it. */
  status: boolean;
}

/** The bar at the foot of the ordering screens, with the one action that moves the order on. */
@Component({
  selector: 'app-cart-action',
  imports: [IconComponent, PriceDisplayPipe, TranslatePipe],
  templateUrl: './cart-action.component.html',
  styleUrl: './cart-action.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CartActionComponent extends OrderPageBase implements OnInit, DoCheck {
  readonly orderFlowManager = inject(OrderFlowManager);
  private readonly preOrderStep = inject(PreOrderStep);

  /** The host is the cart of a menu that can only be looked at. */
  @Input() cart = false;
  @Input() showSelectDiningPreference = false;
  @Input() disableCheckout = false;
  @Input() notConfirmed = false;
  @Input() checkOrderMin?: OrderMinimumCheck | null;
  /** The host shows the cart already, so the next step is the checkout. */
  @Input() cartPage = true;
  /** Every tap goes to the host, which tests the minimum and saves a pre-order itself. */
  @Input() hostChecks = false;

  @Output() readonly checkout = new EventEmitter<void>();

  hideTotal = false;

  protected count = 0;
  /** How often the count has changed since it appeared. */
  protected countChanges = 0;

  protected get total(): number {
    return displayTotal(this.orderManager, this.digitalCouponService);
  }

  protected get action(): 'checkout' | 'preference' | null {
    if (this.cart) return this.orderContext.mode === 'view' ? 'preference' : null;
    return this.showSelectDiningPreference ? 'preference' : 'checkout';
  }

  protected get label(): string {
    if (this.orderContext.isAtTable) return 'byod.components.cart.confirm';
    if (this.savesPreOrder) return 'byod.components.cart.save-order';
    return this.cartPage ? 'byod.components.cart.checkout' : 'byod.components.cart.view-cart';
  }

  private get savesPreOrder(): boolean {
    return this.cartPage && this.orderContext.mode === 'preorder';
  }

  ngOnInit(): void {
    this.hideTotal = this.cartService.isHideTotal();
  }

  ngDoCheck(): void {
    // Of all stalls of a food court, like the total beside it.
    const count = this.orderManager.getManagers().reduce((sum, { count }) => sum + count, 0);
    if (count === this.count) return;
    this.countChanges = this.count ? this.countChanges + 1 : 0;
    this.count = count;
  }

  async checkoutClicked(): Promise<void> {
    if (this.hostChecks) return this.checkout.emit();
    if (this.checkOrderMin?.status) {
      const price = `${this.context.currencySign} ${this.checkOrderMin.value}`;
      const message = this.t.instant('byod.components.cart.min-order-update', { price });
      this.dialogService.showAlert('', message);
    } else if (this.savesPreOrder) {
      await this.preOrderStep.save();
    } else {
      this.checkout.emit();
    }
  }

  checkoutDisabled(): boolean {
    const hasNothing =
      this.orderManager.isEmpty() &&
      !this.orderManager.hasOfferAlone() &&
      !this.settingManager.get('allowEmptyOrderToCart');
    return hasNothing || this.disableCheckout || this.notConfirmed;
  }

  selectPreferenceClicked(): void {
    this.orderFlowManager.smartShowModeSelector();
  }
}
