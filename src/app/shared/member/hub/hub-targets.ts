import { BACK, type MemberTarget, target, to } from './member-target';

// Not those of the tabs: the hub opens the account pages by addresses of their own.
const reward = target('coupon', to('app/rewards/brand/@'), to('crm/brand/@/reward'));
const estamps = target('estamps', to('app/estamps/brand/@'), to('crm/brand/@/estamps', BACK));
const pointHistory = target(
  'point-history',
  to('app/transactionHistory/brand/@'),
  to('crm/brand/@/membership/transaction-history', BACK),
);
const privilege = target(
  'privilege',
  to('auth/privilege/brand/@', {}, 'dialog'),
  to('crm/brand/@/membership/privilege', {}, 'dialog'),
);
const referral = target(
  'referral',
  to('app/membership/brand/@/referral', BACK, 'merged'),
  to('crm/brand/@/membership/referral', BACK, 'dialog'),
);

/** The pages of the account, one row each. */
const ACCOUNT: MemberTarget[] = [
  target('reorder', to('app/reorder/brand/@', BACK), to('crm/brand/@/membership/reorder', BACK)),
  target('account', to('app/myprofile/brand/@', BACK), to('crm/brand/@/membership/profile', BACK)),
  target('address', to('app/address/brand/@'), to('crm/brand/@/membership/address', BACK)),
  {
    ...target(
      'payment-method',
      to('app/paymentMethods/brand/@'),
      to('crm/brand/@/membership/paymentMethods'),
    ),
    icon: 'member-hub-transaction',
  },
  target('setting', to('app/settings/brand/@'), to('crm/brand/@/settings')),
  target('help', to('app/help/brand/@', BACK), to('crm/brand/@/help', BACK)),
];

export const SHARE_POINTS: Pick<MemberTarget, 'app' | 'browser'> = {
  app: to('app/sharePoint/brand/@', BACK, 'merged'),
  browser: to('crm/brand/@/membership/share-points', { back: true, disableClose: true }, 'dialog'),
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
