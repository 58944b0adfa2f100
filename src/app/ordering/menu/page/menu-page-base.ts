import { Directive, inject, type Provider } from '@angular/core';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import type { OnAttach } from '../../../platform/navigation/pages/custom-route-reuse-strategy';
import { OrderTimerService } from '../../checkout/order-timer.service';
import { CheckoutEntry } from '../actions/checkout-entry';
import { EntryArticles } from '../actions/entry-articles';
import { TableStep } from '../actions/table-step';
import { DirectorySelection } from '../loading/directory-selection';
import { ServiceState } from '../service/service-state';
import { MenuPrompts } from './state/menu-prompts';
import { MenuState } from './state/menu-state';
import { MenuView } from './state/menu-view';

/** What every page with a menu provides. Each injects only those before it. */
export const MENU_PROVIDERS: Provider[] = [
  MenuState,
  ServiceState,
  MenuPrompts,
  MenuView,
  EntryArticles,
  TableStep,
  CheckoutEntry,
];

/**
 * What the menu page shares with the page of favourites: the layout, the way to the checkout and the
 * table number. It loads nothing, and provides `MENU_PROVIDERS`.
 */
@Directive()
export abstract class MenuPageBase extends ItemSelectionPage implements OnAttach {
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderTimerService = inject(OrderTimerService);
  private readonly selection = inject(DirectorySelection);
  private readonly table = inject(TableStep);
  private readonly checkoutEntry = inject(CheckoutEntry);
  protected readonly view = inject(MenuView);

  constructor() {
    super();
    this.view.pickLayout();
  }

  /** The checkout button of the cart panel. */
  checkoutClicked(): void {
    this.checkoutEntry.fromCartPanel();
  }

  /** The cart button of a phone. */
  mobileCartClicked(): void {
    this.checkoutEntry.fromCartButton();
  }

  openInputTableDialog(): void {
    this.table.openInputTableDialog();
  }

  ngOnAttach(): void {
    const { orderContext } = this;
    this.selection.ensureDirectoryOrderState(orderContext, orderContext.store);
    this.view.itemGrid?.redraw();
    if (orderContext.refreshMenu) this.orderContextManager.recalculateAavailableCategories();
    orderContext.refreshMenu = false;
    this.orderTimerService.startTimer();
  }
}
