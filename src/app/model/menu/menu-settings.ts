import { Data } from '../data';

/** The store's own switches for its menu, charges and rounding. */
export class MenuSettings extends Data {
  checkoutTrimDecimals?: boolean;
  /** "roundhalfup", "rounddown", "roundup" or "roundtonear5". */
  checkoutTrimDecimalsMode?: string;
  checkoutTrimDecimalsPlace?: number;
  /** "rounddown" or "roundup", else to the nearest. */
  discountRoundMode?: string;
  /** "round2discount" rounds the discount, "round2net" what is left to pay. */
  discountRoundMethod?: string;
  discountRoundingPrecision?: number;
  serviceChargeTaxable?: boolean;
  handlingChargeTaxable?: boolean;
  pointsAsPaymentAfterTax?: boolean;
  taxIgnoreDiscount?: boolean;
  /** The one mode in which service is charged; all modes when absent. */
  serviceChargeApplyOrderType?: string;
  serviceChargeApplyAfterDiscounted?: boolean;
  /** Names the item that is charged once for each package. */
  packageCode?: string;
  // The contact fields at the checkout
  hideNameField?: boolean;
  hideEmailField?: boolean;
  hidePhoneField?: boolean;
  nameRequired?: boolean;
  emailRequired?: boolean;
  phoneRequired?: boolean;
  catLayout?: string;
  itemLayout?: string;
  setLayout?: string;
  minTakeawayTotal?: number;
  minDeliveryTotal?: number;
  minDineinTotal?: number;
  maxTakeawayTotal?: number;
  maxDeliveryTotal?: number;
  maxDineinTotal?: number;
  /** Receipts show no prices of items and no taxes. */
  hideOrderHistPrice?: boolean;
  hideTotal?: boolean;
  pickUpTimeLimit?: number | string;
  /** "server" asks the back end for the stock instead of following it live. */
  inventory?: string;
}
