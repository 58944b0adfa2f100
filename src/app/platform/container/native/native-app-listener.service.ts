import { inject, Injectable, NgZone } from '@angular/core';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { DELAYS } from '../../../util/delays';
import type { FinishData } from './sdk-records';

const FIRST_LISTENER_ID = 100;

/** A screen that wants to hear from the native shell. */
export interface AppLinkListener {
  /** The app was opened by a link. */
  onAppUrlOpen?(url: string): void;
  /** The app went to the foreground or the background. */
  onAappStateChange?(state: { isActive: boolean }): void;
  /** The container has closed. */
  onCoreFinishData?(data: FinishData): void;
  /** The brand's home page was shown. */
  onAppHomePage?(): void;
  /** The member's profile page was shown. */
  onAppMyProfilePage?(): void;
  /** Written by `setAppLinkListener`. */
  listenerId?: number;
}

/** Hands the shell's events to the registered screens, in the order of their registration. */
@Injectable({ providedIn: 'root' })
export class NativeAppListenerService {
  private readonly zone = inject(NgZone);
  private readonly bridge = inject(ShellBridge);

  appLinkListeners: AppLinkListener[] = [];
  /** The ids in use, ascending. */
  listenerIds: number[] = [];
  /** A link that nobody has heard of yet. */
  private waitingLink?: string;

  /** Hands the container's finish record to the listeners. Bound, to be passed as a handler. */
  readonly getFinishData = (data: FinishData): void =>
    this.tell((listener) => listener.onCoreFinishData?.(data));

  constructor() {
    if (!this.bridge.isNativePlatform()) return;
    void this.bridge.app.addListener('appUrlOpen', ({ url }) => {
      // An app that the link has just started needs a moment before its screens listen.
      setTimeout(() => this.openLink(url ?? ''), DELAYS.appLink);
    });
    void this.bridge.app.addListener('appStateChange', (state) => {
      this.tell((listener) => listener.onAappStateChange?.(state));
    });
  }

  /** Registers the listener and gives the id for `unsubscribe`. */
  setAppLinkListener(listener: AppLinkListener): number {
    const id = (this.listenerIds.at(-1) ?? FIRST_LISTENER_ID - 1) + 1;
    listener.listenerId = id;
    this.listenerIds = [...this.listenerIds, id];
    this.appLinkListeners = [...this.appLinkListeners, listener];
    // On a slow phone the code that follows links arrives after the first one.
    const link = this.waitingLink;
    this.waitingLink = undefined;
    if (link) setTimeout(() => this.openLink(link));
    return id;
  }

  unsubscribe(id: number | null | undefined): void {
    if (!id) return;
    if (!this.listenerIds.includes(id)) return console.warn('not include listenerId');
    this.listenerIds = this.listenerIds.filter((other) => other !== id);
    this.appLinkListeners = this.appLinkListeners.filter(({ listenerId }) => listenerId !== id);
  }

  fireAppHomePage(): void {
    this.tell((listener) => listener.onAppHomePage?.());
  }

  fireAppMyProfilePage(): void {
    this.tell((listener) => listener.onAppMyProfilePage?.());
  }

  private openLink(link: string): void {
    const isHeard = this.appLinkListeners.some(({ onAppUrlOpen }) => !!onAppUrlOpen);
    if (isHeard) this.tell((listener) => listener.onAppUrlOpen?.(link));
    else this.waitingLink = link;
  }

  private tell(message: (listener: AppLinkListener) => void): void {
    this.zone.run(() => this.appLinkListeners.forEach(message));
  }
}
