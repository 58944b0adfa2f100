/*
 * Gives the navigation band its home cell and its tabs. The band finds tabs by key, so a key from
 * a brand's setting that is missing here gets no cell. A target with one address uses it in the
 * app and in a browser alike.
 */
import { BACK, type MemberTarget, target, to } from '../member-target';

/**
 * Kept out of `TABS`, so a brand's list can neither move nor drop it. In the app it opens the same
 * address as 'coupon'.
 */
export const HOME = target(
  'home',
  to('app/rewards/brand/@'),
  to('crm/brand/@/membership/membershiphub', BACK),
);

/** In the order in which they stand unless a brand has its own. */
export const TABS: MemberTarget[] = [
  target('coupon', to('app/rewards/brand/@'), to('crm/brand/@/reward', BACK)),
  target('estamps', to('app/estamps/brand/@'), to('crm/brand/@/estamps', BACK)),
  target('privilege', to('crm/brand/@/membership/privilege', BACK, 'dialog')),
  target(
    'point-history',
    to('app/transactionHistory/brand/@'),
    to('crm/brand/@/membership/transaction-history', BACK),
  ),
  target(
    'referral',
    to('app/membership/brand/@/referral', BACK, 'merged'),
    to('crm/brand/@/membership/referral', BACK, 'dialog'),
  ),
  target('inbox', to('app/inbox/brand/@'), to('crm/brand/@/inbox', BACK)),
  target(
    'reorder',
    to('app/ordering/brand/@', { back: null }, 'merged'),
    to('crm/brand/@/membership/reorder', BACK),
  ),
  target('account', to('crm/brand/@/membership/profile', BACK)),
  target('address', to('app/address/brand/@'), to('crm/brand/@/membership/address', BACK)),
  target(
    'payment-method',
    to('app/paymentMethods/brand/@'),
    to('crm/brand/@/membership/paymentMethods', BACK),
  ),
];
