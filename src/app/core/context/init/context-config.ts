import type { NavConfig } from '../../../platform/navigation/menus/nav-item';

/** A brand's configuration record. */
export interface ContextConfig {
  data?: ConfigData;
}

/** Texts by key; a key with dots is a table within a table. */
export interface KeyTable {
  [key: string]: string | KeyTable;
}

/** The brand's settings. Those not named here are read by path through `SettingManager`. */
export interface ConfigData {
  /** Per language, the brand's own wording, laid over the application's texts. */
  translations?: Record<string, KeyTable | undefined>;
  /** Display switches of the loyalty programme. */
  crm?: Record<string, unknown>;
  app?: AppSwitches;
  nav?: NavConfig;
  isDisableChatbot?: boolean;
  enabledChatbotInApp?: boolean;
  /** Default true. */
  newGAEventsOnlyForApp?: boolean;
  debugConfig?: Record<string, unknown>;
  disablePreloadImage?: boolean;
  disableItemCradLazyLoadFeature?: boolean;
  /** Addresses that replace packaged images and the icon sprite. */
  localAssetsOverwrite?: { images?: Record<string, string | undefined>; spritesSvg?: string };
  /** Error messages that crash reporting drops. */
  senrty?: { excludeErrors?: string[] };
  /** Default true. */
  menuBeforeMode?: boolean;
  /** Per payment key, 1 when the footer shows its logo. */
  paymentIcons?: Record<string, number | boolean>;
  [setting: string]: unknown;
}

/** Switches of the phone app and of the host app's ordering browser. */
export interface AppSwitches {
  appSentryDsn?: string;
  /** Per native platform, the app's address in its store. */
  applinks?: Record<string, string | undefined>;
  enabledUniversalLinkFeature?: boolean;
  /** The ordering tab asks for no mode. */
  skipOrderPage?: boolean;
  exitUniversalLinks?: string[];
  addPaddingProtocols?: string[];
  externalProtocols?: string[];
  addClearCacheToUrl?: boolean;
  /** The settings offer to empty the cache of the ordering browser. */
  showClearCache?: boolean;
  disabledLinkOpenInApp?: boolean;
  useSdkForOrderingInApp?: boolean;
  /** Handed back to the host app when its ordering browser closes. */
  sdkClosedData?: Record<string, unknown>;
  enabledFacebookAnalytics?: boolean;
  enabledFacebookAnalyticsTessalyEvents?: boolean;
  disabledGuestPush?: boolean;
}
