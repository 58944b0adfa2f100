import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { type Id, sameId } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import { hasNoTables } from '../../../platform/navigation/query-scope';
import { RoutingService } from '../../../platform/navigation/routing.service';

/** What the address said about a choice that has now been made. */
const SETTLED = { mode: null, confirmedMode: null, confirmedStore: null, storeId: null };

/** The ways into the directory's screens, and out of them. */
@Injectable({ providedIn: 'root' })
export class DirectoryNavigation {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly routingService = inject(RoutingService);

  /** With `backToRoot`, the history is first taken back to where the application started. */
  navigateToOrderPage(
    path: string,
    replaceUrl = false,
    extraQuery: Params = {},
    backToRoot = false,
  ): void {
    const { routingService } = this;
    const { courtId, brandId } = this.context;
    if (courtId) {
      const queryParams = { courtId, back: true, ...extraQuery };
      return routingService.navigate(path, { replaceUrl, queryParams });
    }
    const catId = routingService.getQuery('catId');
    const queryParams = {
      back: true,
      ...SETTLED,
      ...this.tableFor(path),
      ...extraQuery,
      ...(this.directoryContext.fromHomeType === 'brand' && { brandId }),
      ...(catId && { catId }),
    };
    if (backToRoot) routingService.navigateBackRootAndForward(path, { replaceUrl, queryParams });
    else routingService.navigate(path, { replaceUrl, queryParams });
  }

  confirmAndNavigateToStartQueue(storeId: Id): void {
    const queryParams = { brandId: this.context.brandId, back: true };
    this.routingService.navigate(`/queue/store/${storeId}`, { queryParams });
  }

  navigateToDirectoryLandingPage(mode?: OrderMode | null, input?: object): void {
    const action = this.directoryContext.changeLocationMode && { action: 'changeLocAux' };
    this.routingService.navigateModal(this.landingPath, input, {
      queryParams: { mode, ...action },
    });
  }

  navigateToAddAddressPage(input?: object): void {
    this.routingService.navigateModal('directory/delivery/add-address', input);
  }

  /** A hand-over that starts there adds an entry to the history. */
  navigateToAddressConfirmPage(input: object): void {
    const path = 'directory/delivery/address-confirmation';
    this.routingService.navigateModal(path, { ...input, noReplaceUrl: true });
  }

  private get landingPath(): string {
    const { courtId, brandId, storeId, store } = this.context;
    if (courtId) return `directory/court/${courtId}`;
    return brandId ? `directory/brand/${brandId}` : `popup/store/${storeId ?? store?.id}`;
  }

  /**
   * The table in the address holds only at the store where the guest has been so far. It is always
   * spelled out: after a step back, the query that is merged may be that of yet another store.
   */
  private tableFor(path: string): Params {
    const { routingService, orderContext } = this;
    const [spot, key] = ['spot', 'key'].map((name) => routingService.getQuery(name));
    const storeIn = (address: string) => routingService.getNavParams(address, 'store');
    const current = storeIn(routingService.getPrimaryPath()) ?? orderContext.storeOfTable(spot);
    if (hasNoTables(path) || !sameId(current, storeIn(path))) return { spot: null, key: null };
    return { spot, key };
  }
}
