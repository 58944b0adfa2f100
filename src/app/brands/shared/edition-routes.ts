import { inject, type Type } from '@angular/core';
import type { Data, Route, Routes } from '@angular/router';
import { LazyLoadService } from '../../platform/container/lazy-load.service';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { AppMemberRouteGuard } from '../../shared/member/member-route-guard';
import type { NavbarConfig } from '../../shared/page/nav-bar/nav-bar-rules';
import { loadSideMenuPage } from '../../shared/side-menu/load-side-menu';

/** The pages of the app beside its home. One without a row below is not served yet. */
export type EditionPage =
  | 'ordering'
  | 'reorder'
  | 'membership'
  | 'directory'
  | 'stores'
  | 'news'
  | 'rewards'
  | 'stamps'
  | 'estamps'
  | 'inbox'
  | 'settings'
  | 'qr-scanner';

/** What one brand's edition has of its own. */
export interface Edition {
  /** Holds the pages and the tab bar. */
  root: Type<unknown>;
  home: Type<unknown>;
  /** Stands in the drawer that the menu buttons open. */
  sideMenu: () => Promise<Type<unknown>>;
  /** The pages that a guest must sign in for. */
  memberPages: readonly EditionPage[];
  /** False keeps its pages out of the analytics. */
  namesScreens?: boolean;
  /** In place of the shared pages of the same name, and beside the others. */
  ownPages?: readonly PageRow[];
}

export interface PageRow extends Pick<
  Route,
  'loadComponent' | 'loadChildren' | 'canActivate' | 'resolve'
> {
  page: string;
  /** Its address, where that does not end with the brand. */
  path?: string;
  /** Its name in the analytics. */
  screen?: string;
  /** In every edition, a guest must sign in for it. */
  needsMember?: boolean;
  navbar?: NavbarConfig;
  data?: Data;
}

// Not imported above: their index brings code that the home page would have to wait for.
const reorder = async () => (await import('../../ordering')).loadReorderPage();
const membership = async () => (await import('../../member')).loadMembershipModule();
const rewards = async () => (await import('../../member')).loadRewardModule();
const stamps = async () => (await import('../../member')).loadStampModule();
const estamps = async () => (await import('../../member')).loadEstampModule();
const privilege = async () => (await import('../../member')).loadPrivilegePage();

const ordering = async () =>
  (await import('../standard/pages/ordering/standard-ordering-page.component'))
    .StandardOrderingPageComponent;
const directory = async () =>
  (await import('../standard/pages/stores/standard-store-list-page.component'))
    .StandardStoreListPageComponent;
const stores = async () => (await import('../../directory')).loadStoreListModule();
const news = async () =>
  (await import('../standard/pages/news/standard-news-page.component')).StandardNewsPageComponent;
// By name: the index of its feature brings the queue’s pages along.
const inbox = () => inject(LazyLoadService).import('inbox') as Promise<Type<unknown>>;
const settings = async () => (await import('../../content')).loadSettingsModule();
const scanner = async () =>
  (await import('../standard/pages/scanner/qr-scanner-page.component')).QrScannerPageComponent;

/** The same for every edition. A module's pages take the data of its row. */
const PAGES: (PageRow & { page: EditionPage })[] = [
  { page: 'ordering', screen: 'ModeSelect', loadComponent: ordering },
  { page: 'reorder', screen: 'ReOrder', loadComponent: reorder },
  { page: 'membership', loadChildren: membership },
  { page: 'directory', navbar: { menu: true }, loadComponent: directory },
  { page: 'stores', screen: 'StoreList', loadChildren: stores },
  { page: 'news', screen: 'News', loadComponent: news },
  { page: 'inbox', screen: 'Inbox', loadChildren: inbox },
  { page: 'rewards', screen: 'Rewards', loadChildren: rewards },
  { page: 'stamps', screen: 'Stamps', loadChildren: stamps },
  { page: 'estamps', screen: 'estamps', needsMember: true, loadChildren: estamps },
  { page: 'settings', screen: 'Settings', loadChildren: settings },
  // Not kept: a scanner that lives on holds the camera, and hides the pages after it.
  { page: 'qr-scanner', screen: 'MemberQR', loadComponent: scanner, data: { reuse: false } },
];

/** Account pages that also have an address of their own, and where they stand in the membership. */
export const ACCOUNT_PAGES = {
  myprofile: 'profile',
  address: 'address',
  paymentMethods: 'paymentMethods',
  reset: 'reset',
  help: 'help',
  transactionHistory: 'transaction-history',
  sharePoint: 'share-points',
  shareEstamp: 'share-estamp',
};

const NAVBAR: NavbarConfig = { user: false, language: false, menuPath: 'appside/menu' };
const COMMON = { reuse: true, auth: false, entry: true, checkpoint: true };

/**
 * The addresses of an edition. The root mounts them in five places, each before another module, so
 * an address without a row must stay without one.
 */
export function editionRoutes(edition: Edition): Routes {
  const { root, home, sideMenu, namesScreens = true, ownPages = [] } = edition;
  const screenData = (screen?: string) => (namesScreens && screen ? { screen } : {});
  const memberPages: readonly string[] = edition.memberPages;
  const sharedPages = PAGES.filter(({ page }) => !ownPages.some((own) => own.page === page));
  return [
    {
      path: '',
      component: root,
      children: [
        {
          path: 'home/brand/:brandId',
          component: home,
          canActivate: [RouteGuardService],
          data: {
            ...COMMON,
            ...screenData('Home'),
            home: true,
            preloader: true,
            navbarConfig: { ...NAVBAR, language: true },
          },
        },
        ...[...ownPages, ...sharedPages].map(
          ({ page, path, screen, needsMember, navbar, data, ...load }) => ({
            path: path ?? `${page}/brand/:brandId`,
            ...(load.loadComponent && { canActivate: [AppMemberRouteGuard] }),
            ...load,
            data: {
              ...COMMON,
              ...screenData(screen),
              authGurard: { requireMember: needsMember ?? memberPages.includes(page) },
              navbarConfig: { ...NAVBAR, ...navbar },
              ...data,
            },
          }),
        ),
        ...Object.entries(ACCOUNT_PAGES).map(([path, page]) => ({
          path: `${path}/brand/:brandId`,
          redirectTo: `membership/brand/:brandId/${page}`,
        })),
      ],
    },
    { path: 'menu', loadComponent: loadSideMenuPage, resolve: { menu: sideMenu } },
    {
      path: 'privilege/brand/:brandId',
      loadComponent: privilege,
      data: { ownSize: { width: '1000px', height: '700px' } },
    },
  ];
}
