/*
 * Lists the dialogs that have an address over the home page, apart from those that need something
 * from the page below. Both groups build their paths with one helper; addresses with a query or
 * another side are written out.
 */
import type { Addresses } from './row.ts';

/**
 * `overHome('store/5')` gives `/app/home/brand/1(modal:directory/store/5)`.
 */
const overHome = (...dialogs: string[]) =>
  dialogs.map((dialog) => `/app/home/brand/1(modal:directory/${dialog})`);

/** The dialogs that any page may open: finding a store, texts to read, side menus. */
export const directory: Addresses = {
  everybody: [
    ...overHome(
      'time-selection',
      'delivery/add-address',
      'delivery/address-confirmation',
      'brand/1',
      'court/3',
      'group/1',
      'store/5',
      'store',
      'queue',
      'qr-code-scanner',
      'ads',
      'hotel-room-checkout',
      'hotel-room-dining-auth',
      'agreement',
      'terms',
      'ecolune-details',
    ),
    '/app/home/brand/1(modal:directory/warning)?warning=allergies',
    '/app/home/brand/1(modal:side/menu)',
    '/app/home/brand/1(modal:side/side-menu)',
  ],
  nobody: {
    'They show what the page below hands over': overHome(
      'hotel-room-checkout-confirm',
      'article',
      'ad',
      'popup',
      'completeProfile',
    ),
  },
};
