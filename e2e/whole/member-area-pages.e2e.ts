/*
 * Registers journeys through the member area and the e-wallet, as guest and as member.
 */
import { memberArea, wallet } from './addresses/member-area.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('the member area', memberArea);
opensAddresses('the e-wallet', wallet);
