/*
 * Lists the channels of one configuration, each leading to the provider's page and back. Rows
 * differ in the entry that the guest picks and the component that must run it, and the saved card
 * also needs a signed-in member.
 */
import { beSignedIn } from '../../../steps/member.ts';
import { pageRow } from '../attempts.ts';
import type { ProviderRow } from '../provider-row.ts';

const channel = (name: string, component: string) =>
  pageRow('bizforest/bizforest', name, component);

export const AGGREGATOR: ProviderRow[] = [
  channel('Visa or Mastercard', 'app-bizforest-mpgs-creditcard'),
  channel('AlipayHK', 'app-bizforest-redirect'),
  channel('Octopus', 'app-bizforest-octopus-redirect'),
  channel('PayMe', 'app-bizforest-payme-redirect'),
  channel('WeChat Pay HK', 'app-bizforest-wechat-redirect'),
  {
    ...channel('4444', 'app-bizforest-card-token-redirect'),
    where: 'as a saved card',
    prepare: (visit) => beSignedIn(visit),
  },
];
