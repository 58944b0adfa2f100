/*
 * Registers one journey of hostile links for each address list: app, account and e-wallet.
 */
import { account } from './addresses/account.ts';
import { app } from './addresses/app.ts';
import { wallet } from './addresses/member-area.ts';
import { withstands } from './withstands-links.ts';

withstands('the app', app);
withstands('the account', account);
withstands('the e-wallet', wallet);
