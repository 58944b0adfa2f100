import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { injectLater } from '../../../core/inject-later';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { parseUrlParams } from '../../../platform/navigation/targets/link-params';
import type { LinkAction } from '../../../platform/navigation/targets/ordering-links.service';
import { DELAYS } from '../../../util/delays';
import { LinkTiming } from './link-timing';
import { PlaceLinks } from './place-links';

const DOWNLOAD_MARK = 'rdvohkdownloadapp=true';
const MEMBERS_ONLY = 'requireMember=true';

/**
 * No link survives the way through an app store. So the page that sends a guest there leaves his
 * place on the clipboard, and the app picks it up.
 */
@Injectable({ providedIn: 'root' })
export class DownloadAppLink {
  private readonly bridge = inject(ShellBridge);
  private readonly context = inject(MainContext);
  private readonly routingService = inject(RoutingService);
  private readonly timing = inject(LinkTiming);
  private readonly placeLinks = inject(PlaceLinks);
  private readonly memberContext = injectLater(MemberContext);

  /** Takes such a link away, so that it is followed only once. Anything else there is the guest's own. */
  async handleReadClipboard(): Promise<void> {
    if (this.timing.hasApplinkHandler) return;
    try {
      const { value } = await this.bridge.core.readClipboard();
      if (!value?.includes(DOWNLOAD_MARK)) return;
      await this.bridge.clipboard.write({ string: '' });
      this.fromDownloadApp(value);
    } catch (error) {
      console.warn('Cannot read the clipboard:', error);
    }
  }

  /** Whether the action of the download-app link has now been scheduled. */
  fromDownloadApp(text: string): boolean {
    const { brand, store, mode } = parseUrlParams(text) ?? {};
    if (!brand || !store || !mode) return false;
    if (this.placeLinks.isOtherBrand(brand)) {
      this.placeLinks.tellOtherRegion();
      return false;
    }
    const action = this.placeLinks.any(text, true);
    if (!action) return false;

    const isWanted = () => !this.timing.hasApplinkHandler;
    setTimeout(() => isWanted() && this.showHome(), DELAYS.downloadLinkHome);
    const carryOut = text.includes(MEMBERS_ONLY) ? () => this.asMember(action) : action;
    this.timing.afterDialogs(carryOut, isWanted);
    return true;
  }

  private showHome(): void {
    this.routingService.navigate(`app/home/brand/${this.context.brandId}`, { replaceUrl: true });
  }

  private asMember(action: LinkAction): void {
    if (this.memberContext().isMember()) return action();
    MemberContext.setLoginHandler(action);
    this.routingService.goLogin();
  }
}
