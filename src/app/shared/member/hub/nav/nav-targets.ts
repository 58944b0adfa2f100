import { BACK, everywhere, type MemberTarget } from '../member-target';

export const HOME: MemberTarget = {
  key: 'home',
  text: 'crm.membership.membership-hub-page.membership-hub',
  image: 'rdvohk-hub-home.png',
  app: { path: 'app/rewards/brand/@' },
  browser: { path: 'crm/brand/@/membership/membershiphub', query: BACK },
};

/** In the order in which they stand unless a brand has its own. */
export const TABS: MemberTarget[] = [
  {
    key: 'coupon',
    text: 'crm.membership.membership-hub-page.reward',
    image: 'rdvohk-hub-reward.png',
    app: { path: 'app/rewards/brand/@' },
    browser: { path: 'crm/brand/@/reward', query: BACK },
  },
  {
    key: 'estamps',
    text: 'crm.membership.membership-hub-page.estamps',
    image: 'rdvohk-hub-estamps.svg',
    app: { path: 'app/estamps/brand/@' },
    browser: { path: 'crm/brand/@/estamps', query: BACK },
  },
  {
    key: 'privilege',
    text: 'crm.membership.membership-hub-page.privileges-page',
    image: 'rdvohk-hub-stamps.png',
    ...everywhere({ path: 'crm/brand/@/membership/privilege', query: BACK, as: 'dialog' }),
  },
  {
    key: 'point-history',
    text: 'crm.membership.membership-hub-page.point-history',
    image: 'rdvohk-hub-inbox.png',
    app: { path: 'app/transactionHistory/brand/@' },
    browser: { path: 'crm/brand/@/membership/transaction-history', query: BACK },
  },
  {
    key: 'referral',
    text: 'crm.membership.membership-hub-page.referral',
    image: 'rdvohk-hub-referral.svg',
    app: { path: 'app/membership/brand/@/referral', query: BACK, as: 'merged' },
    browser: { path: 'crm/brand/@/membership/referral', query: BACK, as: 'dialog' },
  },
  {
    key: 'inbox',
    text: 'crm.membership.membership-hub-page.inbox',
    icon: 'mail',
    source: 'mat',
    app: { path: 'app/inbox/brand/@' },
    browser: { path: 'crm/brand/@/inbox', query: BACK },
  },
  {
    key: 'reorder',
    text: 'crm.membership.membership-hub-page.my-order',
    icon: 'member-hub-details',
    app: { path: 'app/ordering/brand/@', query: { back: null }, as: 'merged' },
    browser: { path: 'crm/brand/@/membership/reorder', query: BACK },
  },
  {
    key: 'account',
    text: 'crm.membership.membership-hub-page.personal-info',
    icon: 'member-hub-personal',
    ...everywhere({ path: 'crm/brand/@/membership/profile', query: BACK }),
  },
  {
    key: 'address',
    text: 'crm.membership.membership-hub-page.addresses',
    icon: 'member-hub-address',
    app: { path: 'app/address/brand/@' },
    browser: { path: 'crm/brand/@/membership/address', query: BACK },
  },
  {
    key: 'payment-method',
    text: 'crm.membership.membership-hub-page.payment-method',
    icon: 'member-hub-payment',
    app: { path: 'app/paymentMethods/brand/@' },
    browser: { path: 'crm/brand/@/membership/paymentMethods', query: BACK },
  },
];
