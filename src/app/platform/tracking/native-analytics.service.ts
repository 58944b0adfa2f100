import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { isRecord, type TrackedRecord } from '../../util/tracked-values';
import { AnalyticsService } from './analytics.service';
import { sanitizeEventParams } from './records/sanitize-event-params';

const appSwitches = () => window.tessaly?.context?.config?.data?.app;

/** Inside the native shell, events go to its analytics plugins instead of the page's tag function. */
@Injectable({ providedIn: 'root' })
export class NativeAnalyticsService extends AnalyticsService {
  static isInitedFbAnalytics = false;

  private readonly bridge = inject(ShellBridge);

  constructor() {
    super();
    // The brand's switch comes with the init document, which may be younger than this service.
    inject(SubscribeService)
      .getObservable('firstLoadEmbeddedContext')
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.initSdk().catch(console.warn));
  }

  /** Starts Facebook's analytics, once, when the brand has switched them on. */
  async initSdk(): Promise<void> {
    if (NativeAnalyticsService.isInitedFbAnalytics) return;
    if (!appSwitches()?.enabledFacebookAnalytics) return;
    await this.bridge.facebookAnalytics.initSdk();
    NativeAnalyticsService.isInitedFbAnalytics = true;
  }

  /** Sends an event to Facebook's analytics, when the brand has switched these events on. */
  async trackFbEvent(eventName: string, params?: TrackedRecord): Promise<void> {
    if (!appSwitches()?.enabledFacebookAnalyticsTessalyEvents) return;
    try {
      if (!this.bridge.isPluginAvailable('FacebookAnalytics')) return;
      await this.initSdk();
      await this.bridge.facebookAnalytics.logEvent({ eventName, params });
    } catch {
      // A lost event is better than a broken screen.
    }
  }

  override track(kind: 'event', name: string, params: TrackedRecord = {}): void {
    if (this.outsideShell()) return super.track(kind, name, params);
    if (AnalyticsService.isAppExcludedEvent(name, true)) return;
    this.quietly(() => {
      this.addContext(params);
      const clean = sanitizeEventParams(params);
      const record = isRecord(clean) ? clean : params;
      this.engage(name, record);
      const sent = this.toFirebase(() =>
        this.bridge.firebaseAnalytics.logEvent({ name, params: record }),
      );
      if (!sent) super.track(kind, name, record);
    });
  }

  override trackScreen(appName: string, screenName: string): void {
    if (this.outsideShell()) return super.trackScreen(appName, screenName);
    this.quietly(() => {
      this.engage('screen_view', { screenName });
      const sent = this.toFirebase(() =>
        this.bridge.firebaseAnalytics.setScreenName({ screenName }),
      );
      if (!sent) super.trackScreen(appName, screenName);
    });
  }

  private outsideShell(): boolean {
    return !this.platformService.isNative();
  }

  /** Whether the plugin took the call. What becomes of it later is not followed. */
  private toFirebase(call: () => Promise<void>): boolean {
    if (!this.bridge.isPluginAvailable('FirebaseAnalytics')) return false;
    try {
      call().catch(() => undefined);
      return true;
    } catch {
      return false;
    }
  }
}
