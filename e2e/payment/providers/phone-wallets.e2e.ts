/*
 * Registers a paying journey for each row of `PHONE_WALLET_ROWS`.
 */
import { providerJourneys } from './provider-journey.ts';
import { PHONE_WALLET_ROWS } from './rows/phone-wallets.ts';

providerJourneys(PHONE_WALLET_ROWS);
