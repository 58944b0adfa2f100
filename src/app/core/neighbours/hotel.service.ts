import { inject, Injectable } from '@angular/core';
import type { Id } from '../../engine/models/id';
import { RoutingService } from '../../platform/navigation/routing.service';
import { LocalStorageService } from '../backend/storage/local-storage.service';
import { MainContext } from '../context/main-context';
import { SettingManager } from '../context/setting-manager';

const ROOM_KEY = 'authHotelRoom';

/** The room that a guest has proved to be theirs, with the hotel system that vouched for it. */
export interface HotelRoom {
  id?: Id;
  room?: string | number;
  pmsId?: Id;
}

/** What ordering needs of a hotel: that a guest dines only in their own room. */
@Injectable({ providedIn: 'root' })
export class HotelService {
  private readonly context = inject(MainContext);
  private readonly settingManager = inject(SettingManager);
  private readonly routingService = inject(RoutingService);

  getHotelRoomData(): HotelRoom | null {
    return LocalStorageService.getLocal<HotelRoom>(ROOM_KEY);
  }

  /** Known only once a store's menu has been loaded. */
  isInRoomDiningNeedAuth(): boolean {
    return ['verifiedByPmsForRoomNumber', 'pos.requireSpot'].every((setting) =>
      this.settingManager.get(setting, false),
    );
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
}
