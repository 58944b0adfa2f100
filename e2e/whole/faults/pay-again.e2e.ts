/*
 * Walks the `payAgain` road once with each kind of trouble.
 */
import { journeysOf } from './road.ts';
import { KNOWN, ROADS } from './roads.ts';

journeysOf(ROADS.payAgain, KNOWN);
