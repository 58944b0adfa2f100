/*
 * Lists what the phone's shell reports and offers a button for each call to it. The facts, the
 * outcome lines and the echo button come from `NativeTestPage`; this class adds the app
 * information and its own calls. A button's method stores its result in `response` or `appInfo`,
 * and the lines read those fields again at the next drawing. The app information is also requested
 * once at the start.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { AppInfo } from '../../core/shell/platform.service';
import { NativeRoutingService } from '../../platform/container/native/native-routing.service';
import { NativeLocationService } from '../../platform/device/location/native-location.service';
import { NativeShareService } from '../../platform/device/native-share.service';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { addressOn, scanLink, TEST_SETTINGS } from '../test-settings';
import { type BridgeButton, type BridgeLine, BridgeViewComponent } from './bridge-view.component';
import { NativeTestPage } from './native-test-page';

/** Calls the phone's shell by hand. In a browser its fallbacks answer. */
@Component({
  selector: 'app-app-test-page',
  imports: [BridgeViewComponent],
  template: `
    <app-bridge-view heading="APP Integration Test Page" [lines]="lines" [buttons]="buttons" />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppTestPageComponent extends NativeTestPage {
  /**
   * Hides the browser's `location` only behind `this.`: the bare `location.reload()` below still
   * means the browser's.
   */
  private readonly location = inject(NativeLocationService);
  private readonly shareService = inject(NativeShareService);
  private readonly nativeRouting = inject(NativeRoutingService);

  appInfo: AppInfo = {};

  /**
   * The base class has set its fields before these initialisers run, so `facts` and `outcome` can
   * be spread here. The readers are closures, so a replaced `appInfo` shows without rebuilding the
   * list.
   */
  protected readonly lines: BridgeLine[] = [
    ...this.facts,
    { label: 'Native Platform: ', read: () => this.nativePlatform.getNativePlatform() },
    { label: 'App Info 5: ', read: () => this.appInfo, json: true },
    ...this.outcome,
  ];

  /**
   * A press that returns its promise lets the bridge view await it and log a failure under the
   * caption.
   */
  protected readonly buttons: BridgeButton[] = [
    { caption: 'Reload', press: () => location.reload() },
    this.echo,
    { caption: 'Get Member', press: () => this.container.getMember() },
    { caption: 'Request Gps', press: () => this.requestGps() },
    { caption: 'Request App Info', press: () => this.requestAppInfo() },
    { caption: 'Test Network', press: () => this.testNetwork() },
    {
      caption: 'Open Browser',
      press: () =>
        this.container.openBrowser({ url: scanLink(BUILD_SETTINGS.scanTestLink.storeId) }),
    },
    { caption: 'Share', press: () => this.share() },
    { caption: 'Finish Webview', press: () => this.nativeRouting.finish() },
    { caption: 'Dismiss Webview', press: () => this.nativeRouting.dismiss() },
    { caption: 'Exit App', press: () => this.nativeRouting.exit() },
    { caption: 'Track Analytics', press: () => this.trackAnalytics() },
  ];

  constructor() {
    super();
    // No button stands behind this call, so it has to catch its own failure; `appInfo` then stays
    // an empty object.
    this.requestAppInfo().catch((error: unknown) => console.warn('No app information:', error));
  }

  private requestGps(): void {
    // The answer comes by callback, after the press has ended. Without a position the previous
    // response stays on the page.
    this.location.getGps((position) => {
      if (!position) return;
      const { latitude, longitude } = position;
      this.response = { latitude, longitude };
    });
  }

  private async requestAppInfo(): Promise<void> {
    this.appInfo = await this.nativePlatform.getAppInfo();
  }

  private async testNetwork(): Promise<void> {
    const status = addressOn(TEST_SETTINGS.backendHost, '/api/v1/status.json');
    // Turns the request into a promise of its first value, so a failed request rejects and is
    // logged by the bridge view.
    this.response = await firstValueFrom(this.dataService.getRaw(status));
  }

  private share(): Promise<unknown> {
    return this.shareService.share({
      title: 'See cool stuff',
      text: 'Really awesome thing you need to see right meow',
      url: addressOn('', TEST_SETTINGS.sharedAddress),
      dialogTitle: 'Share with buddies',
    });
  }

  private trackAnalytics(): void {
    console.log('trackAnalytics');
    this.analyticsService.trackSelectMode('byod');
  }
}
