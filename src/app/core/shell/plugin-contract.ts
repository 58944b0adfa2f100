import type { PluginListenerHandle } from '@capacitor/core';

/** A record from the host app. Some shells write it as the text "{key=value, ...}". */
export type HandedRecord = object | string;

/** The shell's own plugin: the ordering browser, and what the host app hands over to it. */
export interface CorePlugin {
  echo<T>(value: T): Promise<T>;
  getMember(options: object): Promise<{ member?: HandedRecord | null; deviceId?: string }>;
  getDeeplink(options: object): Promise<{ deeplink?: HandedRecord | null }>;
  isInstalledApp(options: { key: string }): Promise<{ install: boolean }>;
  /** Opens the ordering browser. */
  openBrowser(options: object): Promise<unknown>;
  /** Answers when the ordering browser finishes. */
  getFinishData<T extends object = object>(options: object): Promise<{ closedData?: T }>;
  finish(options: { closedData?: object }): Promise<unknown>;
  dismiss(options: { closedData?: object }): Promise<unknown>;
  openExternalUrl(options: { url: string }): Promise<{ open?: boolean }>;
  checkNotificationPermissions(): Promise<{ display: string }>;
  getIsProductionEnvironment(): Promise<{ isPrd: boolean }>;
  /** 1 is the normal size. */
  setTextZoom(options: { value: number }): Promise<{ value: number }>;
  readClipboard(): Promise<{ value: string; type: string }>;
  addCalendar(options: object): Promise<{ notPermission?: boolean }>;
  makeHKFPSPayment(options: object): Promise<object>;
  openSecondBrowser(options: object): Promise<{ cancel?: boolean }>;
}

export interface CameraPermission {
  granted?: boolean;
}

export interface ScannerAnswer {
  hasContent: boolean;
  content?: string;
}

/** A full-screen scanner that stands behind the transparent web view. */
export interface BarcodeScannerPlugin {
  checkPermission(options: { force: boolean }): Promise<CameraPermission>;
  hideBackground(): Promise<void>;
  showBackground(): Promise<void>;
  startScan(options: { targetedFormats: string[] }): Promise<ScannerAnswer>;
  stopScan(): Promise<void>;
}

/** A scanner with a screen of its own. */
export interface ScanPlugin {
  scan(options: object): Promise<Record<string, unknown>>;
}

export interface NativeSettingsPlugin {
  openIOS(options: { option: string }): Promise<unknown>;
  openAndroid(options: { option: string }): Promise<unknown>;
}

export const APPBOY_QUERIES = ['checkPermissions', 'requestPermissions'] as const;

export const APPBOY_COMMANDS = [
  'registerForRemoteNotifications',
  'disableSdk',
  'enableSdk',
  'wipeData',
  'requestImmediateDataFlush',
  'getDeviceId',
] as const;

export const APPBOY_SETTERS = [
  'setRegisteredPushToken',
  'changeUser',
  'logCustomEvent',
  'logPurchase',
  'setAppboyMember',
  'setFirstName',
  'setLastName',
  'setEmail',
  'setGender',
  'setDateOfBirth',
  'setCountry',
  'setHomeCity',
  'setPhoneNumber',
  'setPushNotificationSubscriptionType',
  'setEmailNotificationSubscriptionType',
  'setUserAttributionData',
  'setBoolCustomUserAttribute',
  'setStringCustomUserAttribute',
  'setDoubleCustomUserAttribute',
  'setDateCustomUserAttribute',
  'setIntCustomUserAttribute',
  'setCustomUserAttributeArray',
  'unsetCustomUserAttribute',
  'incrementCustomUserAttribute',
  'addToCustomAttributeArray',
  'removeFromCustomAttributeArray',
  'addAlias',
  'setLanguage',
  'addToSubscriptionGroup',
  'removeFromSubscriptionGroup',
] as const;

/** `receive` is "denied" when the guest has refused push notifications. */
export interface PushPermission {
  receive?: string;
}

/** The phone client of the customer-engagement service. */
export interface AppboyPlugin
  extends
    Record<(typeof APPBOY_QUERIES)[number], () => Promise<PushPermission | undefined>>,
    Record<(typeof APPBOY_COMMANDS)[number], () => Promise<unknown>>,
    Record<(typeof APPBOY_SETTERS)[number], (argument: object | string) => Promise<unknown>> {
  addListener<T>(event: string, listener: (data: T) => void): Promise<PluginListenerHandle>;
}

export interface FacebookAnalyticsPlugin {
  initSdk(): Promise<void>;
  logEvent(event: { eventName: string; params?: unknown }): Promise<unknown>;
  logPurchase(record: object): Promise<unknown>;
  logAddPaymentInfo(record: object): Promise<unknown>;
  logAddToCart(record: object): Promise<unknown>;
  logCompleteRegistration(record: object): Promise<unknown>;
  logInitiatedCheckout(record: object): Promise<unknown>;
}

export interface FirebaseAnalyticsPlugin {
  logEvent(event: { name: string; params?: unknown }): Promise<void>;
  setScreenName(options: { screenName: string }): Promise<void>;
}

export interface PaymentPlugin {
  echo<T>(value: T): Promise<T>;
  makePaymentRequest(options: object): Promise<object>;
}

export interface GooglePayPlugin extends PaymentPlugin {
  checkNativeGooglePay(options: object): Promise<{ result: boolean }>;
}

export interface ApplepayPlugin extends PaymentPlugin {
  isAvailable(options: object): Promise<{ result?: boolean }> | { result?: boolean };
  completeLastTransaction(call: {
    options: { paymentAuthorizationStatus: ApplePayStatus };
  }): Promise<void>;
}

export type ApplePayStatus =
  | 'success'
  | 'failure'
  | `invalid-${'billing-address' | 'shipping-address' | 'shipping-contact'}`
  | `${'require' | 'incorrect' | 'locked'}-pin`;

/** Stripe's own wallet sheets. A result reads like "applePayCompleted" or "googlePayCanceled". */
export interface StripePlugin {
  initialize(options: { publishableKey: string }): Promise<void>;
  createApplePay(options: object): Promise<void>;
  presentApplePay(): Promise<{ paymentResult?: string }>;
  createGooglePay(options: object): Promise<void>;
  presentGooglePay(): Promise<{ paymentResult?: string }>;
}
