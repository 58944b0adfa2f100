import type { Addresses } from './row.ts';

/** The app's own pages. */
export const app: Addresses = {
  everybody: [
    '/app/home/brand/1',
    '/app/ordering/brand/1',
    '/app/reorder/brand/1',
    '/app/directory/brand/1',
    '/app/stores/brand/1',
    '/app/stores/brand/1/details/5',
    '/app/news/brand/1',
    '/app/inbox/brand/1',
    '/app/inbox/brand/1/notice/5',
    '/app/rewards/brand/1',
    '/app/settings/brand/1',
    '/app/settings/brand/1/about-us?type=article&trigger=about-us',
    '/app/settings/brand/1/terms-of-use?type=agreement&trigger=app',
    '/app/settings/brand/1/privacy-policy?type=agreement&trigger=app-privacy',
    '/app/settings/brand/1/contact-us',
    '/app/settings/brand/1/info/article/about-us',
    '/app/qr-scanner/brand/1',
    '/app/home/brand/1(modal:appside/menu)',
    '/app/privilege/brand/1',
  ],
  members: ['/app/stamps/brand/1', '/app/estamps/brand/1'],
  nobody: {
    'A visit may begin there, and goes on to the home page': ['/'],
    'The list opens them with the coupon that was tapped': [
      '/app/rewards/brand/1/detail',
      '/app/rewards/brand/1/shareConfirm',
      '/app/rewards/brand/1/shareSuccess',
    ],
  },
};
