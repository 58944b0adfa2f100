import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, map, of } from 'rxjs';
import { apiPath } from '../../core/backend/api-path';
import { DataService } from '../../core/backend/data.service';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import { OrderContext } from '../../core/context/order/order-context';
import { type Id, sameId } from '../../model/id';
import { BaseService } from '../../ui/base.service';
import { MINUTE } from '../../util/time/clock-text';

interface Estimate {
  estimatedTimeInMins?: number;
}

const USUAL_MINUTES = 30;

const estimateAddress = (storeId: Id | null | undefined) =>
  apiPath`/api/v1/store/estimatedtime/${storeId}.json`;

/** Knows how long the store of the open order needs to get one ready. It asks once for each store. */
@Injectable({ providedIn: 'root' })
export class EstimatedTimeService extends BaseService {
  private readonly dataService = inject(DataService);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);

  estimatedTimeInMins?: number = USUAL_MINUTES;
  /** Whether the estimate is the back end's, given for `currentStoreId`. */
  hasCalled = false;
  currentStoreId?: Id;

  /** The requests under way, by store. */
  private readonly asking = new Map<string, Promise<number | undefined>>();

  get getEstimatedTimeInMinutes(): number {
    return this.estimatedTimeInMins || USUAL_MINUTES;
  }

  /** When the order will be ready. For "as soon as possible" it is a true instant. */
  get realScheduleTime(): number {
    return this.directoryContext.getUnixTime() + this.getEstimatedTimeInMinutes * MINUTE;
  }

  /** The minutes. It never fails: the usual ones serve then, and the next call asks again. */
  async getEstimatedTime(): Promise<number | undefined> {
    const { storeId } = this.orderContext;
    if (!storeId) return this.fallBack();
    if (this.hasCalled && sameId(storeId, this.currentStoreId)) return this.estimatedTimeInMins;

    const key = String(storeId);
    const request =
      this.asking.get(key) ?? this.ask(storeId).finally(() => this.asking.delete(key));
    this.asking.set(key, request);
    return request;
  }

  private async ask(storeId: Id): Promise<number | undefined> {
    const answer = await firstValueFrom(
      this.dataService
        .get<Estimate | null>(estimateAddress(storeId), { type: this.orderContext.mode })
        .pipe(
          map((estimate): Estimate => estimate ?? {}),
          catchError(() => of(null)),
        ),
    );
    if (!sameId(storeId, this.orderContext.storeId)) return USUAL_MINUTES;
    if (!answer) return this.fallBack();

    this.estimatedTimeInMins = answer.estimatedTimeInMins;
    this.hasCalled = true;
    this.currentStoreId = storeId;
    this.directoryContextManager.setEstimatedTimeInMins(this.estimatedTimeInMins ?? null);
    return this.estimatedTimeInMins;
  }

  private fallBack(): number {
    this.hasCalled = false;
    return (this.estimatedTimeInMins = USUAL_MINUTES);
  }
}
