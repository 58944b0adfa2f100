/*
 * Registers a journey for each row that runs inside a wallet.
 */
import { providerJourneys } from './provider-journey.ts';
import { IN_WALLETS } from './rows/in-wallets.ts';

providerJourneys(IN_WALLETS);
