import { inject } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import type { OrderSession } from '../../../core/context/order/order-session';
import { TableNoService } from '../../../engine/selection/table-no.service';
import type { Id } from '../../../model/id';
import type { Spot } from '../../../model/store/spot';
import type { Store } from '../../../model/store/store';
import type { MenuPageBase } from '../page/menu-page-base';

/** Finds out at which table the guest sits, and with how many. */
export class TableStep {
  private readonly tableNoService = inject(TableNoService);

  constructor(private readonly page: MenuPageBase) {}

  /** Asks for what the order still lacks. False when it needs a table that the guest cannot name. */
  doSpot(session: OrderSession | null, store: Store): boolean {
    const { orderContext, prompts } = this.page;
    const { mode, spot } = orderContext;
    const guestEntersTable = this.page.getSetting('menu.userTable', false);
    const needsTable =
      mode === 'byod' || (mode === 'dinein' && (store.pos?.requireSpot || guestEntersTable));
    if (!needsTable) return true;

    if (!spot) {
      if (!store.pos?.inputSpot && !guestEntersTable) return false;
      prompts.add('table', () => this.openInputTableDialog());
    } else if (this.page.getSetting('menu.inputSeats', false)) {
      if (session?.spot?.seats) orderContext.seats = session.spot.seats;
      else prompts.add('table', () => this.checkSpot(store, spot));
    }
    return true;
  }

  openInputTableDialog(): void {
    const { dialogService, orderContext, articles } = this.page;
    const input = { storeId: orderContext.storeId };
    const onAnswer = ({ spot, back }: { spot?: string; back?: boolean }) => {
      if (spot && !back) this.seatAt(spot);
      articles.getArticles();
    };
    dialogService.openAux('order/dialog/input-table-no', input, {}, onAnswer);
  }

  private seatAt(spot: string): void {
    const { orderContext, orderManager, routingService } = this.page;
    routingService.navigate(`/order/store/${orderContext.storeId}/mode/${orderContext.mode}`, {
      queryParams: { spot },
    });
    orderContext.spot = spot;
    if (orderManager.order) orderManager.order.spot = spot;
    this.tableNoService.sendTableNo(spot);
  }

  /** Takes the seats that the store has noted for the table, and asks when it has none. */
  private async checkSpot(store: Store, spot: string): Promise<void> {
    const { configService, dialogService, orderContext, orderFlowManager } = this.page;
    try {
      const spots = await firstValueFrom(
        this.availableSpot(store.id, spot, configService.getDeviceId()),
      );
      const seats = Array.isArray(spots) && spots.find(({ name }) => name === spot)?.seats;
      if (seats) orderContext.seats = seats;
      else if (this.page.prompts.isPageShown) orderFlowManager.showInputSeat();
    } catch (error) {
      dialogService.showError(error);
    }
  }

  /** What the store has noted for a table. Some stores ask for the `code` that stands on it. */
  availableSpot(storeId: Id, spot: string, deviceId: string, code?: string): Observable<Spot[]> {
    const query = { storeId, spot, deviceId, ...(code && { code }), check: true };
    return this.page.dataService.get('/api/v1/menu/spot.json', query);
  }
}
