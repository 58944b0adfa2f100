import type { Discount } from '../../../model/discount/discount';
import type { Id } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { Offer } from '../../../model/order/offer';
import type { Order } from '../../../model/order/order';
import type { OrderItem } from '../../../model/order/order-item';

/** Each kind of pending action with its parameters. `flow` is "order" or "checkout". */
export interface OrderActionParams {
  addItem: { itemId: Id; isRecommend?: boolean };
  /** `itemObj` is shown when the chosen store does not have the item. */
  addSearchItem: { itemId: Item['id']; itemObj: Item };
  /** Without `offer`, the member's offer of that id is fetched. */
  addCrmOffer: { offer?: Offer | null; flow?: string; offerId?: Id };
  /** A text, as it comes from an address, is the code of an item. */
  addDiscount: { discount?: Discount | string; flow?: string; code?: string };
  addDiscountCodes: { code: string };
  addOrder: { order: Order };
  addOrderItem: { orderitem: OrderItem };
  addPreorder: { order: Order };
}

export type OrderActionKind = keyof OrderActionParams;

/** Work for the menu page, waiting until there is an order. */
export type OrderAction<Kinds extends OrderActionKind = OrderActionKind> = {
  [Kind in Kinds]: {
    action: Kind;
    params: OrderActionParams[Kind];
    /** True: the order manager applies it unasked. False: the menu page takes it to the guest. */
    auto: boolean;
  };
}[Kinds];
