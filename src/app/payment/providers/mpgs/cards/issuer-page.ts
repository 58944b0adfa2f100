import type { PostedCharge } from '../../../framework/methods/payment-records';

interface Secure {
  '3DSecure'?: { authenticationRedirect?: { simple?: { htmlBodyContent?: string } } };
}

/** The 3-D Secure page that comes with a charge of the gateway's first version. */
export function issuerPageOf(charge: PostedCharge | undefined): string | undefined {
  const secure = charge?.paymentInfo?.['secure'] as Secure | undefined;
  return secure?.['3DSecure']?.authenticationRedirect?.simple?.htmlBodyContent;
}
