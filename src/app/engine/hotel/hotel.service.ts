import { inject, Injectable } from '@angular/core';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { forgetGuestContact } from '../../core/context/member/guest-contact';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import { injectLater } from '../../core/inject-later';
import { HOST_TAKEOVER } from '../../core/upper-services';
import { sameId } from '../../model/id';
import type { OrderData } from '../../model/order/order-record';
import { RoutingService } from '../../platform/navigation/routing.service';
import { provedRoom, ROOM_KEY } from '../../platform/navigation/targets/proved-room';
import { BaseService } from '../../ui/base.service';
import { TimeService } from '../../util/time/time.service';
import { TableNoService } from '../selection/table-no.service';
import {
  billTotals,
  guestOf,
  type HotelCheckoutData,
  type HotelGuest,
  type HotelRoom,
  isForeignCart,
  isSameGuest,
  outstandingAmount,
  type RoomMember,
} from './hotel-records';

/** Whose room was proved last. It outlasts the proof. */
const GUEST_KEY = 'lastHotelGuest';

/** Sees that a hotel's guest dines only in their own room, and holds the bills of one who leaves. */
@Injectable({ providedIn: 'root' })
export class HotelService extends BaseService {
  private readonly orderContext = inject(OrderContext);
  private readonly settingManager = inject(SettingManager);
  private readonly routingService = inject(RoutingService);
  private readonly tableNoService = inject(TableNoService);
  private readonly timeService = inject(TimeService);
  private readonly hostTakeover = injectLater(HOST_TAKEOVER);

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
  setLocal(records: RoomMember[]): HotelRoom {
    const merged: RoomMember = Object.assign({}, ...records);
    const room = merged.extra?.room?.roomNo;
    const proved = { ...merged, room, pmsId: this.context.brand?.pmsId };
    LocalStorageService.setLocal(ROOM_KEY, proved);
    return proved;
  }

  getHotelRoomData(): HotelRoom | null {
    return provedRoom(this.timeService.getTime());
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
  async takeRoom(records: RoomMember[]): Promise<void> {
    const proved = this.setLocal(records);
    await this.forgetFormerGuest(proved);
    this.openMenuFor(proved);
  }

  /** A cart that comes back stays that of its room, until somebody proves theirs. */
  keepRoomOf(cart: Pick<OrderData, 'spot'> | null | undefined): void {
    const { orderManager } = this.orderContext;
    const { order } = orderManager;
    if (!cart?.spot || !order || order.spot || orderManager.isEmpty() || !this.servesRoom()) return;
    order.spot = cart.spot;
    void this.orderContext.save();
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

  /** The guest has checked out. With the stay ends the proof of its room. */
  endStay(time?: string | number): void {
    const stay = this.checkoutData;
    if (!stay) return;
    stay.checkoutTime = time;
    if (sameId(this.getHotelRoomData()?.room, stay.roomNumber)) this.removeHotelRoomData();
  }

  removeHotelRoomData(): void {
    if (this.getHotelRoomData()?.id) LocalStorageService.removeLocal(ROOM_KEY);
  }

  /** Many fill the cart first: what names no room yet is the new guest's. */
  private async forgetFormerGuest(proved: HotelRoom): Promise<void> {
    const former = LocalStorageService.getLocal<HotelGuest>(GUEST_KEY);
    const guest = guestOf(proved);
    LocalStorageService.setLocal(GUEST_KEY, guest);
    if (!former || isSameGuest(former, guest)) return;
    forgetGuestContact();
    // The phone app takes these over when its ordering browser closes.
    Object.assign(this.hostTakeover(), { guestEmail: undefined, guestPhone: undefined });
    this.orderContext.guestInfoValues = this.orderContext.memberCode = null;
    await this.orderContext.orderManager.emptyCartsOfRooms((room) =>
      isForeignCart(room, former, proved),
    );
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
