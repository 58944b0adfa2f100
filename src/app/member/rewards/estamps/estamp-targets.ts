/*
 * Lists the ways out of the e-stamp page, each with one target for the app and one for the
 * browser.
 */
import { BACK, type MemberTarget, to } from '../../../shared/member/hub/member-target';

/**
 * `satisfies` below checks the entries against this type and still keeps their exact keys for the
 * page.
 */
type Target = Pick<MemberTarget, 'app' | 'browser'>;

const CAMPAIGN_STORES = { campaignStore: true };

/** Where the e-stamp page leads. */
export const ESTAMP_TARGETS = {
  share: {
    app: to('app/shareEstamp/brand/@', BACK, 'merged'),
    browser: to('crm/brand/@/membership/share-estamp', { ...BACK, disableClose: true }, 'dialog'),
  },
  rewards: {
    app: to('app/rewards/brand/@', {}, 'merged'),
    browser: to('crm/brand/@/reward', {}, 'merged'),
  },
  stores: {
    app: to('app/stores/brand/@', CAMPAIGN_STORES, 'merged'),
    browser: to('crm/brand/@/store-list', CAMPAIGN_STORES, 'merged'),
  },
} satisfies Record<string, Target>;
