/** The records of an order, as a guest posts them and as pricing completes them. */
import type { Json, Member } from '../records.ts';

export interface LineItem extends Json {
  id: string;
  quantity: number;
  price?: number;
  /** Units that the dish includes, and that cost nothing. */
  baseQty?: number;
  mgroups?: LineGroup[] | null;
}

export interface LineGroup extends Json {
  items: LineItem[];
}

export interface Line extends Json {
  quantity: number;
  groups: LineGroup[];
  categoryType?: string;
}

export interface PricedLine extends Line {
  /** Of one unit, as is `usedPoints`. */
  total: number;
  /** Only of what is paid with points. */
  usedPoints?: number;
}

export interface Condition extends Json {
  type: string;
  code?: string;
  amount?: number;
  /** Of a coupon set: its codes, which no answer echoes. */
  codes?: string[];
  /** The roles of the discount cards that count. */
  demos?: string[];
}

export interface Benefit extends Json {
  type: string;
  amount?: number;
  percent?: number;
  /** It counts only on the card holders' share of the party's order. */
  paxDiscountable?: boolean;
}

export interface Discount extends Json {
  id: number;
  conditions?: Condition[];
  benefits?: Benefit[];
  /** Where it applies; everywhere when empty. */
  modes?: string[];
  enabledStoreIds?: number[];
}

/** A discount that was applied. */
export interface Promotion extends Discount {
  amount: number;
}

/** A member's coupon: one grant of a reward. */
export interface Offer extends Json {
  id: number;
  memberId?: number;
  used?: boolean;
  usedDate?: number;
  expire?: number;
  reward: Json & { id: number; discount?: Discount };
}

/** Who orders, with the offers that are theirs to use now. */
export interface Customer extends Member {
  offers: Offer[];
}

export interface OrderRecord extends Json {
  uuid?: string;
  /** The mode: "takeaway", "delivery", "byod" (at a table), "preorder", "checkout" (a bill) … */
  type?: string;
  storeId?: number | string;
  spot?: string;
  orderitems?: Line[];
  /** A food court's order has one for each stall, and no lines of its own. */
  subs?: OrderRecord[];
  promoCode?: string | null;
  promoCodes?: string[] | null;
  offers?: { id: number | string }[];
  /** The discount cards that the party has shown, and how many it is. */
  identifications?: { role: string }[];
  groupSize?: number;
  /** The programmes that the guest joins with the order. */
  programs?: string[];
  tips?: number;
  /** The points that the guest wishes to pay with. */
  usedPoints?: number;
  charge?: Json;
}

/** What the lines of an order, or of several, come to before delivery, tip and points. */
export interface Figures {
  total: number;
  usedPointsForItem: number;
  promotions: Promotion[];
  /** What the promotions are worth; `discount` is as much of it as the total allows. */
  fullDiscount: number;
  discount: number;
  handling: number;
  service: number;
}

export interface Goods extends OrderRecord, Figures {
  orderitems: PricedLine[];
  subs?: PricedOrder[];
}

export interface PricedOrder extends Goods {
  grandTotal: number;
  /** What is left for the chosen way of paying. */
  chargeAmount: number;
  /** Why the order cannot be placed as it is. */
  exception?: { key: string; code: number; extras: Json };
}

/** An order that the back end keeps. */
export interface Order extends PricedOrder {
  id: number;
  status: string;
  statusHistory: { status: string; timestamp: number }[];
  /** Counts the changes; a client drops a live document that is not newer than its own. */
  update: number;
  paid: boolean;
  subs?: Order[];
  /** Of a table's bill: the orders that it pays. */
  orderIds?: number[];
  usedEcredit?: number;
}

/** What the back end notes of an order and tells nobody. */
export interface Sale {
  buyer?: Member;
  /** The answer's `charge`, for a post that comes again. */
  charge?: Json;
  /** From this moment the store stands by the order, and the kitchen works on it. */
  takenAt?: number;
  movedAt?: number;
  /** Where it was posted to. */
  origin?: string;
}
