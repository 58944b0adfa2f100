import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { SystemConfigService } from '../../core/backend/profile/system-config.service';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import type { ContextConfig } from '../../core/context/init/context-config';
import { type AppInfo, PlatformService } from '../../core/shell/platform.service';
import type { Id } from '../../model/id';
import { RoutingService } from '../../platform/navigation/routing.service';
import type { AlertAnswer } from '../../ui/dialogs/dialog-data';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { AppVersionCheck, findRelease, type Release } from './app-version-check';
import { AppLinks } from './links/app-links';
import { DownloadAppLink } from './links/download-app-link';

const OFFERED = 'updateOffered';

/** Offers an update of the phone app, or insists on it. Links from outside wait for the outcome. */
@Injectable({ providedIn: 'root' })
export class VersionGate {
  private readonly destroyRef = inject(DestroyRef);
  private readonly translate = inject(TranslateService);
  private readonly platformService = inject(PlatformService);
  private readonly systemConfigService = inject(SystemConfigService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly appLinks = inject(AppLinks);
  private readonly downloadAppLink = inject(DownloadAppLink);

  /** Set for good: the app is of no use until it has been updated. */
  isRequiredUpdate = false;

  async checkVersion(brandId: Id | undefined): Promise<void> {
    if (!brandId || !this.platformService.isNative() || this.isRequiredUpdate) return;
    const { version = '' } = await this.platformService.getAppInfo().catch((): AppInfo => ({}));
    const config = await new Promise<ContextConfig>((resolve) =>
      this.systemConfigService.getSystemBrandConfig(brandId, resolve),
    );
    const platform = this.platformService.getNativePlatform();
    const check = new AppVersionCheck(version, config, platform);
    // A way back from a payment page loads the page anew, and is no start of the app.
    const wasOffered = !check.requiredUpdate && LocalStorageService.getSessionStorage(OFFERED);
    if (!check.updateAvailable || wasOffered) return this.finish();

    const message = await this.messageFor(findRelease(config, platform), check.requiredUpdate);
    if (check.requiredUpdate) return this.loopShowRequiredAlert(message, check.updateLink);
    const onAnswer = (answer: AlertAnswer) => {
      LocalStorageService.setSessionStorage(OFFERED, true);
      if (answer === 'confirm') this.routingService.openExternalUrl(check.updateLink);
      // Whoever comes back from the store without it goes on with this version.
      this.finish();
    };
    this.dialogService.showAlert(message, '', onAnswer, true);
  }

  /** However this alert is closed, it comes back. */
  loopShowRequiredAlert(message: string, updateLink?: string): void {
    this.isRequiredUpdate = true;
    const onAnswer = (answer: AlertAnswer) => {
      if (answer === 'confirm') this.routingService.openExternalUrl(updateLink);
      if (!this.destroyRef.destroyed) this.loopShowRequiredAlert(message, updateLink);
    };
    this.dialogService.showAlert(message, '', onAnswer, false, true);
  }

  private async messageFor(release: Release, required: boolean): Promise<string> {
    const key = required ? 'global.forceUpgradeMessage' : 'global.upgradeAvailableMessage';
    // Awaited first: this early the key table, and with it the language, may still be loading.
    const standard: string = await firstValueFrom(this.translate.get(key));
    const isEnglish = this.translate.getCurrentLang() === 'en';
    return (isEnglish ? release.updateMessage : release.updateMessage_zh) || standard;
  }

  private finish(): void {
    this.appLinks.versionChecked();
    void this.downloadAppLink.handleReadClipboard();
  }
}
