/*
 * Keeps the addresses of the brands that have an edition of their own, told apart by the brand id
 * in the path. Most entries of `editions` open just a home page, under `/app` or `/crm`, and each
 * names its programme. `rondivo` stands outside that list because its pages are checked by a call
 * of their own, without the narrower list of visitors that the others get.
 */
import type { Addresses } from './row.ts';

/** What the brands have of their own. */
export const editions: Addresses[] = [
  { programme: 'wenlaki', everybody: ['/app/home/brand/41'] },
  { programme: 'quorel', everybody: ['/app/home/brand/42'] },
  {
    programme: 'quilo-sg',
    everybody: ['/app/home/brand/43'],
    nobody: { 'It holds the member area, and shows no page by itself': ['/crm/brand/43'] },
  },
  { programme: 'quilo-hk', everybody: ['/app/home/brand/44'] },
  { programme: 'corvesh', everybody: ['/app/home/brand/45'] },
  { programme: 'dantoro', everybody: ['/app/home/brand/46'] },
  { programme: 'talvero', everybody: ['/app/home/brand/47'] },
  { programme: 'lunmere', everybody: ['/crm/brand/50/home'] },
  { programme: 'olvane', everybody: ['/crm/brand/51/home'] },
];

/**
 * Store 481 and ticket 301 belong to this brand's rows, and those paths carry no brand id. The
 * sign-in entries under `nobody` are route patterns with `:brandId` and no leading slash, because
 * another page answers at the real address.
 */
export const rondivo: Addresses = {
  programme: 'rondivo',
  everybody: [
    '/app/home/brand/48',
    '/app/ordering/brand/48',
    '/app/reorder/brand/48',
    '/app/directory/brand/48',
    '/app/settings/brand/48',
    '/app/inbox/brand/48',
    '/app/queue',
    '/app/store/481',
    '/app/store/481/ticket/301',
    '/app/member-qr/brand/48',
    '/app/couponList/brand/48',
    '/app/memberShipPage/brand/48',
    '/app/stampCard/brand/48',
    '/app/help/brand/48',
    '/app/onboarding/brand/48',
  ],
  members: [
    '/app/rewards/brand/48',
    '/app/myprofile/brand/48',
    '/app/address/brand/48',
    '/app/paymentMethods/brand/48',
    '/app/reset/brand/48',
    '/app/transactionHistory/brand/48',
    '/app/sharePoint/brand/48',
    '/app/shareEstamp/brand/48',
  ],
  nobody: {
    'The usual sign-in answers before them': [
      'app/login/brand/:brandId',
      'app/login/brand/:brandId/reset',
      'app/login/brand/:brandId/register',
      'app/login/brand/:brandId/fill',
    ],
    'The pages before them bring what was chosen there': [
      '/app/rewards/brand/48/detail',
      '/app/couponDetail/brand/48',
      '/app/sharePointDetail/brand/48',
      '/app/shareEstampDetail/brand/48',
      '/app/shareCoupon/brand/48',
    ],
  },
};
