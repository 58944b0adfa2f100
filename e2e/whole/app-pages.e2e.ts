/*
 * Hands the addresses of the app's own pages to `opensAddresses`.
 */
import { app } from './addresses/app.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('the app’s own pages', app);
