/*
 * Holds the browser pages under `/crm/brand/1` in two rows, the member area and its wallet. The
 * welcome address counts as a forward to the home page, not as a page.
 */
import type { Addresses } from './row.ts';

/** The member area in a browser. Pages that it shares with the app have their rows there. */
export const memberArea: Addresses = {
  everybody: [
    '/crm/brand/1/home',
    '/crm/brand/1/news',
    '/crm/brand/1/locator',
    '/crm/brand/1/promotions',
    '/crm/brand/1/ordering/history',
    '/crm/brand/1/directory',
    '/crm/brand/1/help',
  ],
  members: ['/crm/brand/1/ordering', '/crm/brand/1/ordering/byod'],
  forwards: { '/crm/brand/1/welcome': '/crm/brand/1/home' },
  nobody: {
    'It tells why a scan has not led to a table': ['/crm/brand/1/ordering/dinein'],
    'The list opens them with what was tapped': [
      '/crm/brand/1/locator/store-detail',
      '/crm/brand/1/promotions/detail',
    ],
  },
};

/**
 * A row has room for one programme, so the wallet needs its own, though its paths carry the same
 * brand id.
 */
export const wallet: Addresses = {
  programme: 'wallet',
  members: [
    '/crm/brand/1/ewallet/details',
    '/crm/brand/1/ewallet/top-up',
    '/crm/brand/1/ewallet/top-up-status',
  ],
  nobody: { 'The page before it brings the amount': ['/crm/brand/1/ewallet/top-up-checkout'] },
};
