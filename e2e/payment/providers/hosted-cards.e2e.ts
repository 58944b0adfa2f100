/*
 * Registers a paying journey for each row of hosted cards.
 */
import { providerJourneys } from './provider-journey.ts';
import { HOSTED_CARD_ROWS } from './rows/cards.ts';

providerJourneys(HOSTED_CARD_ROWS);
