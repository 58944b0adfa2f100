import { ErrorHandler, inject, Injector, NgZone } from '@angular/core';
import { ApiRequest } from '../../core/backend/api-request';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MainContext } from '../../core/context/main-context';
import { PlatformService } from '../../core/shell/platform.service';
import type { Id } from '../../model/id';
import { BUILD_SETTINGS } from '../../util/build-settings';
import * as trackedValues from '../../util/tracked-values';
import type { TrackedRecord } from '../../util/tracked-values';
import { BrazeService } from './braze.service';
import { sanitizeEventParams } from './records/sanitize-event-params';
import { withoutEmpty } from './records/tracked-things';
import { SentryService } from './sentry.service';

/** Events that are never sent from the phone app or its ordering browser. */
const APP_EXCLUDED_EVENTS: readonly string[] = [
  'select_mode',
  'view_location_list',
  'location_start',
  'select_item_list',
  'item_dialog_action',
  'view_cart',
  'view_rewards',
  'payment_success',
  'order_success',
  'select_reward',
  'click_open_directory',
  'click_open_time_selection',
  'select_content',
  'Register_personal_info',
  'Register_setpw',
];

/** How an event leaves the page. Which events there are is the matter of `AnalyticsService`. */
export abstract class AnalyticsBase {
  static readonly sanitizeValue = trackedValues.sanitizeValue;
  static readonly pickItemFields = trackedValues.pickItemFields;
  static readonly sanitizeEventParams = sanitizeEventParams;

  /** @param inApp whether the page runs in the native shell or in its ordering browser */
  static getAppExcludedEvents(inApp: boolean): readonly string[] {
    return inApp ? APP_EXCLUDED_EVENTS : [];
  }

  static isAppExcludedEvent(name: string, inApp: boolean): boolean {
    return AnalyticsBase.getAppExcludedEvents(inApp).includes(name);
  }

  protected readonly context = inject(MainContext);
  protected readonly configService = inject(ConfigService);
  protected readonly platformService = inject(PlatformService);
  private readonly brazeService = inject(BrazeService);
  protected readonly sentryService = inject(SentryService);
  protected readonly zone = inject(NgZone);
  private readonly injector = inject(Injector);
  private readonly aq = new ApiRequest(this.injector);

  /** The store that every event names, in place of the context's. */
  storeId: Id | null = null;
  /** The order mode that every event names. */
  mode?: string;
  /** Stops all events. */
  disabled = false;
  /** Posts events to the measurement host instead of handing them to the page's tag function. */
  raw = false;

  /** Whether clicks in the home page's sections are reported: in the app, or everywhere if the brand says so. */
  get newGAEventIsValid(): boolean {
    return this.inApp || window.tessaly?.context?.config?.data?.newGAEventsOnlyForApp === false;
  }

  protected get inApp(): boolean {
    return this.platformService.isNative() || this.platformService.isSDK();
  }

  setMode(mode: string | null | undefined): void {
    this.mode = mode ?? undefined;
    this.sentryService.setTag('mode', mode);
  }

  setCurrentStoreId(storeId: Id | null | undefined): void {
    this.storeId = storeId ?? null;
    this.sentryService.setTag('storeId', storeId);
  }

  /** Sends an event. `params` gains the context of the visit, in place. */
  track(kind: 'event', name: string, params: TrackedRecord = {}): void {
    if (this.disabled || AnalyticsBase.isAppExcludedEvent(name, this.inApp)) return;
    this.quietly(() =>
      this.raw ? this.trackRaw(kind, name, params) : this.trackJs(kind, name, params),
    );
  }

  /** To the tag function, the engagement service and crash reporting; without the first, to none. */
  trackJs(kind: 'event', name: string, params: TrackedRecord = {}): void {
    if (!window.gtag) return;
    this.addContext(params);
    this.quietly(() => window.gtag?.(kind, name, sanitizeEventParams(params)));
    this.engage(name, params);
    this.sentryService.track(name, params);
  }

  /** Straight to the measurement host. */
  trackRaw(_kind: 'event', name: string, params: TrackedRecord = {}): void {
    const { host, id, apiSecret } = BUILD_SETTINGS.measurement;
    this.addContext(params);
    if (!host) return;
    this.aq.url = `${host}/mp/collect`;
    this.aq.method = 'post';
    this.aq.params = { measurement_id: id, api_secret: apiSecret };
    this.aq.body = { client_id: '1234567890', events: [{ name, params }] };
    this.aq.getJson().subscribe({
      error: (error: unknown) => this.injector.get(ErrorHandler).handleError(error),
    });
  }

  /** On the web, sends a record in the data layer's own form and answers true; in the app, false. */
  canNewWebTrack(ga4Name: string, record: TrackedRecord): boolean {
    if (this.inApp) return false;
    this.newWebTrack(ga4Name, record);
    return true;
  }

  /** Pushes a record onto the data layer as it is, without the context of the visit. */
  newWebTrack(ga4Name?: string, record?: TrackedRecord): void {
    if (this.disabled || !ga4Name || !record) return;
    this.quietly(() => window.dataLayer?.push(sanitizeEventParams(record)));
    this.engage(ga4Name, record);
  }

  /** Writes the context of the visit into the record. A user that it names already stays. */
  addContext(params: TrackedRecord): void {
    const { context, platformService: platform } = this;
    const { member } = context;
    const known = withoutEmpty({
      brandId: text(context.brandId),
      storeId: text(this.storeId || context.storeId),
      courtId: text(context.courtId),
      mode: this.mode,
      order_mode_selection: text(context.brand?.orderModeSelection),
      channel: platform.getChannel(),
      container: platform.getContainer(),
      qrId: platform.getQrId(),
      app_id: platform.getAppInfoInstant()?.id,
      user_id: params['user_id'] || text(member?.id || this.configService.getCookie('mid')),
      platform: platform.getNativePlatform(),
      user_bid: member?.backendId,
      container_user: params['container_user'] || member?.alipayId,
    });
    Object.assign(params, known, {
      version: platform.getVersion() || 'unknown',
      currency: context.currency,
      // The service takes whatever is in this member for a yes.
      ...(!this.configService.isPrd() && { debug_mode: true }),
    });
  }

  /** Hands an event to the engagement service. A shell may refuse it, and nobody needs to know. */
  protected engage(name: string, record: TrackedRecord): void {
    this.quietly(() => {
      const answer = this.brazeService.logCustomEvent(name, record);
      Promise.resolve(answer).catch(() => undefined);
    });
  }

  /** Analytics neither redraws the screen nor fails its caller. */
  protected quietly(send: () => unknown): void {
    try {
      this.zone.runOutsideAngular(send);
    } catch {
      // A lost event is better than a broken screen.
    }
  }

  /** Like `quietly`, once the caller's own work is done. */
  later(send: () => unknown): void {
    this.zone.runOutsideAngular(() => setTimeout(() => this.quietly(send)));
  }
}

function text(value: unknown): string {
  return value ? String(value) : '';
}
