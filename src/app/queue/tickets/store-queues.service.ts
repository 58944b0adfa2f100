import { inject, Injectable } from '@angular/core';
import { map, Observable, switchMap } from 'rxjs';
import { apiPath } from '../../core/backend/api-path';
import { DataService } from '../../core/backend/data.service';
import { FirestoreService } from '../../core/backend/live/firestore.service';
import { LiveAccess } from '../../core/backend/live/live-access';
import { MainContext } from '../../core/context/main-context';
import { Data } from '../../model/data';
import { type Id, sameId } from '../../model/id';
import type { QueueRecord } from '../../model/member/ticket';
import { Store } from '../../model/store/store';

/** A store with its queues, once from the back end and then live. */
@Injectable({ providedIn: 'root' })
export class StoreQueues {
  private readonly context = inject(MainContext);
  private readonly dataService = inject(DataService);
  private readonly firestoreService = inject(FirestoreService);
  private readonly liveAccess = inject(LiveAccess);

  fetch(storeId: Id): Observable<Store> {
    // Encoded, since the id comes from the page's address.
    const url = apiPath`/api/v1/queue/store/${storeId}.json`;
    return this.dataService
      .get<Partial<Store>>(url, { locale: this.context.userLang })
      .pipe(map((answer) => Data.toData(Store, answer)));
  }

  /**
   * Keeps these queues of the store up to date, in place: other screens hold the same records. Emits
   * after each change. Without a live document of the first they stay as they are.
   */
  follow(queues: readonly QueueRecord[], storeId: Id): Observable<void> {
    const signedIn = new Observable<void>((subscriber) =>
      // This calls back more than once, perhaps when nobody listens any more.
      this.liveAccess.switchContextAnon(queues[0], () => subscriber.next()),
    );
    return signedIn.pipe(
      switchMap(() =>
        // The documents hold the store's id as a number.
        this.firestoreService
          .getFirestore()
          .query<QueueRecord>('Queue', 'storeId', Number(storeId)),
      ),
      map((documents) => {
        for (const queue of queues) {
          Object.assign(
            queue,
            documents.find(({ id }) => sameId(id, queue.id)),
          );
        }
      }),
    );
  }
}
