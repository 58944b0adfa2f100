/*
 * Registers journeys through the addresses of ordering, as guest and as member.
 */
import { ordering } from './addresses/ordering.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('ordering', ordering);
