/*
 * Lists the test pages with their address, loader and route data. Each loader is a dynamic import,
 * so the code of a page is fetched when it is opened and not with this table. The launcher and the
 * dialogs write these addresses out by hand with a prefix, such as `/test/layout` for `layout`, so
 * a renamed path has to be changed there too.
 */
import type { Data, Route } from '@angular/router';

export interface PageRow {
  /**
   * Relative and without a leading slash, which the router refuses in a route. Parts with a colon
   * are parameters: `font/store/:storeId` matches `font/store/7`.
   */
  path: string;
  /**
   * Optional in the router's own type; NonNullable makes it a function that each row must bring.
   */
  load: NonNullable<Route['loadComponent']>;
  /**
   * Whether production serves the page. Only one with which no link can do a guest any harm may say
   * so: it puts nothing of its address into a request, the storage or the markup.
   */
  open?: boolean;
  /** What differs from the data of the other pages. */
  data?: Data;
}

/**
 * Both dialog rows point to this same object, so a change to it reaches both.
 */
const DIALOG = { reuse: true, entry: false, checkpoint: false };

/**
 * Shared by `adhoc` and SECOND_ROOT_PAGE, so that the same component stands under two addresses.
 */
const testPage = async () => (await import('./navigation/test-page.component')).TestPageComponent;

/**
 * Apart from the two dialogs, no two rows share a first segment, so their order does not decide
 * which one matches. A row that leaves out `open` counts as not served in production.
 */
export const PAGES: PageRow[] = [
  {
    path: 'module/store/:storeId',
    // The launcher itself has no `open`, although many of the pages it leads to do.
    load: async () => (await import('./launcher/module-page.component')).ModulePageComponent,
    data: { screen: 'ModuleTest' },
  },
  { path: 'adhoc/store/:storeId', load: testPage, open: true },
  {
    path: 'abtest/store/:storeId',
    load: async () => (await import('./data/abtest-page.component')).AbtestPageComponent,
  },
  {
    path: 'access/store/:storeId',
    load: async () => (await import('./data/access-page.component')).AccessPageComponent,
    open: true,
  },
  {
    path: 'embed/store/:storeId',
    load: async () => (await import('./data/embed-page.component')).EmbedPageComponent,
  },
  {
    path: 'layout',
    load: async () => (await import('./rendering/layout-page.component')).LayoutPageComponent,
    open: true,
  },
  {
    path: 'blank',
    load: async () => (await import('./rendering/blank-page.component')).BlankPageComponent,
    open: true,
  },
  {
    path: 'setting/store/:storeId',
    load: async () => (await import('./data/setting-page.component')).SettingPageComponent,
  },
  {
    path: 'font/store/:storeId',
    load: async () => (await import('./rendering/font-page.component')).FontPageComponent,
    open: true,
  },
  {
    path: 'theme/store/:storeId',
    load: async () => (await import('./themes/theme-page.component')).ThemePageComponent,
  },
  {
    path: 'tokens/store/:storeId',
    load: async () => (await import('./themes/tokens-page.component')).TokensPageComponent,
    open: true,
  },
  {
    path: 'deeplink/store/:storeId',
    load: async () => (await import('./data/deeplink-page.component')).DeeplinkPageComponent,
  },
  {
    path: 'image',
    load: async () => (await import('./rendering/image-page.component')).ImagePageComponent,
    open: true,
  },
  {
    path: 'swiper',
    load: async () => (await import('./data/swiper-page.component')).SwiperPageComponent,
    open: true,
  },
  {
    path: 'pwa/brand/:brandId',
    // The one row keyed by a brand, so the launcher fills it from `pwaBrandIds` and not with a
    // store id.
    load: async () => (await import('./bridges/pwa-page.component')).PwaPageComponent,
    open: true,
  },
  {
    path: 'context/store/:storeId',
    // Sets only `checkpoint`. It does not use DIALOG, which would change `reuse` and `entry` as
    // well.
    load: async () => (await import('./data/context-page.component')).ContextPageComponent,
    open: true,
    data: { checkpoint: false },
  },
  {
    path: 'kiosk/store/:storeId',
    load: async () => (await import('./bridges/kiosk-page.component')).KioskPageComponent,
    open: true,
    data: { screen: 'KioskTest' },
  },
  {
    path: 'app/store/:storeId',
    // The launcher reaches this page below `/app/test`, not below `/test` like most others.
    load: async () => (await import('./bridges/app-test-page.component')).AppTestPageComponent,
    open: true,
    data: { screen: 'AppTest' },
  },
  {
    path: 'miniapp/store/:storeId',
    load: async () => (await import('./bridges/miniapp-page.component')).MiniappPageComponent,
    data: { screen: 'MiniAppTest' },
  },
  {
    path: 'dialog/aux1',
    // Opened by the literal address `test/dialog/aux1`, both from the launcher and from the second
    // dialog.
    load: async () => (await import('./navigation/aux1-page.component')).Aux1PageComponent,
    open: true,
    data: DIALOG,
  },
  {
    path: 'dialog/aux2',
    load: async () => (await import('./navigation/aux2-page.component')).Aux2PageComponent,
    open: true,
    data: DIALOG,
  },
  {
    path: 'fingerprint/store/:storeId',
    load: async () =>
      (await import('./rendering/fingerprint-page.component')).FingerprintPageComponent,
    open: true,
  },
  {
    path: 'animation-tabbar/store/:storeId',
    load: async () =>
      (await import('./animation/animation-tabbar-test-page.component'))
        .AnimationTabbarTestPageComponent,
    open: true,
  },
];

/** Under a second root, to see what a change of roots does to the history. */
export const SECOND_ROOT_PAGE: PageRow = {
  path: 'adhoc2/store/:storeId/test',
  load: testPage,
  open: true,
};
