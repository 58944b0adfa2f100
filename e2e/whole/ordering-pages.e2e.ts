import { directory } from './addresses/directory.ts';
import { ordering } from './addresses/ordering.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('ordering', ordering);
opensAddresses('the directory’s dialogs', directory);
