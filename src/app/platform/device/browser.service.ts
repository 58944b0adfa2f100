import { Injectable } from '@angular/core';
import Bowser from 'bowser';
import { MINI_PROGRAM_AGENT, WECHAT_AGENT } from '../../util/page/wallet-agents';

declare global {
  interface Window {
    __wxjs_environment?: string;
    /** Put there by a shell that offers Google Pay. */
    GooglePayService?: object;
    ApplePaySession?: { canMakePaymentsWithActiveCard?: unknown };
  }
}
const ALIPAY = /alipayclient/i;

const isWeChatMiniProgram = () => window.__wxjs_environment === 'miniprogram';
const isWeChat = (userAgent: string) => WECHAT_AGENT.test(userAgent) && !isWeChatMiniProgram();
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
  readonly android = this.browser.getOSName() === 'Android';
  readonly ios = this.browser.getOSName() === 'iOS';

  static isWeChat(): boolean {
    return isWeChat(navigator.userAgent);
  }

  static isAlipay(): boolean {
    return ALIPAY.test(navigator.userAgent);
  }

  static isAliMiniApp(): boolean {
    return MINI_PROGRAM_AGENT.test(navigator.userAgent);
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

  isWeChatMiniProgramWebview(): boolean {
    return isWeChatMiniProgram();
  }

  isAlipay(): boolean {
    return ALIPAY.test(this.userAgent);
  }

  isAlipayHK(): boolean {
    return /alipayclienthk/i.test(this.userAgent);
  }

  isAliMiniApp(): boolean {
    return MINI_PROGRAM_AGENT.test(this.userAgent);
  }

  isFacebook(): boolean {
    return /FBAN|FBAV/.test(this.userAgent);
  }

  /** The brand app's own browser. */
  isGVLApp(): boolean {
    return this.userAgent.includes('gvlapp');
  }

  isAndroid(): boolean {
    return /Android|Adr/.test(this.userAgent);
  }

  /** Windows, a Mac, or a Unix whose user agent could not be a phone's. */
  isPc(): boolean {
    const { platform } = navigator;
    if (/^(Win|Mac)/.test(platform)) return true;
    return /^(X11$|Linux)/.test(platform) && !/Android|Linux/.test(this.userAgent);
  }
}
