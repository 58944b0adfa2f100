import type { Area } from '../area.ts';
import { fillProviderOrigin } from './provider-origin.ts';
import { providerPage } from './provider-page.ts';
import { savedCards } from './saved-cards.ts';

const PARTS: Area[] = [providerPage, savedCards];

/** Paying. It must come before the menus, whose answers carry the stores' configurations. */
export const payments: Area = (app, world) => {
  app.use('/api/v1/menu/store/*', fillProviderOrigin);
  for (const part of PARTS) part(app, world);
};
