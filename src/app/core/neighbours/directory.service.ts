import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { catchError, firstValueFrom, map, type Observable, of } from 'rxjs';
import { Data } from '../../engine/models/data';
import type { Id } from '../../engine/models/id';
import { Court } from '../../engine/models/store/court';
import { Store } from '../../engine/models/store/store';
import { Slot } from '../../engine/models/time/slot';
import { DataService } from '../backend/data.service';
import { DirectoryContext } from '../context/directory/directory-context';
import type { DeliveryAddress } from '../context/directory/directory-state';
import { storeClock } from '../context/directory/store-clock';
import { MainContext } from '../context/main-context';
import { SettingManager } from '../context/setting-manager';

const ASAP = { id: 'asap', used: 0, quota: 99 };
const USUAL_MINUTES = 30;

/** The part of the store directory that ordering needs. It knows no couriers and no quotas. */
@Injectable({ providedIn: 'root' })
export class DirectoryService {
  private readonly t = inject(TranslateService);
  private readonly dataService = inject(DataService);
  private readonly context = inject(MainContext);
  private readonly settingManager = inject(SettingManager);
  private readonly directoryContext = inject(DirectoryContext);

  /** Minutes before closing from which no order is taken. */
  get orderCutOffTime(): number {
    return this.context.store?.orderCutoffTime || this.context.brand?.orderCutoffTime || 0;
  }

  /** The modes to which the cut-off applies. */
  get timeCutoffMode(): string[] {
    return this.settingManager.get('timeCutoffMode', ['takeaway', 'delivery']);
  }

  getStoreClass(): typeof Store {
    return Store;
  }

  /** The slot "as soon as possible": for a store and mode with its ready time, else with a label. */
  async createSlotTimeAsap(storeId?: Id | null, mode?: string | null): Promise<Slot> {
    if (!storeId || !mode) {
      const startTime = this.t.instant('directory.pages.time-selection-page.asap');
      return Data.toData(Slot, { ...ASAP, startTime });
    }
    const minutes = await this.estimateMinutes(storeId, mode);
    // On the store's clock, like the scheduled time that takes its place in the bar.
    const { store, brand } = this.context;
    const ready = dayjs(storeClock(store ?? brand, Date.now())).add(minutes, 'minute');
    const when = { startDate: ready.format('DD/MM/YYYY'), startTime: ready.format('H:mm') };
    return Data.toData(Slot, { ...ASAP, ...when });
  }

  /** Drops a scheduled time where the mode allows none. It is not compared with the free slots. */
  async checkTimeAgainstTimeSlot(
    _time: number,
    mode: string,
    spot: string | null | undefined,
    _store: Store,
    callback?: (valid: boolean) => void,
  ): Promise<void> {
    const context = this.directoryContext;
    const { state, tempState } = context;
    if (state && !state.asap && !context.canAdvanceOrder(mode, !!spot).canAdvanceOrder) {
      const asap = { asap: true, scheduleDate: null, scheduleTime: null, humanScheduleTime: '' };
      for (const selection of [state, tempState]) Object.assign(selection, asap);
      await context.save();
    }
    callback?.(true);
  }

  /** The days on which the store takes orders. */
  getDateSlot(storeId: Id, mode: string): Promise<Slot[]> {
    return firstValueFrom(this.slots({ storeId, mode, type: 'date' }));
  }

  /** The times of a day, which is given as "YYYY-MM-DD". */
  getNewTimeSlot(storeId: Id, date: string, mode: string): Observable<Slot[]> {
    return this.slots({ storeId, date, mode, type: 'time' });
  }

  getSavedAddress(useCache = true): Observable<DeliveryAddress[]> {
    const query = { ...this.scope(), includeLastDelivered: false };
    return this.dataService.get('/api/v1/store/address.json', query, useCache);
  }

  getCourtMenu(courtId = this.context.courtId): Observable<Court> {
    return this.dataService
      .get(`/api/v1/menu/court/${encodeURIComponent(courtId ?? '')}.json`, this.scope(), true)
      .pipe(map((court) => Data.toData(Court, court)));
  }

  private async estimateMinutes(storeId: Id, type: string): Promise<number> {
    const address = `/api/v1/store/estimatedtime/${encodeURIComponent(storeId)}.json`;
    const answer = await firstValueFrom(
      this.dataService
        .get<{ estimatedTimeInMins?: number } | null>(address, { type })
        .pipe(catchError(() => of(null))),
    );
    return answer?.estimatedTimeInMins || USUAL_MINUTES;
  }

  private slots(query: object): Observable<Slot[]> {
    return this.dataService
      .get<object[]>('/api/v1/shop/slots.json', query)
      .pipe(map((slots) => Data.toDataArray(Slot, slots)));
  }

  private scope(): object {
    const { groupId, country } = this.context;
    return { groupId, locale: 'multi', country };
  }
}
