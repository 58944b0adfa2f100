/*
 * Hands the addresses of the directory's dialogs to `opensAddresses`.
 */
import { directory } from './addresses/directory.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('the directory’s dialogs', directory);
