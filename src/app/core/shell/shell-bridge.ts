import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Browser } from '@capacitor/browser';
import type { ClipboardPlugin } from '@capacitor/clipboard';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { Geolocation } from '@capacitor/geolocation';
import { Keyboard } from '@capacitor/keyboard';
import { Preferences, type PreferencesPlugin } from '@capacitor/preferences';
import { PreferencesWeb } from '@capacitor/preferences/dist/esm/web';
import { Share } from '@capacitor/share';
import { SplashScreen } from '@capacitor/splash-screen';
import type {
  AppboyPlugin,
  ApplepayPlugin,
  BarcodeScannerPlugin,
  CorePlugin,
  FacebookAnalyticsPlugin,
  FirebaseAnalyticsPlugin,
  GooglePayPlugin,
  NativeSettingsPlugin,
  PaymentPlugin,
  ScanPlugin,
  StripePlugin,
} from './plugin-contract';

// A plugin name may be registered only once in a page, so all of them are registered here.
const Core = registerPlugin<CorePlugin>('Core', {
  web: () => import('./fallbacks/core-web').then((file) => new file.CoreWeb()),
});
const Appboy = registerPlugin<AppboyPlugin>('Appboy', {
  web: () => import('./fallbacks/appboy-web').then((file) => new file.AppboyWeb()),
});
const FacebookAnalytics = registerPlugin<FacebookAnalyticsPlugin>('FacebookAnalytics', {
  web: () =>
    import('./fallbacks/facebook-analytics-web').then((file) => new file.FacebookAnalyticsWeb()),
});
const GooglePay = registerPlugin<GooglePayPlugin>('GooglePay', {
  web: () => import('./fallbacks/payment-web').then((file) => new file.GooglePayWeb()),
});
const Applepay = registerPlugin<ApplepayPlugin>('Applepay', {
  web: () => import('./fallbacks/payment-web').then((file) => new file.ApplepayWeb()),
});
const WechatHK = registerPlugin<PaymentPlugin>('WechatHK', {
  web: () => import('./fallbacks/payment-web').then((file) => new file.WechatHKWeb()),
});
const Scan = registerPlugin<ScanPlugin>('Scan', {
  web: () => import('./fallbacks/scan-web').then((file) => new file.ScanWeb()),
});
// These five are called inside the shell only and need no fallback, which every guest would load.
const Clipboard = registerPlugin<ClipboardPlugin>('Clipboard');
const BarcodeScanner = registerPlugin<BarcodeScannerPlugin>('BarcodeScanner');
const NativeSettings = registerPlugin<NativeSettingsPlugin>('NativeSettings');
const FirebaseAnalytics = registerPlugin<FirebaseAnalyticsPlugin>('FirebaseAnalytics');
const Stripe = registerPlugin<StripePlugin>('Stripe');

/**
 * The one way to the native shell. Outside it, each plugin's browser fallback answers.
 *
 * Never return a plugin from an async function or resolve a promise with one: a plugin takes
 * `then` for an operation of the shell.
 */
@Injectable({ providedIn: 'root' })
export class ShellBridge {
  readonly core = Core;
  readonly app = App;
  readonly device = Device;
  readonly browser = Browser;
  readonly splashScreen = SplashScreen;
  readonly geolocation = Geolocation;
  /** Its fallback is not fetched on use like the others: a cart must be saved without a network. */
  readonly preferences: PreferencesPlugin = Capacitor.isNativePlatform()
    ? Preferences
    : new PreferencesWeb();
  readonly share = Share;
  readonly clipboard = Clipboard;
  readonly keyboard = Keyboard;
  readonly barcodeScanner = BarcodeScanner;
  readonly scan = Scan;
  readonly nativeSettings = NativeSettings;
  readonly appboy = Appboy;
  readonly facebookAnalytics = FacebookAnalytics;
  readonly firebaseAnalytics = FirebaseAnalytics;
  readonly googlePay = GooglePay;
  readonly applepay = Applepay;
  readonly wechatHK = WechatHK;
  readonly stripe = Stripe;

  isNativePlatform(): boolean {
    return Capacitor.isNativePlatform();
  }

  /** "ios", "android" or "web". */
  getPlatform(): string {
    return Capacitor.getPlatform();
  }

  /** Whether the shell or a fallback serves the plugin of that name, such as "Core". */
  isPluginAvailable(name: string): boolean {
    return Capacitor.isPluginAvailable(name);
  }
}
