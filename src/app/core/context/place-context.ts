import { inject, Injectable } from '@angular/core';
import { type Id, sameId } from '../../model/id';
import { injectLater } from '../inject-later';
import type { Court } from '../../model/store/court';
import { SubscribeService } from './bus/subscribe.service';
import { ContextManager, type ContextParams } from './context-manager';
import { DirectoryContext } from './directory/directory-context';
import { MainContext } from './main-context';
import { OrderContext } from './order/order-context';

/** Whether the store is none of the food court's stalls. One that does not list them may have it. */
export function isOutside(court: Court | undefined, storeId: Id | undefined): boolean {
  return !!court?.stores && !!storeId && !court.stores.some(({ id }) => sameId(id, storeId));
}

/** Sees to it that the context is that of the store or food court in the page's address. */
@Injectable({ providedIn: 'root' })
export class PlaceContext {
  private readonly context = inject(SubscribeService);
  private readonly mainContext = inject(MainContext);
  private readonly contextManager = inject(ContextManager);
  private readonly orderContext = injectLater(OrderContext);
  private readonly directoryContext = injectLater(DirectoryContext);

  /**
   * False when there is no such place, the back end does not answer, or whoever asks stands no more:
   * a late place must not take over the order that the guest has begun elsewhere.
   */
  async adopt(
    kind: 'store' | 'court',
    id: string | undefined,
    stands: () => boolean,
  ): Promise<boolean> {
    if (!id) return false;
    const held = this.context[kind];
    if (held && sameId(held.id, id)) return true;
    const params: ContextParams = { [`${kind}Id`]: id };
    const context = await new Promise((done) =>
      this.contextManager.loadContext(this.mainContext.fields, params, false, done, stands),
    );
    if (context && kind === 'court') this.turnToOwnRecords();
    return !!context;
  }

  /** What is ordered from now on is that of a single store. */
  leaveCourt(): void {
    for (const context of [this.context, this.mainContext]) {
      context.court = context.courtId = undefined;
    }
    this.turnToOwnRecords();
  }

  /** A food court has a saved cart, and choices in the directory, apart from those of the brand. */
  private turnToOwnRecords(): void {
    this.orderContext().initFromContext();
    this.directoryContext().initContextId();
  }
}
