import { onProviderPage } from '../attempts.ts';
import type { ProviderRow } from '../provider-row.ts';

export const WALLET_PAGES: ProviderRow[] = [
  {
    config: 'gcash/gcash',
    name: 'GCash',
    component: 'app-gcash-redirect-payment',
    ...onProviderPage(),
  },
];
