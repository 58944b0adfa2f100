/** What Google Pay is asked, in the browser and through the phone app alike. */
import type { PaymentConfig } from '../../../core/context/init/init-document';

export type CardMethod = google.payments.api.PaymentMethodSpecification;
export type Transaction = google.payments.api.TransactionInfo;

const API_VERSION = { apiVersion: 2, apiVersionMinor: 0 };

/** The cards that the merchant takes, and the gateway for which their token is made. */
export function cardMethod({
  gateway = '',
  merchantId = '',
  allowedAuthMethods,
  allowedCardNetworks,
}: PaymentConfig): CardMethod {
  const parameters = {
    allowedAuthMethods: allowedAuthMethods?.length ? allowedAuthMethods : ['CRYPTOGRAM_3DS'],
    allowedCardNetworks: allowedCardNetworks?.length ? allowedCardNetworks : ['MASTERCARD', 'VISA'],
  } as google.payments.api.CardParameters;
  return {
    type: 'CARD',
    parameters,
    tokenizationSpecification: {
      type: 'PAYMENT_GATEWAY',
      parameters: { gateway, gatewayMerchantId: merchantId },
    },
  };
}

/** Google Pay opens no sheet for an amount with one decimal. */
export function transaction(amount: number, currencyCode: string): Transaction {
  return { currencyCode, totalPriceStatus: 'FINAL', totalPrice: amount.toFixed(2) };
}

export function readinessRequest(
  allowedPaymentMethods: CardMethod[],
): google.payments.api.IsReadyToPayRequest {
  return { ...API_VERSION, allowedPaymentMethods };
}

export function paymentRequest(
  allowedPaymentMethods: CardMethod[],
  transactionInfo: Transaction,
  merchant: Partial<google.payments.api.MerchantInfo>,
): google.payments.api.PaymentDataRequest {
  const merchantInfo = merchant as google.payments.api.MerchantInfo;
  return { ...API_VERSION, allowedPaymentMethods, transactionInfo, merchantInfo };
}
