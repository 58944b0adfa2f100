import type {
  BasePaymentComponent,
  Charge,
  PaymentEntry,
  PaymentStartResult,
} from '../../../payment';

/** How the guest has chosen to pay, on whichever page. */
export interface PaymentChoice {
  readonly selectedConfig: PaymentEntry | null;
  readonly selectedSubPayment: string | null;
}

/** The charge that is posted: the component's, with the chosen sub-payment. */
export function chargeOf(choice: PaymentChoice, { charge }: PaymentStartResult): Charge | null {
  if (!charge || !choice.selectedConfig?.label) return charge;
  return { ...charge, subpay: choice.selectedSubPayment };
}

/** A receipt is asked for, and there is no address to send it to. */
export function lacksReceiptEmail(payment: BasePaymentComponent | undefined): boolean {
  if (!payment?.guestInputOptions.emailReceipt?.show) return false;
  const { receipt, email } = payment.getGuestInfo();
  return !!receipt && !email;
}
