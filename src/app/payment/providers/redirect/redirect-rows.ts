import type { PaymentRow } from '../../framework/methods/payment-row';
import { GCASH_ROWS } from './gcash';

export const REDIRECT_ROWS: PaymentRow[] = [...GCASH_ROWS];
