import { BUILD_SETTINGS } from '../util/build-settings';

/**
 * What the test pages point at. As it stands, all of it works against the stand-in back end. An
 * empty host means the page's own origin.
 */
export const TEST_SETTINGS = {
  /** One store, brand and food court of that id hold the sample data. */
  id: 500,
  /** The menu of the sample store. */
  orderLink: '/order/store/500/mode/takeaway',
  secondStoreId: 6,
  /** Of a store that guests in mainland China reach. */
  chinaStoreId: 7,
  settingStoreId: 5,
  giftcardStoreId: 6,
  assistStoreId: 5,
  halcyraGroupId: 1,
  homeBrandId: 1,
  pwaBrandIds: [1, 500],
  table: { spot: '12A', key: 'ABCD' },
  /** Two deployments with a launcher of their own. */
  deployments: ['', ''],
  /** Where the test pages ask for a status and post an order. */
  backendHost: '',
  /** A further host that must answer from everywhere. */
  secondHost: '',
  /** What a deep link of the test pages puts in the place of the session. */
  sessionId: 'TESTSIDS',
  /** The order that the history page leads to. */
  placedOrder: { storeId: 5, id: 901 },
  /** The document database that the sample order names. */
  documents: { host: '', project: 'stand-in' },
  /**
   * The dashboards' share ids. They open a dashboard to whoever knows them, and everything here
   * reaches every browser: a real one must never go into a build that ships.
   */
  dashboards: {
    host: '',
    ids: ['3f0e1c52-8a4d-4b67-9c1e-5d2a7b90e641', '9b7d24e8-1c3f-4e05-a6d2-0f8c61b3a975'],
  },
  sampleImage: '/pictures/1f354.webp',
  /** A picture of the host that resizes. */
  proxiedImage: '/pictures/1f35c.webp=w500',
  /** What the share sheet is given. */
  sharedAddress: '/test/module/store/500',
  wallet: {
    /** The script with which a wallet's web view reaches its mini program. */
    bridgeScript: '/stand-ins/wallets/mini-program.js',
    /** How long the wallet may take to offer itself, in ms. */
    readyAfter: 2_000,
  },
};

/** The absolute address of a path on one of the hosts. */
export function addressOn(host: string, path: string): string {
  return new URL(path, host || location.origin).href;
}

/** What the code on a store's counter holds. */
export function scanLink(storeId: string | number): string {
  const query = `store=${storeId}&mode=takeaway&page=byod`;
  return addressOn(
    BUILD_SETTINGS.scanTestLink.host,
    `/scan?code=${encodeURIComponent(btoa(query))}`,
  );
}
