/*
 * Registers a paying journey for each row of `CARD_PAGES`.
 */
import { providerJourneys } from './provider-journey.ts';
import { CARD_PAGES } from './rows/redirects.ts';

providerJourneys(CARD_PAGES);
