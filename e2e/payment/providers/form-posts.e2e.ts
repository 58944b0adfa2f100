/*
 * Registers a paying journey for each row of `FORM_POSTS`.
 */
import { providerJourneys } from './provider-journey.ts';
import { FORM_POSTS } from './rows/redirects.ts';

providerJourneys(FORM_POSTS);
