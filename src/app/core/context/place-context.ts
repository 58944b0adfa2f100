import { inject, Injectable } from '@angular/core';
import { sameId } from '../../model/id';
import { SubscribeService } from './bus/subscribe.service';
import { ContextManager, type ContextParams } from './context-manager';
import { MainContext } from './main-context';

/** Sees to it that the context is that of the store or food court in the page's address. */
@Injectable({ providedIn: 'root' })
export class PlaceContext {
  private readonly context = inject(SubscribeService);
  private readonly mainContext = inject(MainContext);
  private readonly contextManager = inject(ContextManager);

  /** False when there is no such place, or the back end does not answer. */
  async adopt(kind: 'store' | 'court', id: string | undefined): Promise<boolean> {
    if (!id) return false;
    const held = this.context[kind];
    if (held && sameId(held.id, id)) return true;
    const params: ContextParams = { [`${kind}Id`]: id };
    return new Promise((done) =>
      this.contextManager.loadContext(this.mainContext.fields, params, false, (context) =>
        done(!!context),
      ),
    );
  }
}
