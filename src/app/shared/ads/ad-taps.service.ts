import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { onlyWhile } from '../../core/answers';
import { DataService } from '../../core/backend/data.service';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { openWindow } from '../../core/shell/outside-links';
import { PlatformService } from '../../core/shell/platform.service';
import type { Ad } from '../../model/store/ad';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import { splitLink } from '../../platform/container/links/link-text';
import { BrowserService } from '../../platform/device/browser.service';
import type { NavParams } from '../../platform/navigation/nav-params';
import { stillHere } from '../../platform/navigation/pages/page-shown';
import { RoutingService } from '../../platform/navigation/routing.service';
import type { OrderNowRequest } from '../../platform/navigation/targets/order-now';
import { OrderNowService } from '../../platform/navigation/targets/order-now.service';
import { TargetService } from '../../platform/navigation/targets/target.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import type { AdPlace, AdTarget } from './ad-links';

/** Carries out what a tap on an ad means, on whatever screen the ad stands. */
@Injectable({ providedIn: 'root' })
export class AdTaps {
  private readonly translate = inject(TranslateService);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly browser = inject(BrowserService);
  private readonly routingService = inject(RoutingService);
  private readonly targets = inject(TargetService);
  private readonly ordering = inject(OrderNowService);
  private readonly platformService = inject(PlatformService);

  /** What the functions of `ad-links.ts` ask for. */
  get place(): AdPlace {
    const { ios, android } = this.browser;
    const language = this.translate.getCurrentLang();
    return { ios, android, language, isApp: this.platformService.isApp() };
  }

  /** What `order` asks for: the store in hand and the table in the page's address, else the brand. */
  requestFrom(page: NavParams): OrderNowRequest {
    const { brandId, storeId } = this.context;
    const [spot, key] = ['spot', 'key'].map((name) => page.get(name));
    return { brandId, storeId, storeMode: !!storeId, spot, key, mode: page.get('mode') };
  }

  /** Lets the phone answer the finger, where the host app can do that. */
  touch(): void {
    this.memberContext.app?.externalService?.triggerLightHaptics?.();
  }

  open({ opens, url }: AdTarget): void {
    if (opens === 'window') openWindow(url);
    else if (opens === 'redirect') this.openRedirect(url);
    else if (opens === 'app') this.openInApp(url);
    else if (this.memberContext.isGuest()) this.goOn(() => this.routingService.goLogin());
  }

  /**
   * Hands the promoted item or category to ordering, from where `request` says. False for an ad that
   * promotes neither.
   */
  order(ad: Ad, request: OrderNowRequest, isRecommend = false): boolean {
    const { promotionType, promotionId } = ad;
    if (!promotionId || !['Item', 'Category'].includes(promotionType ?? '')) return false;
    const isItem = promotionType === 'Item';
    // The menu page takes it to the guest, whichever store he chooses on the way.
    if (isItem) this.deepLinkService.addPendingItem(promotionId, false, isRecommend);
    const withCategory = isItem ? request : { ...request, catId: promotionId };
    this.goOn(() => this.ordering.orderNowHandle(withCategory));
    return true;
  }

  private openInApp(link: string): void {
    const { path, keys, values } = splitLink(link);
    const params = Object.fromEntries(keys.map((key, index) => [key, values[index] ?? '']));
    this.targets.processDeeplink(path, params);
  }

  private openRedirect(url: string): void {
    this.dialogService.superloading(true);
    this.dataService
      .getRaw<{ data?: string }>(url, {}, this.memberContext.isMember())
      .pipe(
        finalize(() => this.dialogService.superloading(false)),
        onlyWhile(stillHere(this.routingService)),
      )
      .subscribe({
        next: (answer) => this.routingService.openExternalUrl(answer?.data),
        error: () => undefined,
      });
  }

  /** Back must not bring back an ad whose input is gone, so its dialog closes first. */
  private goOn(then: () => void): void {
    if (!this.routingService.isAux()) return then();
    this.routingService.navigateCloseAllModal({ actionAfterClosed: then });
  }
}
