/*
 * Settles the table and the number of seats, leaving its dialogs with `MenuPrompts` as callbacks
 * instead of opening them on the spot. An order without a table gets the table dialog; one with a
 * table takes its seats from the session or, failing that, from a look-up in the store's list. An
 * answer in the table dialog seats the guest and may add that same look-up. The results are shared
 * through `OrderContext`.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { OrderContext } from '../../../core/context/order/order-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { SettingManager } from '../../../core/context/setting-manager';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { TableNoService } from '../../../engine/selection/table-no.service';
import type { Id } from '../../../model/id';
import { isAtTable } from '../../../model/order/order-mode';
import type { Spot } from '../../../model/store/spot';
import type { Store } from '../../../model/store/store';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { MenuPrompts } from '../page/state/menu-prompts';
import { EntryArticles } from './entry-articles';

/** Finds out at which table the guest sits, and with how many. */
@Injectable()
export class TableStep {
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly settingManager = inject(SettingManager);
  private readonly orderContext = inject(OrderContext);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly tableNoService = inject(TableNoService);
  private readonly hotelService = inject(HotelService);
  private readonly prompts = inject(MenuPrompts);
  private readonly articles = inject(EntryArticles);

  /** Asks for what the order still lacks. False when it needs a table that the guest cannot name. */
  doSpot(session: OrderSession | null, store: Store): boolean {
    const { orderContext, settingManager, prompts } = this;
    const { mode, spot } = orderContext;
    const guestEntersTable = settingManager.get('menu.userTable');
    // Dine-in needs a table only when the store requires one or the guest may enter it. A mode
    // that needs none passes with true and adds no prompt.
    const needsTable =
      isAtTable(mode) || (mode === 'dinein' && (store.pos?.requireSpot || guestEntersTable));
    if (!needsTable) return true;

    if (!spot) {
      if (!this.orderFlowManager.canNameTable()) return false;
      prompts.add('table', () => this.openInputTableDialog());
    } else if (settingManager.get('menu.inputSeats')) {
      // The session's seats spare the request. If they are missing or 0, the seats already in the
      // context stay until the look-up has an answer.
      if (session?.spot?.seats) orderContext.seats = session.spot.seats;
      else prompts.add('table', () => this.checkSpot(store.id, spot));
    }
    return true;
  }

  openInputTableDialog(): void {
    // When this is true the table dialog stays closed, and its answer handler with the articles
    // call never runs.
    if (this.hotelService.asksForRoom()) return;
    const input = { storeId: this.orderContext.storeId };
    const onAnswer = ({ spot, back }: { spot?: string; back?: boolean }) => {
      if (spot && !back) this.seatAt(spot);
      // Runs for every answer, so a guest who goes back or enters nothing still gets the articles,
      // just without a table.
      this.articles.getArticles();
    };
    this.dialogService.openAux('order/dialog/input-table-no', input, {}, onAnswer);
  }

  private seatAt(spot: string): void {
    const { storeId, mode } = this.orderContext;
    this.routingService.navigate(`/order/store/${storeId}/mode/${mode}`, { queryParams: { spot } });
    this.orderContext.sitAt(spot);
    this.tableNoService.sendTableNo(spot);
    // A typed table gets its seats check here, because `doSpot` found no table and added nothing
    // but the table dialog.
    if (storeId && this.orderFlowManager.lacksSeats()) {
      this.prompts.add('table', () => this.checkSpot(storeId, spot));
    }
  }

  /** Takes the seats that the store has noted for the table, and asks when it has none. */
  private async checkSpot(storeId: Id, spot: string): Promise<void> {
    // A failed request ends in the error dialog: the seats stay as they were and the guest is not
    // asked for them.
    try {
      const spots = await firstValueFrom(this.availableSpot(storeId, spot));
      // Names must match exactly, so "1" does not find "12". An answer that is no list, an unknown
      // table and 0 seats all lead to the question below.
      const seats = Array.isArray(spots) && spots.find(({ name }) => name === spot)?.seats;
      if (seats) this.orderContext.seats = seats;
      else if (this.prompts.isPageShown) this.orderFlowManager.showInputSeat();
    } catch (error) {
      this.dialogService.showError(error);
    }
  }

  private availableSpot(storeId: Id, spot: string): Observable<Spot[]> {
    const query = { storeId, spot, deviceId: this.configService.getDeviceId(), check: true };
    return this.dataService.get('/api/v1/menu/spot.json', query);
  }
}
