/*
 * Picks one of three ways to hand on a link: a mini app message, the browser's share sheet, or a
 * dialog with the services to choose from. The first that fits wins, so the mini app is asked
 * about before navigator.share. Nothing is returned, so a caller does not learn whether the guest
 * really shared.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PlatformService } from '../../../../core/shell/platform.service';
import { MiniAppService } from '../../../../platform/container/mini-app.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { SocialMediaShareDialogComponent } from './social-media-share-dialog.component';

/** Shares a link in the best way that the device has. */
@Injectable({ providedIn: 'root' })
export class LinkSharing {
  private readonly t = inject(TranslateService);
  private readonly platformService = inject(PlatformService);
  private readonly dialogService = inject(DialogService);
  private readonly miniAppService = inject(MiniAppService);

  share(url: string): void {
    // Read synchronously, because browsers allow navigator.share only shortly after a tap, and
    // waiting for a text could use that time up.
    const title: string = this.t.instant('byod.components.order-card.share');
    if (this.platformService.isAliApp()) {
      const text = `${title}: ${url};  `;
      this.miniAppService.shareMiniMessage({ title: text, desc: text });
    } else if (!this.platformService.isDesktop() && navigator.share) {
      // Closing the sheet counts as a failure.
      navigator.share({ url, title, text: 'share' }).catch(() => undefined);
    } else {
      const options = { width: '500px', ariaLabel: title };
      this.dialogService.openComponent(SocialMediaShareDialogComponent, { url }, options);
    }
  }
}
