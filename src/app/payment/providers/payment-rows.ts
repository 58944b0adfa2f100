import { InjectionToken } from '@angular/core';
import type { PaymentRow } from '../framework/methods/payment-row';
import { OFFLINE_ROWS } from './offline/offline-rows';
import { REDIRECT_ROWS } from './redirect/redirect-rows';

/** The payment manager's table. Each folder of providers brings its own rows. */
export const PAYMENT_ROWS = new InjectionToken<readonly PaymentRow[]>('PAYMENT_ROWS', {
  factory: () => [...OFFLINE_ROWS, ...REDIRECT_ROWS],
});
