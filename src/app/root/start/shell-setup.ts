import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { NativeContainerService } from '../../platform/container/native/native-container.service';

/** Addresses that the web view hands to another app by itself. */
const OTHER_APPS = /^(tel|sms|mailto):/;
/** From this version on, iOS lets the whole page bounce unless the body cannot scroll. */
const BOUNCING_IOS = 16;

/** Settles the application in its device. None of this may keep it from starting. */
@Injectable({ providedIn: 'root' })
export class ShellSetup {
  private readonly bridge = inject(ShellBridge);
  private readonly platformService = inject(PlatformService);
  private readonly configService = inject(ConfigService);
  private readonly container = inject(NativeContainerService);

  init(): void {
    const isNative = this.platformService.isNative();
    void Promise.allSettled([
      this.container.init(),
      isNative &&
        this.bridge.geolocation.requestPermissions({ permissions: ['location', 'coarseLocation'] }),
      this.adoptDeviceId(),
      isNative && this.pinBody(),
    ]);
    if (isNative) this.openWindowsInApp();
  }

  /** The phone's own text zoom would burst the layout. */
  resetTextZoom(): void {
    if (!this.platformService.isNative()) return;
    this.bridge.core.setTextZoom({ value: 1 }).catch(() => undefined);
  }

  private async adoptDeviceId(): Promise<void> {
    if (this.configService.getLocal('deviceId')) return;
    // Older shells call it `uuid`.
    const id: { identifier?: string; uuid?: string } = await this.bridge.device.getId();
    this.configService.setDeviceId(id.identifier || id.uuid);
  }

  private async pinBody(): Promise<void> {
    const { platform, osVersion } = await this.bridge.device.getInfo();
    if (platform === 'ios' && parseInt(osVersion, 10) >= BOUNCING_IOS) {
      document.body.style.overflow = 'hidden';
    }
  }

  private openWindowsInApp(): void {
    const open = window.open.bind(window);
    window.open = (url, target) => {
      const address = String(url ?? '');
      if (OTHER_APPS.test(address)) return open(address, target);
      if (address) this.platformService.openExternalLink(address);
      return null;
    };
  }
}
