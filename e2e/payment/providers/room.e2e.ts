/*
 * Registers a paying journey for each row of `ROOM`.
 */
import { providerJourneys } from './provider-journey.ts';
import { ROOM } from './rows/room.ts';

providerJourneys(ROOM);
