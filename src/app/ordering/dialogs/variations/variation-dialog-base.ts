import { Directive, inject, type OnInit } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { CartService } from '../../../engine/cart/cart.service';
import { isUnlockCategoryType } from '../../../engine/cart/order-lines';
import type {
  ItemDialogInput,
  VariationsDialogResult,
} from '../../../engine/selection/item-dialog-input';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { HistorySteps } from '../../../platform/navigation/history/history-steps';
import { BasePage } from '../../../ui/base-page';

/** A dialog that answers with one variation of an item, and stays open beneath what follows. */
@Directive()
export abstract class VariationDialogBase extends BasePage implements OnInit {
  readonly orderContext = inject(OrderContext);
  readonly cartService = inject(CartService);

  /** Whether this dialog lies above another. */
  readonly showBack = (inject(HistorySteps).state.auxDepth ?? 0) > 1;

  category?: Category;
  mainItemGroup?: ItemGroup;
  /** Cheapest first. */
  variationsItems: Item[] = [];

  /** The unlock dialog beneath holds picks, and must answer its opener. */
  protected get closesOneLevel(): boolean {
    return isUnlockCategoryType(this.category?.type);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.initData();
  }

  initData(): void {
    const input = this.navParams.input as ItemDialogInput;
    this.category = input.category;
    this.mainItemGroup = input.mainItemGroup;
    this.variationsItems = input.variationsItems ?? [];
  }

  /** Whether the item is out of stock, or cannot be completed at the order's time. */
  isSoldOut(item?: Item): boolean {
    const { cartService: cart } = this;
    const { store } = this.orderContext;
    if (!item || !store || cart.isSoldout(item)) return true;
    return !cart.canComplete(store, this.category, item);
  }

  protected answer(result: VariationsDialogResult): void {
    this.dialogService.submitAuxDialog(result);
  }
}
