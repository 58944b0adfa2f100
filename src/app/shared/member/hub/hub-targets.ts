import { BACK, type MemberTarget } from './member-target';

// Some of these lead elsewhere than the tab of the same name: the hub opens the account pages by
// addresses of their own.

const reward: MemberTarget = {
  key: 'reward',
  text: 'crm.membership.membership-hub-page.reward',
  image: 'rdvohk-hub-reward.png',
  app: { path: 'app/rewards/brand/@' },
  browser: { path: 'crm/brand/@/reward' },
};

const estamps: MemberTarget = {
  key: 'estamps',
  text: 'crm.membership.membership-hub-page.estamps',
  image: 'rdvohk-hub-estamps.svg',
  app: { path: 'app/estamps/brand/@' },
  browser: { path: 'crm/brand/@/estamps', query: BACK },
};

const pointHistory: MemberTarget = {
  key: 'point-history',
  text: 'crm.membership.membership-hub-page.point-history',
  image: 'rdvohk-hub-inbox.png',
  icon: 'member-hub-pointHistory',
  app: { path: 'app/transactionHistory/brand/@' },
  browser: { path: 'crm/brand/@/membership/transaction-history', query: BACK },
};

const privilege: MemberTarget = {
  key: 'privilege',
  text: 'crm.membership.membership-hub-page.privileges-page',
  image: 'rdvohk-hub-stamps.png',
  app: { path: 'auth/privilege/brand/@', as: 'dialog' },
  browser: { path: 'crm/brand/@/membership/privilege', as: 'dialog' },
};

const referral: MemberTarget = {
  key: 'referral',
  text: 'crm.membership.membership-hub-page.referral',
  image: 'rdvohk-hub-referral.svg',
  app: { path: 'app/membership/brand/@/referral', query: BACK, as: 'merged' },
  browser: { path: 'crm/brand/@/membership/referral', query: BACK, as: 'dialog' },
};

/** The pages of the account, one row each. */
const ACCOUNT: MemberTarget[] = [
  {
    key: 'reorder',
    text: 'crm.membership.membership-hub-page.my-order',
    icon: 'member-hub-details',
    app: { path: 'app/reorder/brand/@', query: BACK },
    browser: { path: 'crm/brand/@/membership/reorder', query: BACK },
  },
  {
    key: 'account',
    text: 'crm.membership.membership-hub-page.personal-info',
    icon: 'member-hub-personal',
    app: { path: 'app/myprofile/brand/@', query: BACK },
    browser: { path: 'crm/brand/@/membership/profile', query: BACK },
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
    icon: 'member-hub-transaction',
    app: { path: 'app/paymentMethods/brand/@' },
    browser: { path: 'crm/brand/@/membership/paymentMethods' },
  },
  {
    key: 'setting',
    text: 'crm.membership.membership-hub-page.setting',
    icon: 'member-hub-settings',
    app: { path: 'app/settings/brand/@' },
    browser: { path: 'crm/brand/@/settings' },
  },
  {
    key: 'help',
    text: 'crm.membership.membership-hub-page.help',
    icon: 'member-hub-help',
    app: { path: 'app/help/brand/@', query: BACK },
    browser: { path: 'crm/brand/@/help', query: BACK },
  },
];

export const SHARE_POINTS: Pick<MemberTarget, 'app' | 'browser'> = {
  app: { path: 'app/sharePoint/brand/@', query: BACK, as: 'merged' },
  browser: {
    path: 'crm/brand/@/membership/share-points',
    query: { back: true, disableClose: true },
    as: 'dialog',
  },
};

/** The four shortcuts, and the rows below them. Where there are e-stamps, the history is a row. */
export function hubTargets(hasEstamps: boolean): Record<'shortcuts' | 'rows', MemberTarget[]> {
  return hasEstamps
    ? {
        shortcuts: [reward, estamps, { ...privilege, image: 'rdvohk-hub-inbox.png' }, referral],
        rows: [pointHistory, ...ACCOUNT],
      }
    : { shortcuts: [reward, pointHistory, privilege, referral], rows: ACCOUNT };
}
