import type { MemberRecord } from '../../core/context/member/member-record';
import type { SentOrder } from '../../engine/order/sent-order';
import type { UnlockOffers } from '../../engine/selection/unlock/unlock-input';
import { Data } from '../data';
import { Discount } from '../discount/discount';
import type { Id } from '../id';
import { unitsOf } from '../rules/order-line';
import { Brand } from '../store/brand';
import { Location } from '../store/location';
import type { Printer } from '../store/printer';
import { Store } from '../store/store';
import { Offer } from './offer';
import { OrderItem } from './order-item';
import type { OrderMode } from './order-mode';
import { type OrderData, writeOrder } from './order-record';
import type { PlacedGift, PlacedPayment } from './placed-order';

/** One named tax of an order. */
export interface OrderTax {
  name?: string;
  amount?: number;
  /** In place of `amount`, in the sub orders of an order over several stores. */
  value?: number;
  /** Contained in the prices, so not added to the grand total. */
  inclusive?: boolean;
  /** The amount on which the tax is due. */
  total?: number;
  rate?: number;
  /** The stall that charges it, in a food court. */
  storeId?: Id;
}

/** Who delivers an order, from which total, and for how much. */
export interface Courier {
  name?: string;
  /** The delivery service behind it. */
  partner?: string;
  minimum?: number;
  fee?: number;
}

/** What a guest orders from one store. The order of a food court lists its stores' in `subs`. */
export class Order extends Data {
  override class = 'Order';
  id?: Id;
  /** Changes with every calculation. */
  uuid?: string;
  /** The order as which these lines may have been placed already. It stays on the device. */
  sent?: SentOrder;
  type?: OrderMode;
  takeout?: boolean;
  status?: string;
  completed = false;
  ended = false;
  failed?: boolean;
  expire?: number;
  sequence?: number;
  batchId?: Id;
  orderNo?: string;
  transactionId?: string;
  /** What the order's discounts unlock, as a pricing or a choice of coupons says. */
  availableUnlockDiscountIds?: Id[];
  availableUnlockDiscounts?: Record<Id, UnlockOffers>;
  payRefId?: string;
  business?: string | number;
  tips?: number;
  containerUser?: string;
  phone?: string;

  brandId: Id = 0;
  brand?: Brand;
  storeId?: Id;
  store?: Store;
  courtId?: Id;
  location?: Location;
  spot?: string;
  session?: string;
  seats?: number;
  stationId?: Id;
  station?: Id;
  printers: Printer[] = [];

  orderitems: OrderItem[] = [];
  itemsCount = 0;
  /** What the order's discounts give away, as a pricing says. */
  gifts?: PlacedGift[];
  subs?: Order[];
  /** This is one store's part of a food court's order. */
  sub?: boolean;
  /** The lines belong to several stores. */
  multi?: boolean;

  /** The sum of the lines. */
  total = 0;
  grandTotal = 0;
  handling = 0;
  shipping = 0;
  courier?: Courier;
  service = 0;
  serviceCharge?: number;
  tax?: number;
  taxes?: OrderTax[];
  rounding = 0;
  multiOrderDiscount?: number;
  multiOrderGrandTotal?: number;

  discount = 0;
  /** The discounts' sum before it is cut to the order's total. */
  fullDiscount?: number;
  usedCashCouponAmt?: number;
  discountCode?: Id;
  discounts: Discount[] = [];
  /** The discounts that the back end has applied. */
  promotions?: Discount[];
  promoCode?: string;
  promoCodes?: string[];
  offers: Offer[] = [];
  newOffers: Offer[] = [];
  /** The part of the discounts that exceeds what there is to pay. */
  overpay = 0;

  usablePoints = 0;
  /** The points that would pay the whole order. */
  maxUsablePoints?: number;
  usedPoints = 0;
  usedPointsAmt = 0;
  reservedPoints = 0;
  usedPointsToMoney = 0;
  usedPointsToItem = 0;
  usedPointsForItem = 0;

  payment?: string;
  payments?: (PlacedPayment & { cardNo?: string })[];
  /** The payment data of the chosen method. */
  charge?: Record<string, unknown>;
  chargeAmount = 0;
  payFee = 0;
  canUseEcredit: number | boolean = 0;
  eqvEcreditAmt = 0;

  member?: MemberRecord;
  memberId?: Id;
  memberNumber?: number;
  memberCode?: string;
  kavriloId?: string;
  deviceId?: string;
  identifications: unknown[] = [];
  email?: string;
  note?: string;
  cutlery = false;
  contactless = false;
  ereceipt?: unknown;
  loveCode?: string;
  companyCode?: string;
  source?: string;
  sourceUrl?: string;
  container?: string;
  extra?: Record<string, unknown>;

  /** The record to save or, in its clean form, to price and place. */
  static toOrderData(order: Order, clean = false): OrderData {
    return writeOrder(order, clean);
  }

  /** The units of all lines. */
  static getCount(order: Order): number {
    return unitsOf(order.orderitems);
  }

  static flattenItems(order: Order): void {
    for (const line of order.orderitems) OrderItem.flattenItems(line);
  }

  /** Prices the order by the first selected item of each group, without any charge. */
  calculate(): void {
    this.grandTotal = 0;
    for (const line of this.orderitems) {
      line.total = line.groups.reduce((sum, group) => sum + (group.selected?.[0]?.price ?? 0), 0);
      this.grandTotal += line.total;
    }
  }

  override toProperty(name: string, value: unknown): unknown {
    switch (name) {
      case 'orderitems':
        return Data.toDataArray(OrderItem, value);
      case 'promotions':
        return Data.toDataArray(Discount, value);
      case 'location':
        return Data.toData(Location, value);
      case 'brand':
        return Data.toData(Brand, value);
      case 'store':
        return Data.toData(Store, value);
      case 'offers':
      case 'newOffers':
        return Data.toDataArray(Offer, value);
      default:
        return value;
    }
  }
}
