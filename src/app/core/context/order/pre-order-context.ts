import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { Data } from '../../../model/data';
import { Order } from '../../../model/order/order';
import type { OrderData } from '../../../model/order/order-record';
import { globalContext } from '../../../util/tessaly';
import { apiPath } from '../../backend/api-path';
import { BaseContext } from '../base-context';
import type { SaveData } from '../saving/record-writer';
import type { SavedCart } from './order-session';

/** A pre-order in full, or only the `uuid` under which the back end holds it. */
export interface SavedPreOrder extends SavedCart {
  uuid?: string;
}

/** Keeps one order that was prepared ahead for a later table session at the same store. */
@Injectable({ providedIn: 'root' })
export class PreOrderContext extends BaseContext<SavedPreOrder> {
  data: SavedPreOrder | null = null;
  order: OrderData | null = null;
  /** Set when the order had to be fetched. */
  orderId?: string;
  storeId?: string | number | null;
  savedTime?: number;
  /** True while a pre-order that the back end holds is on its way. */
  readonly isFetching = new BehaviorSubject(false);
  /** Resolves when the saved record has been taken, with its order, or turned out missing. */
  restored!: Promise<unknown>;

  constructor() {
    super();
    this.initFromContext();
  }

  initFromContext(): void {
    const context = globalContext();
    this.contextId = this.makeGenericKey(context, 'preorder', context.locale);
    this.restored = this.restore().then(() =>
      firstValueFrom(this.isFetching.pipe(filter((fetching) => !fetching))),
    );
  }

  getOrder(): Promise<OrderData> {
    const address = apiPath`/api/v1/menu/order/${this.orderId}.json`;
    return firstValueFrom(this.dataService.get<OrderData>(address, { locale: 'multi' }));
  }

  clear(): void {
    this.storeId = this.data = this.order = null;
  }

  override makeSaveData(): SavedPreOrder | null {
    this.savedTime = Date.now();
    return this.data;
  }

  override async restoreSavedData(record: SaveData<SavedPreOrder>): Promise<void> {
    this.savedTime = record.saved;
    this.order = record.order ?? this.order;
    if (!this.order && record.uuid) {
      this.orderId = record.uuid;
      this.isFetching.next(true);
      const order = await this.getOrder().catch(() => null);
      this.isFetching.next(false);
      if (!order) return;
      this.order = order;
      // Straight onto the bus: our own `next` would replace the record in `order` by the model.
      this.subscribeService.next('order', Data.toData(Order, order));
    }
    this.storeId = record.storeId ?? this.order?.storeId;
    this.data = record;
  }
}
