/*
 * Registers a paying journey for each row of `OCTOPUS_AND_PAYME`.
 */
import { providerJourneys } from './provider-journey.ts';
import { OCTOPUS_AND_PAYME } from './rows/wallet-apps.ts';

providerJourneys(OCTOPUS_AND_PAYME);
