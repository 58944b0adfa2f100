/*
 * Folds the cart's lines behind a button. `open` decides whether the lines are in the page at all,
 * and `asked` whether they enter with an animation. A press sets both, and the end of the
 * animation calls `reveal`, which scrolls the lines into view.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SettingManager } from '../../../../core/context/setting-manager';
import { OrderManager } from '../../../../engine/order/order-manager';
import { expandTrigger } from '../../../../shared/animations/shared-animation-triggers';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { CartCheckoutComponent } from '../../lines/cart-checkout.component';
import { CheckoutState } from '../../page/checkout-state';

/** The cart's lines on a narrow screen, folded away until the guest wants to see them. */
@Component({
  selector: 'app-checkout-view-cart',
  imports: [CartCheckoutComponent, IconComponent, TranslatePipe],
  template: `
    <button type="button" class="list-row" [attr.aria-expanded]="open" (click)="toggle()">
      <app-icon source="mat" name="shopping_cart" size="24" />
      <b class="grow">{{ label | translate }}</b>
      <app-icon class="arrow" source="mat" name="expand_more" size="24" />
    </button>
    @if (open) {
      <div
        #scrollCart
        class="lines"
        [class]="asked ? expand.enter : null"
        (animationend)="reveal(scrollCart)"
      >
        <app-cart-checkout [displayOrder]="orderManager.order" />
      </div>
    }
  `,
  styleUrl: './view-cart-panel.component.scss',
  host: { class: 'list-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ViewCartPanelComponent {
  protected readonly orderManager = inject(OrderManager);

  protected readonly expand = expandTrigger;
  /**
   * Read once, when the panel is created: later changes of the setting or the state do not move
   * it. At a table it starts open whatever the setting says.
   */
  protected open = inject(CheckoutState).isAtTable || inject(SettingManager).get('expandViewCart');
  /** The guest has opened it. A panel that starts open must not scroll the page. */
  protected asked = false;

  protected get label(): string {
    return this.open ? 'byod.pages.checkout-page.hide-cart' : 'byod.pages.checkout-page.view-cart';
  }

  protected toggle(): void {
    // The old `open` is read before either field is set, so both get the same new value. A panel
    // that started open goes to false and false, and the next press makes both true, now with the
    // animation.
    this.open = this.asked = !this.open;
  }

  /**
   * Called at the end of the animation, when the lines have reached their full size. With
   * 'nearest' the page moves no further than needed, and not at all if the lines are already in
   * view.
   */
  protected reveal(lines: HTMLElement): void {
    lines.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }
}
