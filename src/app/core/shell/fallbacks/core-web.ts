/*
 * Answers the native plugin's calls when the page runs in a plain browser, in one of three ways.
 * Some calls do the work by web means, such as opening a window, scaling text or reading the
 * clipboard. Others resolve with a fixed result or with what they were given, so the caller simply
 * goes on. The rest reject, so callers must be ready for a failed promise.
 */
import { WebPlugin } from '@capacitor/core';
import { openWindow } from '../outside-links';
import type { CorePlugin } from '../plugin-contract';

/** Answers for the shell's `Core` plugin in a browser. */
export class CoreWeb extends WebPlugin implements Omit<CorePlugin, 'getFinishData'> {
  async echo<T>(value: T): Promise<T> {
    console.log('ECHO', value);
    return value;
  }

  async getMember(options: object) {
    console.log('GET MEMBER', options);
    // Read from the page's global object at call time; without that object or its context, the
    // answer still resolves, with `member` undefined.
    return { member: window.tessaly?.context?.member };
  }

  async getDeeplink() {
    console.log('GET Deeplink');
    return { deeplink: window.tessaly?.context?.deeplink };
  }

  // What goes to or comes from the ordering browser may hold a session: only its names are logged.
  async dismiss(options: { closedData?: object }) {
    console.log('DISMISS', Object.keys(options.closedData ?? {}));
    return options;
  }

  async finish(options: { closedData?: object }) {
    console.log('FINISH', Object.keys(options.closedData ?? {}));
    return options;
  }

  async openBrowser(options: object): Promise<never> {
    console.log(Object.keys(options));
    throw new Error('Method not implemented.');
  }

  async isInstalledApp(options: { key: string }): Promise<never> {
    console.log(options);
    throw new Error('Method not implemented.');
  }

  async openExternalUrl({ url }: { url: string }) {
    openWindow(url);
    return { open: true };
  }

  async getIsProductionEnvironment() {
    return { isPrd: true };
  }

  async checkNotificationPermissions(): Promise<never> {
    throw new Error('checkNotificationPermissions not supported in browser.');
  }

  async getFinishData(data: object) {
    return { closedData: data };
  }

  async setTextZoom(options: { value: number }) {
    // The value is a factor, not a percentage: 1.25 becomes "125%", and 1 is the normal size.
    const percentage = `${Math.round(100 * options.value)}%`;
    for (const property of ['-webkit-text-size-adjust', 'text-size-adjust']) {
      globalThis.document?.body?.style.setProperty(property, percentage);
    }
    return options;
  }

  async readClipboard() {
    if (!navigator.clipboard?.readText) {
      // `unavailable` builds Capacitor's own exception, whose code lets a caller tell a missing
      // feature from a refused permission.
      throw this.unavailable('Reading from clipboard not supported in this browser');
    }
    return { value: await navigator.clipboard.readText(), type: 'text/plain' };
  }

  async addCalendar() {
    return { notPermission: true };
  }

  async makeHKFPSPayment() {
    return {};
  }

  async openSecondBrowser() {
    return { cancel: true };
  }
}
