/* Which init document is this device's, and what follows once it has loaded. */
import { BUILD_SETTINGS } from '../../../util/build-settings';
import type { SubscribeService } from '../bus/subscribe.service';
import type { ContextManager } from '../context-manager';
import type { InitJson } from './init-document';

export type Region = keyof typeof BUILD_SETTINGS.regionBrandIds;

export const DEFAULT_REGION: Region = 'HK';
/** Stands for the app id outside the native shell. */
export const DEFAULT_APP_ID = BUILD_SETTINGS.regionBrandIds[DEFAULT_REGION];

const FIELDS = 'form,config,crm,agreements,ads,campaigns,discounts,featuredItems';

/** Where the application runs, and for which region. */
export interface InitSituation {
  region: Region;
  appId: string;
  channel: string | null;
  isNative: boolean;
  /** "ios", "android" or "web". */
  platform: string;
  production: boolean;
}

/** The key of the local value that holds the region of the last successful load. */
export function regionKey(appId: string): string {
  return `tessaly_${appId}_country`;
}

/** The address of the init document. A phone app is known by its app id, a page by its brand. */
export function initAddress(situation: InitSituation): string {
  const { region, appId, isNative, platform, production } = situation;
  const channel = isNative ? 'app' : situation.channel;
  const query = ['locale=multi&v=4', `channel=${channel}`, `country=${region}`, `fields=${FIELDS}`];
  if (channel === 'app' && ['android', 'ios'].includes(platform)) {
    query.push(`${platform}AppId=${appId}`, `platform=${platform}`);
  }
  if (!isNative) query.push(`brandId=${BUILD_SETTINGS.regionBrandIds[region]}`);
  const host = BUILD_SETTINGS.initHosts[production ? 'production' : 'test'];
  return `${host}/api/v1/asset/init.json?${query.join('&')}`;
}

/** The stamp must stay last: the key of the stored copy is the address cut before it. */
export function withTimeStamp(address: string): string {
  return `${address}&t=${Date.now()}`;
}

/** For the native shell: only the SDK test app writes to the console. */
export function switchLogFor(appId: string): void {
  if (appId === BUILD_SETTINGS.sdkTestAppId) window.enableLog?.();
  else window.disableLog?.();
}

/** Tells the application of a loaded document. A reloaded one is kept under its address. */
export function publishInitDocument(
  document: InitJson,
  to: { bus: SubscribeService; contextManager: ContextManager },
  reloadedFrom?: string,
): void {
  to.bus.next('firstLoadEmbeddedContext', document);
  if (reloadedFrom) void to.contextManager.saveUrlCache(reloadedFrom, document);
}
