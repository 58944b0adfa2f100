/**
 * What the back end has made of an order: numbers, statuses, charges and taxes. It stays plain
 * data, and members that are not named here travel with it. Times are milliseconds since 1970;
 * amounts are in the main unit of the store's currency.
 */
import type { Id } from '../id';
import type { Images } from '../image-url';
import type { OrderMode } from './order-mode';

/** A name, with its forms in other languages. */
export interface Named {
  name?: string;
  [localName: `name_${string}`]: string | undefined;
}

export interface PlacedOrder {
  id: Id;
  uuid?: string;
  orderNo?: string;
  /** The number that is announced at the counter. */
  callNo?: string;
  storeId?: Id;
  brandId?: Id;
  courtId?: Id;
  type?: OrderMode;
  /** The ordering session; at a table, the table's key. */
  session?: string;
  spot?: string;
  /** The order's id at the point of sale. */
  backendId?: string;
  payRefId?: string;
  locker?: string;
  extra?: {
    /** The address from which the order was placed. */
    sourceUrl?: string;
    /** A key or text that stands in place of the payment method's name. */
    paymentDisplay?: string;
  };
  /** The receipt of the point of sale, as HTML. */
  posReceipt?: string;

  // Times
  create?: number;
  /** The store's business date, as "YYYY-MM-DD". */
  business?: string;
  /** "GMT" and a signed hour offset. */
  timezone?: string;
  /** The version of the record; it grows with every change. */
  update?: number;
  pickup?: number;
  /** The pickup slot of a catering order. */
  pickupId?: Id;
  schedule?: number;
  expectedDelivery?: number;
  /** A later estimate, which wins. */
  expectedDelivery2?: number;

  // Progress
  status?: string;
  statusHistory?: { status: string; timestamp?: number; source?: string }[];
  /** The address of the order's live document. */
  statusUrl?: string;
  paid?: boolean;
  failed?: boolean;
  /** No further update will come. */
  ended?: boolean;
  /** The back end can be asked whether the payment has failed. */
  canCheckFail?: boolean;
  deliveryStatus?: string;
  /** The type "self" is the store's own courier. */
  courier?: { type?: string };
  deliveryTracker?: { url?: string };
  driver?: { name?: string; phone?: string };
  pickupMethod?: string;
  /** The progress of a curbside pickup. */
  pickupStatus?: string;
  /** `shipping` is then a charge for picking up. */
  takeout?: boolean;
  displayQr?: boolean;
  /** The text of the order's QR code, and the address of a picture of it. */
  qrcode?: string;
  qrcodeUrl?: string;

  // Customer. Phone and e-mail may arrive masked with "*".
  username?: string;
  firstName?: string;
  lastName?: string;
  countryCode?: string;
  phone?: string;
  email?: string;
  note?: string;

  // Money
  /** The sum of the items. */
  total?: number;
  grandTotal?: number;
  /** What is left for the payment method. */
  chargeAmount?: number;
  currency?: string;
  discount?: number;
  /** The sum of the taxes that are added to the prices. */
  tax?: number;
  taxes?: PlacedTax[];
  service?: number;
  handling?: number;
  shipping?: number;
  tips?: number;
  usedPointsForItem?: number;
  /** The payment method; "empty" when nothing was charged. */
  payment?: string;
  subpay?: string;
  gateway?: string;
  /** What the gateway needs to finish the payment. */
  payInfo?: Record<string, unknown>;
  /** The member's e-wallet balance after this order. */
  afterEcredit?: number;
  payments?: PlacedPayment[];

  // Items. A food court's order keeps them in its `subs`, one for each store.
  orderitems?: PlacedOrderItem[];
  gifts?: PlacedGift[];
  subs?: PlacedOrder[];

  // Places
  store?: PlacedStore;
  brand?: { extra?: { surveyUrl?: string; surveyExtBrowser?: boolean } };
  pickupPoint?: Named;
  /** Where a catering order is collected. */
  pickupStore?: PlacedStore;
  /** Live documents do not carry it. */
  address?: PlacedAddress;
  pickupInfo?: {
    vehicle?: string;
    plate?: string;
    vehicleColor?: string;
    note?: string;
    /** The locker's code. */
    qrcode?: string;
  };
}

export interface PlacedTax {
  name?: string;
  amount?: number;
  /** Set when the prices hold the tax already. */
  inclusive?: number | boolean | null;
  /** In a food court, the store that levies it. */
  storeId?: Id;
}

/** One part of the payment, such as that made with points. */
export interface PlacedPayment extends Named {
  type?: string;
  waivePayment?: boolean;
  detail?: { usedPoints?: number; quantity?: number; total?: number | string; amount?: number };
}

export interface PlacedOrderItem {
  id?: Id;
  quantity: number;
  /** The price, and the points, of one. */
  total?: number;
  usedPoints?: number;
  groups?: PlacedGroup[];
  /** The lines of the groups, when the back end has put them in one list. */
  items?: PlacedLine[];
  /** The main item comes first. */
  itemIds?: Id[];
  /** Taken as a reward. */
  redeem?: boolean;
  /** Struck out by the store. */
  voided?: boolean;
  categoryType?: string;
}

export interface PlacedGroup {
  id?: Id;
  name?: string;
  items?: PlacedLine[];
}

/** A dish or a modifier within an order item. */
export interface PlacedLine extends Named {
  id?: Id;
  quantity?: number;
  price?: number;
  points?: number;
  /** "invisible" hides the line. */
  marker?: string;
  custom?: { message?: string[] };
  mgroups?: PlacedGroup[] | null;
  /** Digital coupons that were bought with the line. */
  coupons?: { shareLink?: string }[];
  images?: Images;
}

export interface PlacedGift {
  quantity: number;
  total?: number;
  items?: PlacedLine[];
}

export interface PlacedStore extends Named {
  id?: Id;
  location?: { full?: string; phone?: string };
  fullPhone?: string;
  timezone?: string;
  /** A shop without a counter. */
  virtual?: boolean;
  extra?: { isEShop?: boolean };
  images?: Images;
}

export interface PlacedAddress {
  /** That of the member's saved address. */
  id?: Id;
  name?: string;
  full?: string;
  line?: string;
  admin1?: string;
  neighborhood?: string;
  street?: string;
  streetNo?: string;
  block?: string;
  floor?: string | number;
  unit?: string;
  /** For the rider. */
  note?: string;
}
