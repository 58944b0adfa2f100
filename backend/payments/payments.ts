/*
 * Registers the routes of paying on one `app`. The parts share one `world`, so a charge that an
 * order started can be found by the pages that settle it.
 */
import type { Area } from '../area.ts';
import { beforeAndAfter } from './before-and-after.ts';
import { cardProviders } from './cards/card-providers.ts';
import { stripeIntents } from './cards/stripe-intents.ts';
import { fillProviderOrigin } from './provider-origin.ts';
import { providerPage } from './provider-page.ts';
import { redirectProviders } from './redirect-providers.ts';
import { savedCards } from './saved-cards.ts';
import { walletProviders } from './wallet-providers.ts';

const PARTS: Area[] = [
  beforeAndAfter,
  cardProviders,
  providerPage,
  redirectProviders,
  savedCards,
  stripeIntents,
  walletProviders,
];

/** Paying. It must come before the menus, whose answers carry the stores' configurations. */
export const payments: Area = (app, world) => {
  // Wraps the store routes: it waits for their answer, then replaces the placeholder in its text.
  app.use('/api/v1/menu/store/*', fillProviderOrigin);
  for (const part of PARTS) part(app, world);
};
