/*
 * Makes a store the current place and then asks for its menu together with the table's session.
 * The steps run strictly in turn: adopt the store, find the host app's session id, fetch, and only
 * then mark the first load as done. Where it gives up it answers undefined, so a caller has one
 * thing to test. An expired sign-in either leads to another attempt from the start or, once ended,
 * back to the host app.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { MemberContext } from '../../../core/context/member/member-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { PlaceContext } from '../../../core/context/place-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { LazyService } from '../../../platform/container/lazy.service';
import { ExpiredSignIn, isExpiry } from '../../../shared/member/refresh/expired-sign-in';

/** Loads what a store's landing page needs: the store, its menu and the session of the table. */
@Injectable({ providedIn: 'root' })
export class StoreLoader {
  private readonly placeContext = inject(PlaceContext);
  private readonly settingManager = inject(SettingManager);
  private readonly memberContext = inject(MemberContext);
  private readonly expiredSignIn = inject(ExpiredSignIn);
  private readonly platformService = inject(PlatformService);
  private readonly hostTakeover = inject(HostTakeover);
  private readonly lazyService = inject(LazyService);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly favoriteItemService = inject(FavoriteItemService);

  /**
   * Nothing when they cannot be had, or the page is not shown any more. The guest has been told,
   * where there is something to tell.
   */
  async load(
    storeId: string,
    mode: OrderMode,
    isShown: () => boolean,
  ): Promise<[Store, OrderSession | null] | undefined> {
    // The store has to be in place before the menu is requested. This stands before the try block,
    // so an error thrown here goes to the caller and is not logged below.
    if (!(await this.placeContext.adopt('store', storeId, isShown))) return undefined;
    try {
      const sid = await this.containerSession();
      // The guest may have left during the wait for the session id, and then no menu is requested.
      if (!isShown()) return undefined;
      // Takes the first value and unsubscribes. A stream that ends without a value rejects, and so
      // lands in the catch block as well.
      const answer = await firstValueFrom(
        this.orderContextManager.getMenuWithSession(storeId, mode, { sid }),
      );
      // Cleared only after the menu has arrived. If the request fails and is repeated, the flag is
      // still set and the repeat again asks as the host app's member.
      this.hostTakeover.isFirstLoadSession = false;
      if (this.settingManager.get('menu.showFav') && this.memberContext.isMember()) {
        // Not awaited, so the favourites never hold up the menu.
        void this.favoriteItemService.getBookmarks();
      }
      return answer;
    } catch (error) {
      console.warn('The store could not be loaded', error);
      if (!isExpiry(error)) return undefined;
      // A falsy answer means the sign-in was not ended, and the whole load starts over with the
      // same arguments. Otherwise the guest is sent back to the host app and the caller gets
      // undefined.
      if (!(await this.expiredSignIn.end(error))) return this.load(storeId, mode, isShown);
      await this.returnToHostApp();
      return undefined;
    }
  }

  /** In the host app's ordering browser, the first menu is asked for as the host app's member. */
  private async containerSession(): Promise<string | undefined> {
    // Both conditions are needed: outside the host app, or after its first menu, the request goes
    // out without a session id.
    const isFirst = this.platformService.isSDK() && this.hostTakeover.isFirstLoadSession;
    return isFirst ? this.hostTakeover.getDeeplinkMemberSid() : undefined;
  }

  private async returnToHostApp(): Promise<void> {
    if (!this.platformService.isSDK()) return;
    await this.lazyService.getService('RoutingService')?.finish({ logout: true });
  }
}
