import { parseJson } from '../../../util/parse-json';

/** What the phone's Apple Pay sheet answers. */
export interface ApplePayResult {
  /** A JSON document, as Base64 of its UTF-8 text. */
  paymentData?: string;
  paymentMethodDisplayName?: string;
  paymentMethodTypeCard?: string;
  paymentMethodNetwork?: string;
  transactionIdentifier?: string;
}

/**
 * The charge's `session`, in the shape of a browser's payment, so that the back end gets one form
 * from both. Nothing when the result cannot be read.
 */
export function applePaySessionOf(result: ApplePayResult | null | undefined) {
  const paymentData = parseJson<object>(fromBase64(result?.paymentData ?? ''));
  if (!result || !paymentData) return undefined;
  const paymentMethod = {
    displayName: result.paymentMethodDisplayName,
    type: result.paymentMethodTypeCard,
    network: result.paymentMethodNetwork,
  };
  const { transactionIdentifier } = result;
  return { token: { paymentData, paymentMethod, transactionIdentifier } };
}

function fromBase64(text: string): string {
  try {
    return new TextDecoder().decode(Uint8Array.from(atob(text), (byte) => byte.charCodeAt(0)));
  } catch {
    return '';
  }
}
