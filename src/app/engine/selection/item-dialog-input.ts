import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { OrderItem } from '../../model/order/order-item';

/** What the opener of an item dialog asks of it. */
export interface ItemSelectionOpt {
  /** The dialog cannot be dismissed. */
  mandatory?: boolean;
  /** The dialog was opened by a link. */
  deepLinkMode?: boolean;
  /** The choice goes into the unlock order, unless the input says otherwise. */
  unlockItemMode?: boolean;
  /** When false, the quantity is fixed at `maxQty`. */
  canModifyQty?: boolean;
  maxQty?: number;
  /** Replaces the order's own limits when the quantity is raised. */
  validateCanAddQty?: (item: Item, quantity: number) => boolean;
  /** Called after the dialog has answered. The modifiers dialog gives its line in place of the item. */
  callbackAfterAddToCart?: (
    mainItem: Item | OrderItem | null | undefined,
    orderItem: OrderItem | undefined,
    opt: ItemSelectionOpt,
  ) => void;
  /** The dialog ignores the setting `groupCombo`. */
  ignoreGroupCombo?: boolean;
}

/** An item on its way into the cart, with the place where it was tapped. */
export interface ItemTap {
  category: Category;
  itemgroup: ItemGroup;
  item: Item;
  isRecommend?: boolean;
  isCoupon?: boolean;
  opt?: ItemSelectionOpt | null;
  /** The line being edited. Only the multi-step dialog knows how. */
  editOi?: OrderItem | null;
}

export interface ItemSelection extends Omit<ItemTap, 'editOi'> {
  type?: 'add' | 'remove';
}

/** What an opener hands to a dialog that configures an item. */
export interface ItemDialogInput {
  mainItem?: Item;
  category?: Category;
  /** The group of the category that lists the item. */
  mainItemGroup?: ItemGroup;
  /** The dialog works on the unlock order instead of the cart. */
  isUnlockItem?: boolean;
  isRecommend?: boolean;
  /** The item is paid for by a coupon. */
  isCoupon?: boolean;
  opt?: ItemSelectionOpt | null;
  /** The line being edited. */
  editOi?: OrderItem | null;
  /** Read when `editOi` is absent. */
  oi?: OrderItem;
  custom?: Item['custom'];
  /** The multi-step dialog: the item that was tapped. */
  baseItem?: Item;
  /** The variation dialogs and the multi-step dialog: the items to choose from. */
  variationsItems?: Item[];
}

/** What an opener hands to the modifiers dialog: a line that is in no order yet, or one to edit. */
export interface ModifiersDialogInput {
  orderItem?: OrderItem;
  editOi?: OrderItem;
  edit?: boolean;
  opt?: ItemSelectionOpt | null;
  isCoupon?: boolean;
}

export interface ModifiersDialogResult {
  orderItem?: OrderItem;
}

export interface VariationsDialogResult {
  item?: Item;
}
