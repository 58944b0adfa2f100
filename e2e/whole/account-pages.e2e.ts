/*
 * Hands the account's addresses to `opensAddresses`, then each partner programme's under its own
 * title.
 */
import { account, partners } from './addresses/account.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('the account', account);
for (const partner of partners) opensAddresses(`sign-in with ${partner.programme}`, partner);
