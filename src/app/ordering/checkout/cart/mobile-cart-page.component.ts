/*
 * Wraps the cart panel in a page with a top bar and shows a loading text until the menu is there.
 * The panel's two events are passed on: a tapped suggestion goes to the inherited item selection,
 * and a passed checkout to CheckoutEntry. While the page lives, it also asks OrderStarter for an
 * awaited order, at the start and on each return to the tab.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, fromEvent, startWith } from 'rxjs';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import { FavoriteItemsButtonComponent } from '../../../shared/page/buttons/favorite-items-button.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { CheckoutEntry } from '../../menu/actions/checkout-entry';
import { OrderStarter } from '../../menu/loading/order-starter';
import { TopBarComponent } from '../views/top-bar.component';
import { CartComponent } from './cart.component';

/** The cart panel as a page, for screens that have no room for it beside the menu. */
@Component({
  selector: 'app-mobile-cart-page',
  imports: [
    CartComponent,
    ContainerLayoutComponent,
    FavoriteItemsButtonComponent,
    TopBarComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-layout [loading]="!orderContext.menu">
      <app-checkout-top-bar nav [heading]="'byod.components.cart.cart' | translate">
        @if (checkFavorite()) {
          <app-favorite-items-button />
        }
      </app-checkout-top-bar>
      <p ngProjectAs="[loading]" class="soft" role="status">{{ 'a11y.loading' | translate }}</p>
      @if (orderContext.menu) {
        <app-cart center (checkout)="checkoutClicked()" (selected)="itemSelected($event)" />
      }
    </app-container-layout>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    app-cart {
      max-width: var(--page-narrow);
      height: 100%;
      margin-inline: auto;
    }
  `,
  providers: [CheckoutEntry],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MobileCartPageComponent extends ItemSelectionPage implements OnInit {
  private readonly favorites = inject(FavoriteItemService);
  /**
   * Comes from this component's own providers, so each page gets a fresh one that goes when the
   * page does.
   */
  private readonly checkoutEntry = inject(CheckoutEntry);
  private readonly orderStarter = inject(OrderStarter);
  /**
   * Needed because ngOnInit runs outside an injection context, where takeUntilDestroyed cannot
   * find it by itself. Without that operator the listener on the document would outlive the page.
   */
  private readonly destroyRef = inject(DestroyRef);

  override ngOnInit(): void {
    super.ngOnInit();
    const { order } = this.orderManager;
    // Tracked once per opening of the page, not on each return to the tab, and not at all without
    // an order.
    if (order) this.analyticsService.trackViewCart(order);
    // Not only now: the connection may be back, or the cart ordered, when the guest returns to this tab.
    fromEvent(document, 'visibilitychange')
      .pipe(
        startWith(null),
        filter(() => !document.hidden),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => void this.orderStarter.openAwaitedOrder());
  }

  /**
   * The template calls this on every change detection, so it should only read what is already at
   * hand.
   */
  checkFavorite(): boolean {
    const isOffered = this.settingManager.get('menu.showFav') && this.isLoggedIn();
    // The button needs all three: the setting, a guest who is logged in and at least one favorite.
    // An empty list hides it.
    return isOffered && this.favorites.favoriteItems.length > 0;
  }

  checkoutClicked(): void {
    // Reached only through the panel's checkout event, so the cart's checks have already passed
    // and are not repeated here.
    this.checkoutEntry.fromCartPage();
  }
}
