import { pageOf } from './address';

/** What a top-up of the e-wallet leads back to: a cart that waits at the checkout, or the e-wallet. */
export function topUpStart(page = ''): 'cart' | 'wallet' {
  return pageOf(page).endsWith('/checkout') ? 'cart' : 'wallet';
}
