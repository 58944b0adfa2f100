/*
 * Registers a paying journey for each row of `OFFLINE`.
 */
import { providerJourneys } from './provider-journey.ts';
import { OFFLINE } from './rows/offline.ts';

providerJourneys(OFFLINE);
