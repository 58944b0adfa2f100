/*
 * Hands the rows of WALLET_PAGES to providerJourneys, which sets up their journeys.
 */
import { providerJourneys } from './provider-journey.ts';
import { WALLET_PAGES } from './rows/redirects.ts';

providerJourneys(WALLET_PAGES);
