import { inject, Injectable, NgZone } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DataService } from '../../core/backend/data.service';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MainContext } from '../../core/context/main-context';
import { type AppInfo, PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DELAYS } from '../../util/delays';
import { wait } from '../../util/time/wait';
import { BrazeService } from '../tracking/braze.service';
import type { PushNotifications } from './notification.service';

/** Push notifications of the phone app: permission, the device's token and the brand's topics. */
@Injectable({ providedIn: 'root' })
export class NativeNotificationService implements PushNotifications {
  private readonly zone = inject(NgZone);
  private readonly shell = inject(ShellBridge);
  private readonly context = inject(MainContext);
  private readonly dataService = inject(DataService);
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly translate = inject(TranslateService);
  private readonly brazeService = inject(BrazeService);

  appInfo: AppInfo = {};

  // The engagement service addresses devices itself and shows its notifications itself: there is
  // no topic service to subscribe at, and no push event reaches the page.
  readonly subscribeTopic: PushNotifications['subscribeTopic'] = () => undefined;
  readonly register: PushNotifications['register'] = () => undefined;

  constructor() {
    void this.loadAppInfo();
  }

  /** `receive` of the answer is "denied" when the guest refuses. */
  requestPermissions() {
    return this.brazeService.requestPermissions();
  }

  registerForRemoteNotifications() {
    return this.brazeService.registerForRemoteNotifications();
  }

  /** When the shell cannot tell, the callback is not called. */
  hasPermission(callback: (granted: boolean) => void): void {
    if (!this.platformService.isNative()) return callback(false);
    this.shell.core
      .checkNotificationPermissions()
      .then(({ display }) => this.zone.run(() => callback(display === 'granted')), console.warn);
  }

  /** Resolves when the token has been sent; a failure is ignored. */
  async registerPushToken(token: string | null): Promise<void> {
    if (!this.platformService.isNative()) return;
    if (!this.appInfo.id) await this.loadAppInfo();

    const { brandId, member } = this.context;
    const app = this.appInfo.id;
    if (!brandId || !member || !app) return console.log('missing something');
    this.dataService
      .postWithParams('/api/v1/crm/pushregister.json', { brandId, token, app })
      .subscribe({
        next: (accepted) => accepted && this.configService.setLocal('lastRegToken', token),
        error: () => undefined,
      });
  }

  /** Subscribes to the brand's topic in one language: "B123", "B123-zh", "B123-zh-test". */
  async subscribeGlobalTopic(
    brandId?: string | number | null,
    language?: string,
    languages?: readonly unknown[],
  ): Promise<void> {
    if (!brandId) return;
    const spoken = language || this.translate.getCurrentLang() || 'en';
    const parts = [`B${brandId}`, spoken !== 'en' && spoken, !this.configService.isPrd() && 'test'];
    const remaining = DELAYS.pushTopic * (languages?.length ?? 0);
    if (remaining > 0) await wait(remaining);
    this.subscribeTopic(parts.filter(Boolean).join('-'));
  }

  private async loadAppInfo(): Promise<void> {
    this.appInfo = await this.platformService.getAppInfo().catch(() => ({}));
  }
}
