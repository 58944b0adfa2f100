import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { DataService } from '../core/backend/data.service';
import { ConfigService } from '../core/backend/profile/config.service';
import { MainContext } from '../core/context/main-context';
import { memberOf } from '../core/context/member/member-record';
import { SettingManager } from '../core/context/setting-manager';
import { PlatformService } from '../core/shell/platform.service';
import { NativeCommunicateAppSdkService } from '../platform/container/native/native-communicate-app-sdk.service';
import { NavParams } from '../platform/navigation/nav-params';
import { RoutingService } from '../platform/navigation/routing.service';
import { AnalyticsService } from '../platform/tracking/analytics.service';
import { MethodPipe } from '../util/caching/method-pipe';
import { DELAYS } from '../util/delays';
import { hasImage, type Pictured } from '../util/has-image';
import { localized } from '../util/localized';
import { TimeService } from '../util/time/time.service';
import { DialogService } from './dialogs/dialog.service';

/** What every component can count on: the core services under their usual names. */
export abstract class BaseComponent {
  readonly configService = inject(ConfigService);
  readonly t = inject(TranslateService);
  readonly context = inject(MainContext);
  readonly router = inject(Router);
  readonly route = inject(ActivatedRoute);
  readonly routerLoc = inject(Location);
  readonly routingService = inject(RoutingService);
  readonly dataService = inject(DataService);
  readonly dialogService = inject(DialogService);
  readonly analyticsService = inject(AnalyticsService);
  readonly platformService = inject(PlatformService);
  readonly communicateAppSdkService = inject(NativeCommunicateAppSdkService);
  readonly timeService = inject(TimeService);
  readonly settingManager = inject(SettingManager);
  /** The bridge of the wallet mini-program, when the page runs in one. */
  readonly my = window.my;
  readonly navParams = new NavParams();

  constructor() {
    this.navParams.route = this.route;
  }

  /** One step back in the browser's history. */
  back(): void {
    this.routerLoc.back();
  }

  getImage(record: Pictured | null | undefined, key: string): string | null {
    return record?.images?.[key]?.url ?? null;
  }

  /** The id under which the back end knows a record. */
  getItemId<Id>(record: { id?: Id; backendId?: Id | null } | null | undefined): Id | undefined {
    return record?.backendId ?? record?.id;
  }

  /** Whether the record, or the first of a list, has the named picture or a logo. */
  @MethodPipe(DELAYS.imageMemoLifetime)
  hasImage(record: Pictured | Pictured[] | null | undefined, key = 'default'): boolean {
    return hasImage(record, key);
  }

  isPrd(): boolean {
    return this.configService.isPrd();
  }

  /** A record's text in the content language. English is the plain member itself. */
  getLangValue(
    record: object | null | undefined,
    field: string,
    language = this.context.contentLang,
  ): string {
    return localized(record, language?.includes('en') ? null : language, field);
  }

  /** Whether a configured element name asks for `wanted`. Unless strict, the general names do. */
  matchElement(name: string | null | undefined, wanted: string, strict = false): boolean {
    return name === wanted || (!strict && (name === 'old' || name === 'default'));
  }

  /** Whether a real member is signed in; a device guest is not. */
  isLoggedIn(): boolean {
    return !!memberOf(this.context.member);
  }
}
