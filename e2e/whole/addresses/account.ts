import type { Addresses } from './row.ts';

/** Signing in, and what a member has. */
export const account: Addresses = {
  everybody: [
    '/auth/login/brand/1/fill',
    '/auth/login/brand/1/reset',
    '/auth/login/brand/1/changeEmail',
  ],
  members: [
    '/app/membership/brand/1',
    '/app/membership/brand/1/transaction',
    '/app/membership/brand/1/transaction-history',
    '/app/membership/brand/1/profile',
    '/app/membership/brand/1/edit',
    '/app/membership/brand/1/address',
    '/app/membership/brand/1/membershiphub',
    '/app/membership/brand/1/membershipHub2',
    '/app/membership/brand/1/privilege',
    '/app/membership/brand/1/onboarding',
    '/app/membership/brand/1/referral',
    '/app/membership/brand/1/share-points',
    '/app/membership/brand/1/share-estamp',
    '/app/membership/brand/1/paymentMethods',
    '/app/membership/brand/1/purchase',
    '/app/membership/brand/1/reset',
    '/app/membership/brand/1/reorder',
    '/app/membership/brand/1/help',
    '/app/membership/brand/1/delete',
    '/app/membership/brand/1/dialogs/verify-delete',
    '/app/membership/brand/1/status/success',
    '/app/membership/brand/1/mpgs-creditcard',
    '/app/membership/brand/1/mpgs-google',
    '/app/membership/brand/1/mpgs-apple',
    '/app/membership/brand/1/eft-alipay',
  ],
  guests: ['/auth/login/brand/1', '/auth/login/brand/1/register'],
  nobody: {
    'The pages before them bring what was chosen there': [
      '/app/membership/brand/1/share-coupon',
      '/app/membership/brand/1/share-point-detail',
      '/app/membership/brand/1/share-estamp-detail',
      '/app/membership/brand/1/purchase/checkout/22',
      '/app/membership/brand/1/stripe-creditcard',
      '/auth/login/brand/1/forgetPassword',
    ],
    'An outside programme leads there with its answer': ['/auth/verify'],
  },
};

/** How members of the other loyalty programmes sign in. */
export const partners: Addresses[] = [
  {
    programme: 'pentavio',
    guests: [
      '/auth/login/brand/1/pentavio',
      '/auth/login/brand/1/pentavio/reset',
      '/auth/login/brand/1/pentavio/register',
      '/auth/login/brand/1/pentavio/bind',
    ],
  },
  {
    programme: 'quadrell',
    guests: [
      '/auth/login/brand/1/quadrell',
      '/auth/login/brand/1/quadrell/reset',
      '/auth/login/brand/1/quadrell/register',
    ],
  },
  {
    programme: 'vistrelle',
    guests: ['/auth/login/brand/1/vistrelle', '/auth/login/brand/1/vistrelle/register'],
  },
  { programme: 'member-id', guests: ['/auth/login/brand/1/olvane'] },
];
