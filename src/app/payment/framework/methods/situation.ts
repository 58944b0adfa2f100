import { Platform } from '@angular/cdk/platform';
import { inject } from '@angular/core';
import { PlatformService } from '../../../core/shell/platform.service';
import { BrowserService } from '../../../platform/device/browser.service';

/** The device and the surroundings in which the guest is about to pay. */
export interface Situation {
  /** WeChat's browser, not the web view of its mini programs. */
  inWeChat: boolean;
  inAlipay: boolean;
  /** A mini program of the Alipay family. */
  inMiniProgram: boolean;
  inGooglePayMini: boolean;
  /** The name of the hosting container. */
  container: string | null;
  /** Our own phone app. */
  inShell: boolean;
  /** The ordering browser of a brand's app. */
  inHostApp: boolean;
  /** The page was opened from a table's code. */
  onPremise: boolean;
  android: boolean;
  ios: boolean;
  /** The operating system is a desktop's, however wide the window. */
  pc: boolean;
  /** The window is a phone's, or a desktop's, whatever the system. */
  narrow: boolean;
  wide: boolean;
}

/** Call it where `inject()` works. The answered function tells how things stand at that moment. */
export function injectSituation(): () => Situation {
  const browser = inject(BrowserService);
  const platform = inject(PlatformService);
  const device = inject(Platform);
  return () => ({
    inWeChat: browser.isWeChat(),
    inAlipay: browser.isAlipay(),
    inMiniProgram: browser.isAliMiniApp(),
    inGooglePayMini: BrowserService.isGPaymini(),
    container: platform.getContainer(),
    inShell: platform.isNative(),
    inHostApp: platform.isSDK(),
    onPremise: platform.isOnPremise(),
    android: device.ANDROID && !device.IOS,
    ios: device.IOS,
    pc: browser.isPc(),
    narrow: platform.isMobile(),
    wide: platform.isDesktop(),
  });
}

// Each of the two wallets blocks the other's pages, and both block those of further wallet apps.
export const notInWeChat = ({ inWeChat }: Situation) => !inWeChat;
export const notInAlipay = ({ inAlipay }: Situation) => !inAlipay;
export const notInWallet = ({ inWeChat, inAlipay }: Situation) => !inWeChat && !inAlipay;

/** Only there do the phone's own wallets work. */
export const inPlainBrowser = (situation: Situation) =>
  notInWallet(situation) && !situation.inMiniProgram;
