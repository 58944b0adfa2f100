import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { OrderSession } from '../../../core/context/order/order-session';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import type { Store } from '../../../model/store/store';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { LazyService } from '../../../platform/container/lazy.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../ui/failure';
import { PlaceContext } from '../base/place-context';

const SESSION_EXPIRED = 406;

/** Loads what a store's landing page needs: the store, its menu and the session of the table. */
@Injectable({ providedIn: 'root' })
export class StoreLoader {
  private readonly t = inject(TranslateService);
  private readonly placeContext = inject(PlaceContext);
  private readonly settingManager = inject(SettingManager);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly dialogService = inject(DialogService);
  private readonly platformService = inject(PlatformService);
  private readonly hostTakeover = inject(HostTakeover);
  private readonly lazyService = inject(LazyService);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly favoriteItemService = inject(FavoriteItemService);

  /** Nothing when they cannot be had. The guest has been told, where there is something to tell. */
  async load(storeId: string, mode: string): Promise<[Store, OrderSession | null] | undefined> {
    if (!(await this.placeContext.adopt('store', storeId))) return undefined;
    try {
      const sid = await this.containerSession();
      const answer = await firstValueFrom(
        this.orderContextManager.getMenuWithSession(storeId, mode, { sid }),
      );
      this.hostTakeover.isFirstLoadSession = false;
      if (this.settingManager.get('menu.showFav', false) && this.memberContext.isMember()) {
        void this.favoriteItemService.getBookmarks();
      }
      return answer;
    } catch (error) {
      console.warn('The store could not be loaded', error);
      const { status, text } = readFailure(error);
      if (status === SESSION_EXPIRED) this.endSession(text);
      return undefined;
    }
  }

  /** In the host app's ordering browser, the first menu is asked for as the host app's member. */
  private async containerSession(): Promise<string | undefined> {
    const isFirst = this.platformService.isSDK() && this.hostTakeover.isFirstLoadSession;
    return isFirst ? this.hostTakeover.getDeeplinkMemberSid() : undefined;
  }

  private endSession(text: string): void {
    const message = text || this.t.instant('crm.home-page.member-session-expired-msg');
    this.dialogService.showAlert('', message, async () => {
      await this.memberContextManager.signOut();
      if (!this.platformService.isSDK()) return;
      await this.lazyService.getService('RoutingService')?.finish({ logout: true });
    });
  }
}
