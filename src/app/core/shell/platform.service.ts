import { BreakpointObserver } from '@angular/cdk/layout';
import { inject, Injectable, isDevMode } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Tessaly } from '../../util/tessaly';
import { LocalStorageService } from '../backend/storage/local-storage.service';
import { openWindow } from './outside-links';
import { tryWebp, type WebpKind } from './webp';

declare global {
  interface Window {
    /** Set by the brand app before the page loads in its ordering browser. */
    isSDK?: boolean | number | string;
  }
}

/** What the shell tells about the installed app; empty outside the shell. */
export interface AppInfo {
  name?: string;
  id?: string;
  version?: string;
  build?: string;
}

export type ScreenClass = 'mobile' | 'tablet' | 'desktop';

const TABLET_FROM = 600;
const DESKTOP_FROM = 840;
/** No more than these: each one that is watched delays the start. */
const WATCHED_WIDTHS = [`(min-width: ${TABLET_FROM}px)`, `(min-width: ${DESKTOP_FROM}px)`];

/** Where and on what the application runs. At run time this is a `NativePlatformService`. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  readonly enums: readonly ScreenClass[] = ['mobile', 'tablet', 'desktop'];
  /** The screen class, or "kiosk". */
  platform = 'mobile';
  platformClasses = 'mobile';
  platformLimited = false;
  menuChannel = 'mobile';
  source?: string;
  webp = false;
  onpremise = false;
  /** "cn" on the mainland-China network. */
  network?: string;
  /** "scan" when the guest came from a table's QR code. */
  referral?: string;
  qrId = this.getQueryParam('qrId');
  alipayAppId = this.getQueryParam('alipayAppId');
  container = this.getQueryParam('container') ?? undefined;

  constructor() {
    if (this.haveQuery('network=cn') || location.host.includes('.cn')) {
      this.network = 'cn';
      shareWithPage({ network: 'cn' });
    }
    if (this.haveQuery('onpremise=true')) {
      this.setReferral('scan');
      this.onpremise = true;
    }
    const channel = this.getQueryParam('channel');
    if (channel && !this.isSDK()) this.menuChannel = this.source = channel;

    this.checkWebp();
    inject(BreakpointObserver)
      .observe(WATCHED_WIDTHS)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateLayout());
    this.updateLayout();
  }

  /** Whether the page runs inside the brand app's ordering browser. */
  static isSDK(): boolean {
    return Number(window.isSDK) === 1;
  }

  // The screen

  isMobile(): boolean {
    return window.innerWidth < TABLET_FROM;
  }

  isTablet(): boolean {
    return !this.isMobile() && !this.isDesktop();
  }

  isDesktop(): boolean {
    return window.innerWidth >= DESKTOP_FROM;
  }

  isKiosk(): boolean {
    return this.platform === 'kiosk';
  }

  /** The screen class by width alone; it goes with an order as its device. */
  getOrderChannel(): ScreenClass {
    if (this.isDesktop()) return 'desktop';
    return this.isTablet() ? 'tablet' : 'mobile';
  }

  updateLayout(): void {
    const screenClass = this.isAliApp() ? 'mobile' : this.getOrderChannel();
    const isMarked = document.body.classList.contains(`plt-${screenClass}`);
    if (screenClass !== this.platform || !isMarked) this.setPlatform(screenClass);
  }

  /** Takes the screen class and marks the page body with it, as "plt-<class>". */
  setPlatform(platform: string): void {
    this.platform = this.platformClasses = platform;
    shareWithPage({ platform });
    document.body.classList.remove(...this.enums.map((name) => `plt-${name}`));
    document.body.classList.add(`plt-${platform}`);
  }

  /** Sets `platformLimited` for a page that is made for the given screen classes only. */
  checkLimited(classes?: readonly string[] | null): void {
    if (!classes?.length) return;
    const screenClass = this.getOrderChannel();
    this.platformLimited = screenClass === 'desktop' || !classes.includes(screenClass);
  }

  /** Finds out, once per device, whether the browser shows WebP pictures. */
  checkWebp(kind: WebpKind = 'lossy'): void {
    const known = LocalStorageService.getText('webpSupport');
    if (known) return this.setSupport(known === 'true');
    tryWebp(kind, (supported) => {
      LocalStorageService.setText('webpSupport', String(supported));
      this.setSupport(supported);
    });
  }

  setSupport(webp: boolean): void {
    this.webp = webp;
    shareWithPage({ webp });
  }

  // The surroundings

  isTestBuild(): boolean {
    return isDevMode();
  }

  isNative(): boolean {
    return false;
  }

  isSDK(): boolean {
    return PlatformService.isSDK();
  }

  /** Whether the page runs inside a wallet's mini program. */
  isAliApp(): boolean {
    return /miniprogram|alipayide/i.test(navigator.userAgent);
  }

  isEmbedded(): boolean {
    return this.isAliApp();
  }

  /** Whether the channel is "app". The root makes it so in browsers too; see `isNative`. */
  isApp(): boolean {
    return this.menuChannel === 'app';
  }

  isOnPremise(): boolean {
    return this.referral === 'scan';
  }

  /** "ios", "android" or "web". */
  getNativePlatform(): string {
    return 'web';
  }

  async getAppInfo(): Promise<AppInfo> {
    return {};
  }

  getAppInfoInstant(): AppInfo | null {
    return null;
  }

  getNativeAppId(): string | null {
    return null;
  }

  getVersion(): string {
    return window.tessaly?.version ?? 'unknown';
  }

  /** Opens the app's page in the phone's settings. A browser has none. */
  openSettingsPage(): Promise<void> {
    return Promise.resolve();
  }

  openExternalLink(url: string): void {
    openWindow(url);
  }

  // What the address carries

  /** Whether the text occurs anywhere in the raw query. */
  haveQuery(text: string): boolean {
    return location.search !== '' && location.search.includes(text);
  }

  getQueryParam(name: string): string | null {
    return new URLSearchParams(location.search).get(name);
  }

  setReferral(referral: string | undefined): void {
    this.referral = referral;
    shareWithPage({ referral });
  }

  getReferral(): string | null {
    return this.referral || null;
  }

  getQrId(): string | null {
    return this.qrId || null;
  }

  getAlipayAppId(): string | null {
    return this.alipayAppId || this.getQueryParam('alipayAppId') || null;
  }

  getMenuChannel(): string {
    if (this.isAliApp()) return 'miniapp';
    return this.isSDK() ? 'app' : this.menuChannel || 'mobile';
  }

  getChannel(): string | null {
    if (this.isAliApp() || this.getSource() === 'miniapp') return 'miniapp';
    return this.isSDK() ? 'app' : this.menuChannel || null;
  }

  getSource(): string {
    if (this.isSDK()) return 'app';
    return this.source || (this.isAliApp() ? 'miniapp' : 'mobile');
  }

  setContainer(name: string): void {
    this.container = name;
    LocalStorageService.setText('miniContainer', name);
  }

  /** The hosting container's name. A mini program's is remembered from page load to page load. */
  getContainer(): string | null {
    if (this.container) return this.container;
    if (!this.isAliApp()) return null;
    const stored = LocalStorageService.getText('miniContainer');
    if (stored) return stored;
    const named = this.getQueryParam('container');
    if (named) this.setContainer(named);
    return named || null;
  }
}

/** Plain functions and the host page's scripts read these facts from the global object. */
function shareWithPage(facts: Tessaly): void {
  if (window.tessaly) Object.assign(window.tessaly, facts);
}
