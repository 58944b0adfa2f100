/*
 * Gathers the situation of the guest, lets `planOrderNow` decide from it and follows the resulting
 * plan. A request for a court first loads the directory, since the opening hours are read from it;
 * other requests start at once. The order history needs no plan and is opened directly.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { storeClock } from '../../../core/context/directory/store-clock';
import { SettingManager } from '../../../core/context/setting-manager';
import { injectLater } from '../../../core/inject-later';
import { PlatformService } from '../../../core/shell/platform.service';
import { TimeService } from '../../../util/time/time.service';
import { LazyLoadService } from '../../container/lazy-load.service';
import { LazyService } from '../../container/lazy.service';
import { RoutingService } from '../routing.service';
import { isCourtRequest, planOrderNow, type OrderNowRequest } from './order-now';
import { provedRoom } from './proved-room';

/** Leads guests into ordering, from wherever they tap "order now", and to what they have ordered. */
@Injectable({ providedIn: 'root' })
export class OrderNowService {
  private readonly location = inject(Location);
  private readonly context = inject(SubscribeService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly lazyService = inject(LazyService);
  private readonly lazyLoadService = inject(LazyLoadService);
  private readonly settingManager = injectLater(SettingManager);
  private readonly timeService = injectLater(TimeService);

  /** Leads to the menu, or to whatever the guest has to choose before it. */
  orderNowHandle(request: OrderNowRequest = {}): void {
    // Without a court there are no hours to test, so the court counts as open.
    if (!isCourtRequest(request)) return this.start(request, true);
    // `isCourtOpen` has to run inside the callback: before the load has ended there may be no
    // DirectoryService to ask.
    const start = () => this.start(request, this.isCourtOpen());
    // The directory knows the opening hours. When it does not arrive, opening it tells the guest why.
    this.lazyLoadService.lazyLoad('directory', start, start);
  }

  orderHistoryClicked({ storeId, brandId, mode, key, spot }: OrderNowRequest): void {
    const { court, courtId } = this.context;
    // A court in the context goes before the brand of the request, and its history gets neither
    // spot, key nor store.
    const [owner, queryParams] = court
      ? [`court/${courtId}`, { back: true, mode }]
      : [`brand/${brandId ?? ''}`, { mode, spot, key, back: true, storeId: storeId || null }];
    // Nothing of the present query is kept, so flags such as `confirmedMode` do not reach the
    // history.
    const extras = { queryParams, queryParamsHandling: 'replace' } as const;
    this.routingService.navigate(`/order/${owner}/order-history`, extras);
  }

  private start(request: OrderNowRequest, isCourtOpen: boolean): void {
    const settings = this.settingManager();
    const plan = planOrderNow(request, {
      context: this.context,
      address: this.location.path(true),
      isApp: this.platformService.isApp(),
      isMobile: this.platformService.isMobile(),
      needsHotelRoom: settings.get('verifiedByPmsForRoomNumber') && settings.get('pos.requireSpot'),
      hotelRoom: provedRoom(this.timeService().getTime()),
      isCourtOpen,
    });
    const { routingService } = this;
    // A plan with a container is followed here only if `canOpenSdkBrowser` answers false.
    if (!plan.container || !routingService.canOpenSdkBrowser(plan.container)) {
      routingService.follow(plan);
    }
  }

  private isCourtOpen(): boolean {
    const { court, brand } = this.context;
    const storeClass = this.lazyService.getService('DirectoryService')?.getStoreClass();
    // Without the directory the hours are unknown and the court counts as open, so the guest is
    // still led on to its stores.
    if (!court || !storeClass) return true;
    // The hours are compared with a clock made for the court's timezone.
    const zoned = { timezone: court.timezone, brand };
    return storeClass.isOpeningHours(court, storeClock(zoned, this.timeService().getTime()));
  }
}
