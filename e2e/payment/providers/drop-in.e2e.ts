/*
 * Registers a journey for each way through Adyen's drop-in.
 */
import { providerJourneys } from './provider-journey.ts';
import { DROP_IN } from './rows/in-wallets.ts';

providerJourneys(DROP_IN);
