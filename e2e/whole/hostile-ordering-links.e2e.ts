/*
 * Registers the same journey of hostile links for ordering, the directory and the member area, one
 * each.
 */
import { directory } from './addresses/directory.ts';
import { memberArea } from './addresses/member-area.ts';
import { ordering } from './addresses/ordering.ts';
import { withstands } from './withstands-links.ts';

withstands('ordering', ordering);
withstands('the directory', directory);
withstands('the member area', memberArea);
