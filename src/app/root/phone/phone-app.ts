import { inject, Injectable } from '@angular/core';
import type { ContextData } from '../../core/context/init/init-document';
import {
  type AppLinkListener,
  NativeAppListenerService,
} from '../../platform/container/native/native-app-listener.service';
import type { FinishData } from '../../platform/container/native/sdk-records';
import { BackButton } from './back-button';
import { FinishRecord } from './finish-record';
import { AppLinks } from './links/app-links';
import { DownloadAppLink } from './links/download-app-link';
import { PushPermission } from './push-permission';
import { VersionGate } from './version-gate';

/**
 * What the application does in its native shell alone: it follows links from outside, asks for updates
 * and hears the back button and the container. A browser never loads this.
 */
@Injectable({ providedIn: 'root' })
export class PhoneApp implements AppLinkListener {
  private readonly appLinks = inject(AppLinks);
  private readonly downloadAppLink = inject(DownloadAppLink);
  private readonly finishRecord = inject(FinishRecord);
  private readonly pushPermission = inject(PushPermission);
  private readonly versionGate = inject(VersionGate);

  constructor() {
    inject(BackButton).listenNativeBack();
    inject(NativeAppListenerService).setAppLinkListener(this);
  }

  /** An init document has been published. */
  takeContext(context: ContextData): void {
    void this.pushPermission.checkPushToken();
    void this.versionGate.checkVersion(context.brandId);
    this.appLinks.takeContext(context);
  }

  onAppUrlOpen(link: string): void {
    this.appLinks.handleUniversalLink(link);
  }

  onAappStateChange({ isActive }: { isActive: boolean }): void {
    if (isActive && this.appLinks.isCheckedVersion) void this.downloadAppLink.handleReadClipboard();
  }

  onCoreFinishData({ closedData }: FinishData): void {
    if (closedData) this.finishRecord.take(closedData);
  }
}
