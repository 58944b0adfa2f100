/*
 * Frames the grid of favourites with the toolbar, cart and cart action. What a menu page needs
 * comes from MenuPageBase and MENU_PROVIDERS; this class adds the order mode that applies when the
 * page opens.
 */
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import type { OrderMode } from '../../../model/order/order-mode';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { CartComponent } from '../../checkout/cart/cart.component';
import { CartActionComponent } from '../bars/cart-action.component';
import { OrderToolbarComponent } from '../bars/order-toolbar.component';
import { MENU_PROVIDERS, MenuPageBase } from '../page/menu-page-base';
import { FavoriteItemGridComponent } from './favorite-item-grid.component';

/** The member's favourites on the menu that is already loaded, with the menu page's bars and cart. */
@Component({
  selector: 'app-favorite-item-page',
  imports: [
    CartActionComponent,
    CartComponent,
    ContainerLayoutComponent,
    FavoriteItemGridComponent,
    OrderToolbarComponent,
  ],
  templateUrl: './favorite-item-page.component.html',
  styleUrl: './favorite-item-page.component.scss',
  providers: MENU_PROVIDERS,
  host: { '(window:resize)': 'view.pickLayout()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FavoriteItemPageComponent extends MenuPageBase implements OnInit {
  /**
   * Worked out once in ngOnInit, so a later change of mode in the order context does not reach it.
   */
  currentMode?: OrderMode | null;

  override ngOnInit(): void {
    super.ngOnInit();
    // The page's own parameter wins over the order's mode, and the default comes last. An empty
    // string counts as missing at each step.
    this.currentMode =
      this.navParams.get('mode') || this.orderContext.mode || this.context.defaultStoreMode;
  }
}
