import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../../../core/shell/platform.service';
import type { CorePlugin } from '../../../core/shell/plugin-contract';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import type { SdkBrowserOptions } from './sdk-records';

/** The shell's side of the container: what the host app hands over, and opening it. */
@Injectable({ providedIn: 'root' })
export class NativeContainerService {
  private readonly platformService = inject(PlatformService);
  private readonly bridge = inject(ShellBridge);

  /** Has the shell look for the PayMe wallet app. The answer is not needed here. */
  async init(): Promise<void> {
    if (!this.platformService.isNative()) return;
    const { ios, android } = BUILD_SETTINGS.payMeApp;
    const key = this.platformService.getNativePlatform() === 'ios' ? ios : android;
    await this.bridge.core.isInstalledApp({ key }).catch(() => undefined);
  }

  echo<T>(value: T): Promise<T> {
    return this.bridge.core.echo(value);
  }

  getMember(): ReturnType<CorePlugin['getMember']> {
    return this.bridge.core.getMember({});
  }

  getDeeplink(): ReturnType<CorePlugin['getDeeplink']> {
    return this.bridge.core.getDeeplink({});
  }

  /** Opens `url` in the container, outside the shell in the in-app browser. Null without `url`. */
  openBrowser(options: SdkBrowserOptions): Promise<unknown> | null {
    if (!options.url) return null;
    return this.platformService.isNative()
      ? this.bridge.core.openBrowser(options)
      : this.bridge.browser.open({ url: options.url });
  }
}
