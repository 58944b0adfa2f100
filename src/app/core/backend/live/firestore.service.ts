import { inject, Injectable, NgZone } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  interval,
  map,
  mergeMap,
  Observable,
  retry,
  Subject,
  switchMap,
  takeWhile,
  timer,
} from 'rxjs';
import { DELAYS } from '../../../util/delays';
import { globalContext } from '../../../util/tessaly';
import { PlatformService } from '../../shell/platform.service';
import { apiPath } from '../api-path';
import { DataService } from '../data.service';
import {
  appOfAddress,
  DEFAULT_APP_NAME,
  documentOfAddress,
  type DocumentReference,
} from './document-address';
import {
  LIVE_DOCUMENTS,
  type LiveApp,
  type LiveClient,
  type LiveDocuments,
} from './live-documents';

declare global {
  interface Window {
    /** Set by a mini-program container. */
    isMiniApp?: boolean;
  }
}

/** A record that the back end mirrors into a document. */
export interface LiveRecord {
  /** Grows with every change. */
  update?: number;
  /** The address of the document. */
  statusUrl?: string;
}

export interface LiveOrder extends LiveRecord {
  id?: string | number | null;
  status?: string;
  ended?: unknown;
}

export interface LiveHandle<T> {
  /** Stops listening or polling. */
  unsub(): void;
  /** Emits the caller's own record after each change. Never completes. */
  $onContentUpdate: Observable<T>;
}

const FINAL_STATUSES: (string | undefined)[] = ['completed', 'cancelled', 'failed'];

/** Keeps orders, queue tickets and inventories up to date while the guest watches them. */
@Injectable({ providedIn: 'root' })
export class FirestoreService {
  private readonly dataService = inject(DataService);
  private readonly platformService = inject(PlatformService);
  private readonly zone = inject(NgZone);
  private readonly loadClient = inject(LIVE_DOCUMENTS);

  /** The current project. Its client is loaded when something is first listened to. */
  app?: LiveApp;
  private readonly apps = new Map<string, LiveApp>();
  private readonly clients = new Map<LiveApp, Promise<LiveClient>>();

  // Projects

  /** Takes the project of the context's `firestoreConfig`, unless there is one already. */
  init(): void {
    if (this.app || !this.isAvailable()) return;
    this.app = { name: DEFAULT_APP_NAME, options: { ...globalContext().firestoreConfig } };
  }

  isAvailable(): boolean {
    if (globalContext().firestoreConfig) return true;
    console.log('No Firestore config!');
    return false;
  }

  /** Takes the project of the record's document. */
  switchContext(record?: { statusUrl?: string } | null): void {
    if (record?.statusUrl) this.app = this.getFirebaseApp(record.statusUrl);
  }

  getFirebaseApp(address: string): LiveApp {
    const named = appOfAddress(address);
    const app = this.apps.get(named.name) ?? named;
    this.apps.set(app.name, app);
    return app;
  }

  /** The documents of the current project; without a project the streams are empty. */
  getFirestore(): LiveDocuments {
    const { app } = this;
    return {
      document: (path) => this.watch(app, (client) => client.document(path)),
      query: (...condition) => this.watch(app, (client) => client.query(...condition)),
    };
  }

  // Listening

  /** Merges newer versions of a document into the record. Answers how to stop, given a project. */
  listenContentById<T extends LiveRecord>(
    collection: string,
    id: string,
    record: T,
    onUpdate?: (record: T) => void,
  ): (() => void) | undefined {
    if (!this.app) return;
    const listening = this.mergeVersions(this.app, { collection, id }, record).subscribe(onUpdate);
    return () => listening.unsubscribe();
  }

  /** Merges newer versions of the record's document into the record. */
  listenContent<T extends LiveRecord>(record: T, address?: string): LiveHandle<T> {
    return toHandle(this.listenAt(address || record.statusUrl, record));
  }

  /** Like `listenContent`, but asks the back end where the document database is out of reach. */
  listenOrder<T extends LiveOrder>(order?: T | null, address?: string): LiveHandle<T> | undefined {
    if (!order?.id) return;
    const mustPoll =
      window.isMiniApp ||
      this.platformService.isAliApp() ||
      globalContext().store?.country?.toLowerCase() === 'cn';
    return toHandle(
      mustPoll
        ? this.poll(order)
        : this.listenAt(address || order.statusUrl, order, 'skip not new version order'),
    );
  }

  private poll<T extends LiveOrder>(order: T): Observable<T> {
    const court = globalContext().court ? '&court=true' : '';
    const url = `${apiPath`/api/v1/menu/order/${order.id}.json`}?locale=multi${court}`;
    return interval(DELAYS.orderPoll).pipe(
      mergeMap(() => this.dataService.get<Partial<T> | null>(url).pipe(ignoreFailure())),
      // On a slow line an answer may overtake an earlier one.
      filter((answer) => !!answer && !((answer.update ?? Infinity) < (order.update ?? 0))),
      map((answer) => Object.assign(order, answer)),
      takeWhile(() => !order.ended && !FINAL_STATUSES.includes(order.status), true),
    );
  }

  private listenAt<T extends LiveRecord>(
    address: string | undefined,
    record: T,
    skipNote?: string,
  ) {
    this.init();
    if (!address) return EMPTY;
    const app = this.app ?? this.getFirebaseApp(address);
    return this.mergeVersions(app, documentOfAddress(address), record, skipNote);
  }

  private mergeVersions<T extends LiveRecord>(
    app: LiveApp,
    { collection, id }: DocumentReference,
    record: T,
    skipNote = 'skip not new version',
  ): Observable<T> {
    return this.watch(app, (client) => client.document<LiveRecord>(`${collection}/${id}`)).pipe(
      filter((version) => {
        if (!version) return false;
        const isNewer = !record.update || (version.update ?? 0) > record.update;
        if (!isNewer) console.log(skipNote);
        return isNewer;
      }),
      map((version) => Object.assign(record, version)),
      catchError((error: unknown) => {
        console.warn(`Listening to ${collection} failed:`, error);
        return EMPTY;
      }),
    );
  }

  /**
   * What a project's client delivers. Its own traffic stays outside the zone, so that only this
   * redraws the screen.
   */
  watch<T>(app: LiveApp | undefined, open: (client: LiveClient) => Observable<T>): Observable<T> {
    if (!app) return EMPTY;
    return new Observable<T>((subscriber) =>
      this.zone.runOutsideAngular(() =>
        defer(() => this.clientOf(app))
          .pipe(
            // Its code did not arrive. Without it the guest would never hear that the food is ready.
            retry({ delay: (_, tries) => timer(tries * DELAYS.liveReconnect) }),
            switchMap(open),
          )
          .subscribe({
            next: (value) => this.zone.run(() => subscriber.next(value)),
            error: (error: unknown) => this.zone.run(() => subscriber.error(error)),
          }),
      ),
    );
  }

  private clientOf(app: LiveApp): Promise<LiveClient> {
    const client = this.clients.get(app) ?? this.loadClient(app);
    this.clients.set(app, client);
    client.catch(() => this.clients.delete(app));
    return client;
  }
}

function ignoreFailure<T>() {
  return catchError<T, Observable<never>>(() => EMPTY);
}

function toHandle<T>(updates: Observable<T>): LiveHandle<T> {
  const $onContentUpdate = new Subject<T>();
  const listening = updates.subscribe((record) => $onContentUpdate.next(record));
  return { unsub: () => listening.unsubscribe(), $onContentUpdate };
}
