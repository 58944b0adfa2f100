/*
 * Describes the launcher's buttons as plain data, which ModulePageComponent.open() carries out. A
 * row holds either an address, with optional query, context and window choice, or a callback that
 * receives the page. The ids are taken out of TEST_SETTINGS once, when the module is first
 * evaluated, so the addresses are finished strings before a page exists. The page component is
 * imported as a type only, so its import of these rows makes no cycle at run time.
 */
import type { Params } from '@angular/router';
import { TEST_SETTINGS } from '../test-settings';
import type { ModulePageComponent } from './module-page.component';

/** A button of the launcher: an address with how it opens, or a function. */
export interface LauncherRow {
  caption: string;
  /** Written to the console. */
  name: string;
  /**
   * Starts with a slash, so the router takes it from the root and not from the launcher's own
   * route. Without it, open() stops after `run`.
   */
  path?: string;
  /**
   * Counts only when the row opens in the same window. openWindow() is handed the bare path, so a
   * query on a `newWindow` row would be lost.
   */
  queryParams?: Params;
  /** The context of that store or group is loaded first. */
  context?: { storeId: number } | { groupId: number };
  /**
   * Wins over `context`: open() checks it first, so a row with both would open the window without
   * loading the context.
   */
  newWindow?: boolean;
  /**
   * Called before the path is looked at, so a row with both would do both. It works from outside
   * the class and therefore reaches only public members of the page.
   */
  run?(page: ModulePageComponent): void;
}

/**
 * The brand ids are taken by position, so the order in the settings decides which brand "PWA Test
 * 1" opens. `table` is an object whose fields are spread into the query of the store home, next to
 * `mode`.
 */
const {
  id,
  secondStoreId,
  chinaStoreId,
  settingStoreId,
  giftcardStoreId,
  assistStoreId,
  halcyraGroupId,
  homeBrandId,
  pwaBrandIds: [firstPwaBrandId, secondPwaBrandId],
  table,
} = TEST_SETTINGS;
/**
 * Lets the rows write `{ back }` for `{ back: true }`, which the router turns into `?back=true`.
 */
const back = true;

/** No route serves `/test/layout2`, `/miniapp`, `/halcyra` and `/assist`: there the launcher stays. */
export const LAUNCHER_ROWS: LauncherRow[] = [
  { caption: 'Go ABTEST', name: 'go abtest', path: `/test/abtest/store/${id}` },
  { caption: 'Go Layout', name: 'go layout', path: '/test/layout' },
  { caption: 'Go Layout2', name: 'go layout2', path: '/test/layout2' },
  { caption: 'Go Image', name: 'go image', path: '/test/image' },
  {
    caption: 'Go Theme',
    name: 'go theme',
    context: { storeId: id },
    path: `/test/theme/store/${id}`,
    queryParams: { back },
  },
  { caption: 'Go Font', name: 'go font', path: `/test/font/store/${id}` },
  { caption: 'Go DeepLink', name: 'go deeplink', path: `/test/deeplink/store/${id}` },
  {
    caption: 'Go China Network Test',
    name: 'go access',
    context: { storeId: chinaStoreId },
    path: `/test/access/store/${chinaStoreId}`,
    queryParams: { back, network: 'cn' },
  },
  {
    caption: 'Test GA',
    name: 'test ga',
    // The service is taken out of the page, but the method is still called on the service, so it
    // keeps its `this`.
    run: ({ analyticsService }) => analyticsService.trackSelectMode('abcd'),
  },
  {
    caption: 'Go Order',
    name: 'go order',
    path: `/order/store/${id}/mode/takeaway`,
    queryParams: { back },
  },
  {
    caption: 'Go Order 2',
    name: 'go order 2',
    context: { storeId: secondStoreId },
    path: `/order/store/${secondStoreId}/mode/takeaway`,
    queryParams: { back },
  },
  { caption: 'Go AUX Dialog', name: 'go dialog', run: (page) => page.goDialog() },
  {
    caption: 'Go App Home',
    name: 'go app home',
    path: `/app/home/brand/${homeBrandId}`,
    newWindow: true,
  },
  { caption: 'Go App Test', name: 'go app test', path: `/app/test/app/store/${id}` },
  {
    caption: 'Go Mini App Home',
    name: 'go mini home',
    path: `/miniapp/home/brand/${homeBrandId}`,
    newWindow: true,
  },
  { caption: 'Go Mini App Test', name: 'go mini test', path: `/miniapp/test/miniapp/store/${id}` },
  {
    caption: 'Go Mini App Promotion',
    name: 'go mini promo',
    path: `/miniapp/promotion/brand/${id}`,
    newWindow: true,
  },
  {
    caption: 'Go Custom Halcyra',
    name: 'go halcyra',
    context: { groupId: halcyraGroupId },
    path: `/halcyra/home/group/${halcyraGroupId}`,
  },
  {
    caption: 'Go Giftcard (Tovrik)',
    name: 'go giftcard',
    context: { storeId: giftcardStoreId },
    path: `/home/store/${giftcardStoreId}`,
    queryParams: { mode: 'web' },
  },
  { caption: 'Go Brand Home', name: 'go home', path: `/home/brand/${id}` },
  {
    caption: 'Go BYOD (Store) Home',
    name: 'go store home',
    path: `/home/store/${id}`,
    queryParams: { mode: 'byod', ...table },
  },
  { caption: 'Go Court Home', name: 'go court', path: `/home/court/${id}` },
  {
    caption: 'Go Order Court',
    name: 'go court order',
    path: `/order/store/${id}/mode/takeaway`,
    queryParams: { courtId: id },
  },
  {
    caption: 'Go Assist Channels',
    name: 'go channels',
    path: `/assist/store/${assistStoreId}/channels`,
    newWindow: true,
  },
  { caption: 'Go Queue', name: 'go queue', path: `/queue/store/${id}` },
  { caption: 'Settings Demo', name: 'go setting', path: `/test/setting/store/${settingStoreId}` },
  { caption: 'Go Crm', name: 'go crm', path: `/crm/brand/${id}/welcome` },
  {
    caption: 'Go Crm Login Popup',
    name: 'go crm login',
    // A callback because a `path` row goes through router.navigate() or openWindow(), never
    // through navigateModal(). The address has no leading slash here, unlike those in `path`.
    run: ({ routingService }) => routingService.navigateModal(`auth/login/brand/${id}`),
  },
  { caption: 'PWA Test 1', name: 'go pwa 1', path: `/test/pwa/brand/${firstPwaBrandId}` },
  { caption: 'PWA Test 2', name: 'go pwa 2', path: `/test/pwa/brand/${secondPwaBrandId}` },
  { caption: 'QR Scanner', name: 'go qr scanner', run: (page) => page.goQRScanner() },
  { caption: 'Test Page', name: 'do test', path: `/test/adhoc/store/${id}` },
  { caption: 'Fingerprint Page', name: 'go fingerprint', path: `/test/fingerprint/store/${id}` },
  {
    caption: 'Animated Tabbar Page',
    name: 'go animated tabbar',
    path: `/test/animation-tabbar/store/${id}`,
  },
];
