/** Adyen's drop-in as far as we use it, and what the provider gives the dialog that shows it. */
import type { PaymentConfig } from '../../../core/context/init/init-document';
import type { DialogService } from '../../../ui/dialogs/dialog.service';
import type { PaymentScope } from '../../framework/base/payment-scope';
import type { PaymentStarted } from '../../framework/methods/payment-records';
import type { AdyenForm } from './adyen.service';

export interface DropIn extends AdyenForm {
  setStatus(status: 'loading' | 'ready'): unknown;
}

/** What the guest has entered; card data comes encrypted. */
export interface DropInState {
  data?: object;
}

/** The back end's set-up for one order. */
export interface DropInMethods {
  paymentMethods?: { type: string }[];
  storedPaymentMethods?: unknown[];
  /** The settings of the two phone wallets. */
  extra?: { google?: object; apple?: object };
}

export interface DropInInput {
  paymentConfig: PaymentConfig;
  /** Has the paying page post the order. */
  postOrder: PaymentStarted;
  /** Its overlay is on until the drop-in is there. */
  dialogService: DialogService;
  /** Tells which order is being paid, and whether that is the cart. */
  scope: PaymentScope;
}

export interface DropInCheckout {
  create(kind: 'dropin'): { mount(selector: string): DropIn };
}

declare global {
  interface Window {
    /** A class up to version 4; in version 5 a function that answers later. */
    AdyenCheckout?: (new (configuration: object) => DropInCheckout) &
      ((configuration: object) => Promise<DropInCheckout>);
  }
}
