/*
 * Lists the brand's pages as rows of data, each with a name, mostly a screen name for the
 * analytics, and a function that loads its code. The imports sit inside these functions, so a
 * page's code is fetched when its loader is called and not with this list. The last rows are
 * generated from ACCOUNT, which pairs page names with paths, while SCREENS overrides the reported
 * name for some of them.
 */
import type { Type } from '@angular/core';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { loadMembershipHub } from '../../shared/member/hub/load-membership-hub';
import { ACCOUNT_PAGES, type PageRow } from '../shared/edition-routes';

// Not imported above: their index brings code that the home page would have to wait for.
const accountPage = async (path: string) => (await import('../../member')).loadAccountPage(path);
/**
 * Gives child routes, so its row uses loadChildren; a loader that yields a component belongs under
 * loadComponent.
 */
const rewards = async () => (await import('../../member')).loadAppRewardModule();
const reorder = async () => (await import('../../ordering')).loadReorderPage();
const directory = async () => (await import('../../directory')).loadModeStoreSelectorPage();
const inbox = async () => (await import('../../queue')).InboxPageComponent;

/**
 * Also a list of routes, because that page needs a provider of its own beside the component.
 */
const memberCode = async () => (await import('./member-code.routes')).MEMBER_CODE_ROUTES;
const ordering = async () =>
  (await import('./rondivo-hk-ordering-page.component')).RondivoHkOrderingPageComponent;
const queue = async () =>
  (await import('./queue/rondivo-hk-queue-page.component')).RondivoHkQueuePageComponent;
const settings = async () =>
  (await import('./pages/settings-home.component')).RondivoHkSettingsHomeComponent;
const couponList = async () => (await import('./pages/coupon-list.component')).CouponListComponent;
const couponDetail = async () =>
  (await import('./pages/coupon-detail.component')).CouponDetailComponent;
const stampCard = async () =>
  (await import('./pages/stamp-card-page.component')).StampCardPageComponent;
const memberShipPage = async () =>
  (await import('./member-ship-page.component')).RondivoHkMemberShipPageComponent;

/** What the member has; elsewhere these addresses lead into the membership. */
const ACCOUNT: Record<string, string> = {
  ...ACCOUNT_PAGES,
  sharePointDetail: 'share-point-detail',
  shareEstampDetail: 'share-estamp-detail',
  shareCoupon: 'share-coupon',
};

/** What the analytics call a page that has another name there. */
const SCREENS: Record<string, string> = { help: 'Help', paymentMethods: 'paymenMethods' };

/**
 * For pages whose name is also their screen name: 'couponList' is reported as 'couponList'. The
 * result is a plain object, so the inbox and queue rows spread it and add their guard. A page
 * reported under another name, such as settings as 'Settings', needs its row written out.
 */
const ownPage = (page: string, loadComponent: () => Promise<Type<unknown>>): PageRow => ({
  page,
  screen: page,
  loadComponent,
});

/** The pages that Rondivo has in place of the shared ones, and further ones. */
export const OWN_PAGES: PageRow[] = [
  { page: 'ordering', screen: 'ModeSelect', loadComponent: ordering },
  {
    page: 'reorder',
    screen: 'ReOrder',
    loadComponent: reorder,
    data: { variant: 'member-area' },
    resolve: { sideNav: loadMembershipHub },
  },
  { page: 'directory', navbar: { menu: true }, loadComponent: directory, data: { reuse: false } },
  { page: 'rewards', screen: 'Rewards', loadChildren: rewards },
  { page: 'settings', screen: 'Settings', loadComponent: settings },
  { page: 'member-qr', screen: 'MemberQRCode', loadChildren: memberCode },
  { ...ownPage('inbox', inbox), canActivate: [RouteGuardService] },
  { ...ownPage('queue', queue), path: 'queue', canActivate: [RouteGuardService] },
  ownPage('couponList', couponList),
  ownPage('couponDetail', couponDetail),
  ownPage('memberShipPage', memberShipPage),
  ownPage('stampCard', stampCard),
  ...Object.entries(ACCOUNT).map(([page, path]) => ({
    page,
    screen: SCREENS[page] ?? page,
    needsMember: page !== 'help',
    // Each row keeps its own path. For shareCoupon that is 'share-coupon', the screen falls back
    // to 'shareCoupon' and a member is needed; help is the one page here open without a member.
    loadChildren: () => accountPage(path),
  })),
];
