/*
 * Starts an order for one store and mode, then opens dialogs against it. ngOnInit() fills the
 * shared order context and loads the menu, and startOrder() creates the order and sets `ready`.
 * From then on a tapped item goes to the inherited itemSelected(), while the rows open their
 * dialogs through open() or the unlock handlers. Rows are functions outside the class, so what
 * they use of the page has to stay public.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LineEditor } from '../../engine/cart/line-editor';
import { OrderContextManager } from '../../engine/loading/order-context-manager';
import { InventoryService } from '../../engine/menu/inventory.service';
import { ItemSelectionPage } from '../../engine/selection/item-selection-page';
import { UnlockCategoryHandlerService } from '../../engine/selection/unlock/unlock-category-handler.service';
import { UnlockItemHandlerService } from '../../engine/selection/unlock/unlock-item-handler.service';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { OrderItem } from '../../model/order/order-item';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { PLAYGROUND_ROWS } from './playground-rows';

const DEFAULT_STORE_ID = 5;

/**
 * Opens the ordering dialogs without a cart or a checkout, for developers and journeys: a bare menu,
 * the order with a way to edit each line, and a button for every other dialog.
 * The query may name `storeId` and `mode`, and `mandatory` for dialogs that insist on a choice.
 */
@Component({
  selector: 'app-dialog-playground',
  imports: [LocaleStringPipe, PriceDisplayPipe],
  templateUrl: './playground.component.html',
  styleUrl: './playground.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlaygroundComponent extends ItemSelectionPage implements OnInit {
  readonly unlockCategories = inject(UnlockCategoryHandlerService);
  readonly unlockItems = inject(UnlockItemHandlerService);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly inventoryService = inject(InventoryService);
  /**
   * Handed to takeUntilDestroyed() explicitly, because ngOnInit() runs outside an injection
   * context, where that operator could not find it by itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  protected readonly lineEditor = inject(LineEditor);

  protected readonly rows = PLAYGROUND_ROWS;
  protected ready = false;
  /** What the last dialog of a row has answered, as JSON. */
  protected answer = '';

  override ngOnInit(): void {
    super.ngOnInit();
    // The query holds text, so "12" becomes 12. The default applies only when the parameter is
    // absent.
    const storeId = Number(this.navParams.get('storeId') ?? DEFAULT_STORE_ID);
    const mode = this.navParams.get('mode') ?? 'takeaway';
    // Changes the existing context instead of replacing it, so others that hold the object see the
    // values. It happens before the menu is requested.
    Object.assign(this.orderContext, { storeId, mode, viewMode: mode === 'view' });
    this.cartService.setByodDialog(this.dialogService);
    this.orderContextManager
      .getMenuWithSession(storeId, mode)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // Only the store is taken from the result. If loading fails, startOrder() is not called
        // and `ready` stays false.
        next: ([store]) => this.startOrder(store, mode),
        error: (error) => this.dialogService.showError(error),
      });
  }

  /** Opens the dialog at `order/dialog/<path>` and shows its answer. */
  open(path: string, input: object = {}): void {
    // "upsell" leads to `order/dialog/upsell`. The earlier answer stays on show until the new
    // dialog gives its own.
    this.dialogService.openAux(`order/dialog/${path}`, input, {}, (result) => {
      this.answer = JSON.stringify(result);
    });
  }

  /**
   * Looks at the first group only and prefers its parent items to the full list. A category
   * without groups gives an empty list.
   */
  protected itemsOf({ groups: [group] }: Category): Item[] {
    return group?.parentItems ?? group?.items ?? [];
  }

  protected tap(category: Category, item: Item): void {
    // Any non-empty value switches this on, even the text "false".
    const opt = this.navParams.get('mandatory') ? { mandatory: true } : null;
    // Has to name the same group that itemsOf() reads, or the item would be passed on with a group
    // it is not in.
    this.itemSelected({ category, itemgroup: category.groups[0], item, opt });
  }

  /** "Burger, 2 Cheese, Cake "Ann"". */
  protected describe({ items }: OrderItem): string {
    // Parts with a quantity of 0 are dropped. A quantity of 1 becomes `false` and a missing
    // message `undefined`, and filter(Boolean) removes both, so "Burger" carries neither a number
    // nor a stray space.
    return items
      .filter(({ quantity }) => quantity > 0)
      .map(({ quantity, name, custom }) =>
        [quantity > 1 && quantity, name, custom?.message && `"${custom.message}"`]
          .filter(Boolean)
          .join(' '),
      )
      .join(', ');
  }

  /**
   * Runs once the menu is there. `ready` comes last, so it is not true before the order exists,
   * and stays false if a step before it throws.
   */
  private startOrder(store: Store, mode: OrderMode): void {
    this.store = store;
    this.orderManager.createOrder(store, mode, {}, this.memberContext.member);
    this.inventoryService.listen(store, store.menu);
    this.orderContextManager.setAllConfirmed();
    this.orderContextManager.recalculateAavailableCategories();
    this.ready = true;
  }
}
