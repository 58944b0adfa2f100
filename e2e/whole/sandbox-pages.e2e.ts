/*
 * Opens the addresses of the test area as a guest only.
 */
import { sandbox } from './addresses/sandbox.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('the test area', sandbox, ['a guest']);
