/*
 * Takes each aggregator channel through cancelling, declining and paying.
 */
import { providerJourneys } from './provider-journey.ts';
import { AGGREGATOR } from './rows/aggregator.ts';

providerJourneys(AGGREGATOR);
