import { Directive, inject } from '@angular/core';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import type { LayoutService } from '../../../engine/loading/layout.service';
import { ExclusiveItemService } from '../../../engine/menu/exclusive-item.service';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import type { OnAttach } from '../../../platform/navigation/pages/custom-route-reuse-strategy';
import { PromptQueue } from '../../../platform/navigation/dialogs/prompt-queue';
import { OrderTimerService } from '../../checkout/order-timer.service';
import { CheckoutEntry } from '../actions/checkout-entry';
import { EntryArticles } from '../actions/entry-articles';
import { TableStep } from '../actions/table-step';
import { DirectorySelection } from './directory-selection';

/** What the menu page may open by itself, in the order in which it comes before the guest. */
const TURNS = ['notice', 'signIn', 'mode', 'member', 'table', 'time', 'articles', 'link'] as const;

export type Turn = (typeof TURNS)[number];

/**
 * What the menu page shares with the pages that show a part of its menu: the layout, the way to the
 * checkout and the table number. It loads nothing, and reads nothing from the address.
 */
@Directive()
export abstract class MenuPageBase extends ItemSelectionPage implements OnAttach {
  readonly exclusiveItemService = inject(ExclusiveItemService);
  readonly orderContextManager = inject(OrderContextManager);
  readonly orderTimerService = inject(OrderTimerService);
  readonly selection = inject(DirectorySelection);

  readonly prompts = new PromptQueue(TURNS, (turn) => this.isDue(turn));
  readonly articles = new EntryArticles(this);
  readonly table = new TableStep(this);
  private readonly checkoutEntry = new CheckoutEntry(this);

  layout: LayoutService['layout'] = 'default';
  subLayout: LayoutService['subLayout'] = 'order-default';
  gridType: LayoutService['gridType'] = 'MULTI_CAT';
  /** While it is set, the store's information stands in place of the menu. */
  orderMode = false;

  pickLayout(): void {
    this.layoutService.pickLayout();
    ({
      layout: this.layout,
      subLayout: this.subLayout,
      gridType: this.gridType,
    } = this.layoutService);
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
    console.log('Order page reattach');
    const { orderContext } = this;
    this.selection.ensureDirectoryOrderState(orderContext, orderContext.store);
    this.redraw();
    if (orderContext.refreshMenu) this.orderContextManager.recalculateAavailableCategories();
    orderContext.refreshMenu = false;
    this.orderTimerService.startTimer();
  }

  /** For a page whose grid has to measure itself again. */
  redraw(): void {}

  /** Whether prompts of that turn may open now. */
  protected isDue(_turn: Turn): boolean {
    return true;
  }
}
