/** The records in which a way to pay travels: from the back end's configuration to a paid order. */
import type { Type } from '@angular/core';
import type { ConfigService } from '../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import type { MemberRecord } from '../../../core/context/member/member-record';
import type { PlacedOrder } from '../../../model/order/placed-order';
import type { BasePaymentComponent } from '../base/base-payment.component';

/** The class of a payment component. Its static members may use `inject()` until they first wait. */
export interface PaymentComponentType extends Type<BasePaymentComponent> {
  isAvailable(config: PaymentConfig): boolean | Promise<boolean>;
  preloadScript_static?(configService: ConfigService, config: PaymentConfig): unknown;
}

/** One line of a payment list. It carries every member of its configuration too. */
export interface PaymentEntry extends Omit<KnownMembers<PaymentConfig>, 'name'> {
  component: PaymentComponentType;
  /** Shown through the key "payments.<name>", unless `useConfigTranslation` is set. */
  name: string | null;
  /** Keys for `paymentIcon`. */
  iconName: string[];
  /** The very record of the context. The e-wallet has none. */
  config?: PaymentConfig;
  /** The row has a button. The three texts are keys below "pay.components.". */
  button?: boolean;
  paymentDesc1?: string;
  paymentDesc2?: string;
  btnName?: string;
  btnCallback?: () => void;
}

/** `Omit` would lose the named members of a type that also takes any other. */
type KnownMembers<T> = { [Name in keyof T as string extends Name ? never : Name]: T[Name] };

/**
 * What is posted inside the order: a copy of the configuration, with what the component has learnt.
 * Never a card number or a security code.
 */
export interface Charge extends PaymentConfig {
  /** Where the provider sends the guest. The back end puts the order's id in place of "@orderId". */
  returnUrl?: string;
  cancelUrl?: string;
  pendingUrl?: string;
  successUrl?: string;
  /** The chosen name of the configuration's `label`. */
  subpay?: string | null;
}

/** What a component answers when the guest pays. */
export interface PaymentStartResult {
  /** A page does nothing with a result that says true. */
  async: boolean;
  /** Empty for a free order, null for the e-wallet. */
  charge: Charge | null;
  successCallback?: (answer: PostedOrderResponse) => void;
  failCallback?: (error?: unknown) => void;
  /** The hotel guest whose room is charged. */
  pmsMember?: MemberRecord;
  /** Orders that a check has posted already; the page takes the first and posts nothing. */
  ordersAfterServerVerify?: PlacedOrder[];
}

export type PaymentStarted = (result: PaymentStartResult) => void;
export type PaymentFailed = (error?: { message?: string }) => void;

/** The charge as the back end returns it. Each gateway adds members of its own. */
export interface PostedCharge {
  id?: string | number;
  gateway?: string;
  type?: string;
  subtype?: string;
  /** Where the guest pays. For a form post it may hold the form's fields instead, as JSON. */
  paymentUrl?: string;
  paymentInfo?: Record<string, unknown>;
  token?: string;
  successUrl?: string;
  returnUrl?: string;
  [member: string]: unknown;
}

/** The back end's answer to a posted order. */
export interface PostedOrderResponse {
  data: PlacedOrder;
  charge?: PostedCharge;
}

/** What the pending page draws. */
export interface PaymentCodeParams {
  qrData?: string;
  /** Already translated. */
  qrCodeTitle?: string;
  qrCodeLogo?: string;
  isShowPaymeQrcode?: boolean;
  isShowPaynowQrcode?: boolean;
  isShowStandardQrcode?: boolean;
}

/** A component hands a posted order back to its page. Without a flag the order's detail opens. */
export interface CheckoutPageHandleParams {
  order: PlacedOrder;
  /** The pending page opens and draws `params`. */
  isShowQrcodePage?: boolean;
  params?: PaymentCodeParams;
  /** False keeps the paying page in the history. */
  isReplaceUrl?: boolean;
  /** The pending page opens and shows the account to transfer to. */
  isXenditDetail?: boolean;
  /** Only the back end knows whether it was paid: the order's page tells, and ends the cart if so. */
  isInDoubt?: boolean;
}
