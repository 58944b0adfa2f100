import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, type Params } from '@angular/router';
import { catchError, firstValueFrom, of } from 'rxjs';
import { parseUrl } from '../../../core/backend/profile/own-hosts';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { type Id, sameId } from '../../../model/id';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { RoutingService } from '../../../platform/navigation/routing.service';

/** Leads from a placed order back to the menu that it came from. */
@Injectable()
export class OrderAgain {
  private readonly route = inject(ActivatedRoute);
  private readonly context = inject(MainContext);
  private readonly platformService = inject(PlatformService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryService = inject(DirectoryService);
  private readonly routingService = inject(RoutingService);

  async goOrder(order: PlacedOrder): Promise<void> {
    const { type: mode, storeId, courtId, spot } = order;
    const { groupId } = this.route.snapshot.queryParams;
    const lastStoreId = this.context.store?.id;
    if (mode === 'delivery') await this.restoreReorderDeliveryAddress(order);

    if (isAtTable(mode)) {
      // A table's own page is for phones alone.
      const isWide = this.platformService.isDesktop();
      const page = isWide ? `/order/store/${storeId}/mode/byod` : `/home/store/${storeId}`;
      this.routingService.navigate(page, {
        queryParams: { key: order.session, spot, mode },
        queryParamsHandling: 'replace',
        replaceUrl: true,
      });
    } else if (courtId) {
      this.openMenu(lastStoreId ?? order.subs?.[0]?.storeId ?? storeId, mode, { courtId });
    } else if (groupId) {
      this.openMenu(lastStoreId ?? storeId, mode, { groupId });
    } else if (this.opensInHostApp(order)) {
      this.routingService.back();
    } else {
      this.openMenu(storeId, mode);
    }
  }

  private openMenu(storeId: Id | undefined, mode: OrderMode | undefined, query: Params = {}): void {
    this.routingService.navigate(`/order/store/${storeId}/mode/${mode}`, {
      queryParams: { ...query, back: true, resetTime: true, clearOrder: null },
    });
  }

  private opensInHostApp({ type: mode, storeId, spot, address, extra }: PlacedOrder): boolean {
    const key = parseUrl(extra?.sourceUrl ?? '')?.searchParams.get('key');
    const addressId = mode === 'delivery' ? address?.id : undefined;
    const options = { storeId, mode, spot, key, addressId, resetTime: true };
    return this.routingService.canOpenSdkBrowser(options);
  }

  /** Chooses the order's store and, while the member still has it, its address. */
  private async restoreReorderDeliveryAddress({ address, storeId }: PlacedOrder): Promise<void> {
    const saved = address?.id
      ? await firstValueFrom(
          this.directoryService.getSavedAddress(false).pipe(catchError(() => of([]))),
          // No answer comes when the member changes meanwhile.
          { defaultValue: [] },
        )
      : [];
    const deliveryAddress = saved.find(({ id }) => sameId(id, address?.id)) ?? null;

    const context = this.directoryContext;
    context.state ??= {};
    for (const selection of [context.state, context.tempState]) {
      Object.assign(selection, { mode: 'delivery', storeId, deliveryAddress });
    }
    void context.save();
  }
}
