import { inject, Injectable } from '@angular/core';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import { RoutingService } from '../../platform/navigation/routing.service';
import { BaseService } from '../../ui/base.service';
import { TableNoService } from '../selection/table-no.service';
import {
  billTotals,
  type HotelCheckoutData,
  type HotelRoom,
  outstandingAmount,
  type RoomMember,
} from './hotel-records';

const ROOM_KEY = 'authHotelRoom';

/** Sees that a hotel's guest dines only in their own room, and holds the bills of one who leaves. */
@Injectable({ providedIn: 'root' })
export class HotelService extends BaseService {
  private readonly orderContext = inject(OrderContext);
  private readonly settingManager = inject(SettingManager);
  private readonly routingService = inject(RoutingService);
  private readonly tableNoService = inject(TableNoService);

  /** In memory only. The pages that show it share this very record. */
  checkoutData?: HotelCheckoutData;

  setCheckoutData(data: HotelCheckoutData): void {
    this.checkoutData = data;
    this.calculate();
  }

  /** Works out all totals of the stay. */
  calculate(): void {
    const data = this.checkoutData;
    if (data) data.outstandingAmount = outstandingAmount(data.bills ?? []);
    this.constructBillData();
  }

  constructBillData(): void {
    const data = this.checkoutData;
    if (data) Object.assign(data, billTotals(data.bills ?? []));
  }

  /** Stores the hotel's answer to a room check as one record. Later members win. */
  setLocal(records: RoomMember[]): void {
    const merged: RoomMember = Object.assign({}, ...records);
    const room = merged.extra?.room?.roomNo;
    LocalStorageService.setLocal(ROOM_KEY, { ...merged, room, pmsId: this.context.brand?.pmsId });
  }

  getHotelRoomData(): HotelRoom | null {
    return LocalStorageService.getLocal<HotelRoom>(ROOM_KEY);
  }

  /** Known only once a store's menu has been loaded. */
  isInRoomDiningNeedAuth(): boolean {
    const { settingManager } = this;
    return (
      settingManager.get('verifiedByPmsForRoomNumber') && settingManager.get('pos.requireSpot')
    );
  }

  /** Whether a guest who picks dine-in must prove their room first. */
  authRoomDining(): boolean {
    return this.isInRoomDiningNeedAuth();
  }

  /** Whether the present order goes to a room: its number then stands where a table's does. */
  servesRoom(): boolean {
    return this.orderContext.mode === 'dinein' && this.authRoomDining();
  }

  /**
   * True when the present order goes to a room, whose number nobody may just type. The guest is then
   * asked for it. Who has named one already wants to change it.
   */
  asksForRoom(): boolean {
    if (!this.servesRoom()) return false;
    if (this.orderContext.spot) this.askWhichRoom();
    else this.dineInRoom();
    return true;
  }

  /** Opens the menu for the room that the guest has proved, or asks which room is theirs. */
  dineInRoom(): void {
    const proved = this.getHotelRoomData();
    if (proved?.id) this.openMenuFor(proved);
    else this.askWhichRoom();
  }

  /** Takes the hotel's answer to a room check, and opens the menu for that room. */
  takeRoom(records: RoomMember[]): void {
    this.setLocal(records);
    this.openMenuFor(this.getHotelRoomData());
  }

  /** Forgets a room that does not fit the menu on show, and turns away from another guest's room. */
  handleHotelRoomData(): void {
    const stored = this.getHotelRoomData();
    if (!stored || !this.isInRoomDiningNeedAuth()) return;
    const address = this.routingService.getCurrentRoute();
    const [mode, spot] = ['mode', 'spot'].map((key) =>
      this.routingService.getNavParams(address, key),
    );
    const dinesIn = mode === 'dinein';
    const otherRoom = dinesIn && spot && stored.room && spot !== String(stored.room);
    const otherHotel = stored.pmsId !== this.context.brand?.pmsId;

    if (!dinesIn || otherRoom || otherHotel) this.removeHotelRoomData();
    if (otherRoom) this.routingService.goHome(address);
  }

  removeHotelRoomData(): void {
    if (this.getHotelRoomData()?.id) LocalStorageService.removeLocal(ROOM_KEY);
  }

  private openMenuFor(proved: HotelRoom | null): void {
    const { orderContext, tableNoService } = this;
    const room = String(proved?.room ?? '');
    tableNoService.sendTableNo(room);
    // A menu that is open for dining in stays as it is, with an order that knows no room yet.
    if (room && orderContext.mode === 'dinein') orderContext.sitAt(room);
    // Under a brand's init document only the menu knows which store is meant.
    const storeId = this.context.storeId ?? orderContext.storeId;
    this.routingService.navigate(`/order/store/${storeId}/mode/dinein`, {
      queryParams: { spot: room || null, back: true },
    });
  }

  private askWhichRoom(): void {
    const input = { noReplaceUrl: true };
    this.routingService.navigateModal('directory/hotel-room-dining-auth', input);
  }
}
