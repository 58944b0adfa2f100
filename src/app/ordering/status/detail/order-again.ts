import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, type Params } from '@angular/router';
import { catchError, firstValueFrom, of } from 'rxjs';
import { unchanged } from '../../../core/answers';
import { parseUrl } from '../../../core/backend/profile/own-hosts';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { type Id, sameId } from '../../../model/id';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { pathOf } from '../../../platform/navigation/address';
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

  /** The button was pressed, and the way is not known yet. */
  isWaiting = false;

  async goOrder(order: PlacedOrder): Promise<void> {
    if (order.type !== 'delivery') return this.open(order);
    const isHere = unchanged(() => pathOf(this.routingService.getCurrentRoute()));
    this.isWaiting = true;
    const address = await this.findAddress(order);
    this.isWaiting = false;
    // Else a guest who is ordering elsewhere by now would be thrown out of that.
    if (!isHere()) return;
    this.chooseDelivery(order, address);
    this.open(order);
  }

  /** To the table whose bill was paid, or at which anything else was bought. False if there is none. */
  goTable(order?: PlacedOrder): boolean {
    const { mode, spot = order?.spot, key = order?.session } = this.route.snapshot.queryParams;
    const storeId = order?.storeId ?? this.context.store?.id;
    if (!storeId || !(isAtTable(mode) || order?.type === 'checkout')) return false;
    this.openTable(storeId, spot, key);
    return true;
  }

  private open(order: PlacedOrder): void {
    const { type: mode, storeId, courtId, spot } = order;
    const { groupId } = this.route.snapshot.queryParams;
    if (isAtTable(mode)) {
      this.openTable(storeId, spot, order.session);
    } else if (courtId) {
      this.openMenu(this.stallOf(order), mode, { courtId });
    } else if (groupId) {
      this.openMenu(storeId, mode, { groupId });
    } else if (this.opensInHostApp(order)) {
      this.routingService.back();
    } else {
      this.openMenu(storeId, mode);
    }
  }

  private openTable(storeId?: Id, spot?: string, key?: string): void {
    // A table's own page is for phones alone.
    const isWide = this.platformService.isDesktop();
    const page = isWide ? `/order/store/${storeId}/mode/byod` : `/home/store/${storeId}`;
    this.routingService.navigate(page, {
      queryParams: { key, spot, mode: 'byod' },
      queryParamsHandling: 'replace',
      replaceUrl: true,
    });
  }

  /** In the order's own food court, the guest goes on at the store where he was last. */
  private stallOf({ courtId, subs, storeId }: PlacedOrder): Id | undefined {
    const { store } = this.context;
    const stalls = subs?.map((sub) => sub.storeId) ?? [];
    const isFromThere =
      sameId(store?.courtId, courtId) || stalls.some((stall) => sameId(stall, store?.id));
    return isFromThere ? store?.id : (stalls[0] ?? storeId);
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

  /** Where the order went, while the member still has that address. */
  private async findAddress({ address }: PlacedOrder): Promise<DeliveryAddress | null> {
    if (!address?.id) return null;
    const saved = await firstValueFrom(
      this.directoryService.getSavedAddress(false).pipe(catchError(() => of([]))),
      // No answer comes when the member changes meanwhile.
      { defaultValue: [] },
    );
    return saved.find(({ id }) => sameId(id, address.id)) ?? null;
  }

  private chooseDelivery({ storeId }: PlacedOrder, deliveryAddress: DeliveryAddress | null): void {
    const context = this.directoryContext;
    context.state ??= {};
    for (const selection of [context.state, context.tempState]) {
      Object.assign(selection, { mode: 'delivery', storeId, deliveryAddress });
    }
    void context.save();
  }
}
