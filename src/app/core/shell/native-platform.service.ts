import { inject, Injectable, NgZone } from '@angular/core';
import { runsScript } from './outside-links';
import { type AppInfo, PlatformService } from './platform.service';
import { ShellBridge } from './shell-bridge';

/** The platform role in every environment: it asks the shell at each call whether it is there. */
@Injectable({ providedIn: 'root' })
export class NativePlatformService extends PlatformService {
  private readonly shell = inject(ShellBridge);
  private readonly zone = inject(NgZone);

  /** Empty until the shell has answered. */
  appInfo: AppInfo = {};

  constructor() {
    super();
    if (!this.isNative()) return;
    this.shell.app.getInfo().then(
      (info) => this.zone.run(() => (this.appInfo = info)),
      (error: unknown) => console.warn('No app information:', error),
    );
  }

  override isNative(): boolean {
    return this.shell.isNativePlatform();
  }

  override getNativePlatform(): string {
    return this.shell.getPlatform();
  }

  override async getAppInfo(): Promise<AppInfo> {
    const isLoaded = Object.keys(this.appInfo).length > 0;
    return isLoaded || !this.isNative() ? this.appInfo : this.shell.app.getInfo();
  }

  override getAppInfoInstant(): AppInfo {
    return this.appInfo;
  }

  override getNativeAppId(): string | null {
    return this.appInfo.id ?? null;
  }

  override getVersion(): string {
    return this.appInfo.version ?? '';
  }

  override async openSettingsPage(): Promise<void> {
    const { platform } = await this.shell.device.getInfo();
    const settings = this.shell.nativeSettings;
    if (platform === 'ios') await settings.openIOS({ option: 'app' });
    if (platform === 'android') await settings.openAndroid({ option: 'application_details' });
  }

  override openExternalLink(url: string): void {
    // The plugin's own fallback would leave the new window a way back to this page.
    if (!this.isNative()) super.openExternalLink(url);
    else if (!runsScript(url)) void this.shell.browser.open({ url });
  }
}
