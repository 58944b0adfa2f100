/*
 * Registers a paying journey for each row of card forms.
 */
import { providerJourneys } from './provider-journey.ts';
import { CARD_FORM_ROWS } from './rows/cards.ts';

providerJourneys(CARD_FORM_ROWS);
