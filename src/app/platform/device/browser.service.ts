import { Injectable } from '@angular/core';
import Bowser from 'bowser';

declare global {
  interface Window {
    __wxjs_environment?: string;
    /** Put there by a shell that offers Google Pay. */
    GooglePayService?: object;
    ApplePaySession?: { canMakePaymentsWithActiveCard?: unknown };
  }
}

const IOS = /\(i[^;]+;( U;)? CPU.+Mac OS X/;
const ALI_MINI_APP = /miniprogram|alipayconnect|alipayide/i;
const ALIPAY = /alipayclient/i;

const isWeChatMiniProgram = () => window.__wxjs_environment === 'miniprogram';
const isWeChat = (userAgent: string) => /micromessenger/i.test(userAgent) && !isWeChatMiniProgram();
// The parser refuses an empty text.
const parse = (userAgent: string) => Bowser.getParser(userAgent || ' ');

/** Which browser or in-app web view shows the page, and what it offers for payments. */
@Injectable({ providedIn: 'root' })
export class BrowserService {
  readonly userAgent = navigator.userAgent;
  readonly browser = parse(this.userAgent);
  readonly name = this.getBrowserName();
  readonly version = this.browser.getBrowserVersion();
  readonly mobile = this.browser.getPlatformType() === 'mobile';
  readonly tablet = this.browser.getPlatformType() === 'tablet';
  readonly android = this.browser.getOSName() === 'Android';
  readonly ios = this.browser.getOSName() === 'iOS';

  static isWeChat(): boolean {
    return isWeChat(navigator.userAgent);
  }

  static isAlipay(): boolean {
    return ALIPAY.test(navigator.userAgent);
  }

  static isAliMiniApp(): boolean {
    return ALI_MINI_APP.test(navigator.userAgent);
  }

  static isGPaymini(): boolean {
    return /gpay-microapps/i.test(navigator.userAgent);
  }

  /** The shell's Google Pay object, if there is one. */
  static isSupportNativeGooglePay(): object | undefined {
    return window.GooglePayService;
  }

  /** Whether the browser has Apple Pay at all; it is not asked for cards. */
  static canApplePay(): boolean {
    return !!window.ApplePaySession?.canMakePaymentsWithActiveCard;
  }

  static canAndroidPay(): boolean {
    return parse(navigator.userAgent).getOSName() !== 'iOS' && 'PaymentRequest' in window;
  }

  getBrowserName(): string {
    if (this.isWeChat()) return 'WeChat';
    return this.isFacebook() ? 'Facebook' : this.browser.getBrowserName();
  }

  /** WeChat's own browser, not the web view of its mini programs. */
  isWeChat(): boolean {
    return isWeChat(this.userAgent);
  }

  isWeChatHK(): boolean {
    return this.isWeChat();
  }

  isWeChatMiniProgramWebview(): boolean {
    return isWeChatMiniProgram();
  }

  isAlipay(): boolean {
    return ALIPAY.test(this.userAgent);
  }

  isAlipayHK(): boolean {
    return /alipayclienthk/i.test(this.userAgent);
  }

  isAlipayCN(): boolean {
    return this.isAlipay() && !this.isAlipayHK();
  }

  isAliMiniApp(): boolean {
    return ALI_MINI_APP.test(this.userAgent);
  }

  isFacebook(): boolean {
    return /FBAN|FBAV/.test(this.userAgent);
  }

  /** The brand app's own browser. */
  isGVLApp(): boolean {
    return this.userAgent.includes('gvlapp');
  }

  isInApp(): boolean {
    return this.isGVLApp();
  }

  isChrome(): boolean {
    return this.browser.getBrowserName() === 'Chrome';
  }

  isSupportGooglePay(): boolean {
    return this.isChrome() && parseFloat(this.version ?? '') >= 61;
  }

  isSupportNativeGooglePay(): object | undefined {
    return BrowserService.isSupportNativeGooglePay();
  }

  isAndroid(): boolean {
    return /Android|Adr/.test(this.userAgent);
  }

  isIos(): boolean {
    return IOS.test(this.userAgent);
  }

  /** Windows, a Mac, or a Unix whose user agent could not be a phone's. */
  isPc(): boolean {
    const { platform } = navigator;
    if (/^(Win|Mac)/.test(platform)) return true;
    return /^(X11$|Linux)/.test(platform) && !/Android|Linux/.test(this.userAgent);
  }

  isNgSupported(): boolean {
    return this.isAtLeast({ 'Internet Explorer': 9, 'Microsoft Edge': 13 });
  }

  isFastNgSupported(): boolean {
    return this.isAtLeast({ 'Internet Explorer': 100, 'Microsoft Edge': 15 });
  }

  isSupported(): boolean {
    return this.isNgSupported();
  }

  /** Browsers that the table does not name pass. */
  private isAtLeast(versions: Record<string, number | undefined>): boolean {
    const least = versions[this.browser.getBrowserName()];
    return least === undefined || parseFloat(this.version ?? '') >= least;
  }
}
