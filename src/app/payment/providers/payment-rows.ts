import { InjectionToken } from '@angular/core';
import type { PaymentRow } from '../framework/methods/payment-row';
import { ADYEN_ROWS } from './adyen/adyen-rows';
import { AGGREGATOR_ROWS } from './aggregator/aggregator-rows';
import { CARD_FORM_ROWS } from './card-form/card-form-rows';
import { MPGS_ROWS } from './mpgs/mpgs-rows';
import { OFFLINE_ROWS } from './offline/offline-rows';
import { REDIRECT_ROWS } from './redirect/redirect-rows';
import { ROOM_ROWS } from './room/room-rows';
import { STRIPE_ROWS } from './stripe/stripe-rows';
import { WALLET_ROWS } from './wallets/wallet-rows';

/** The payment manager's table. Each folder of providers brings its own rows. */
export const PAYMENT_ROWS = new InjectionToken<readonly PaymentRow[]>('PAYMENT_ROWS', {
  factory: () => [
    ...OFFLINE_ROWS,
    ...REDIRECT_ROWS,
    ...AGGREGATOR_ROWS,
    ...MPGS_ROWS,
    ...STRIPE_ROWS,
    ...CARD_FORM_ROWS,
    ...ROOM_ROWS,
    ...WALLET_ROWS,
    ...ADYEN_ROWS,
  ],
});
