import {
  BehaviorSubject,
  debounce,
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  Observable,
  repeat,
  share,
  switchMap,
} from 'rxjs';
import { DELAYS } from '../../../util/delays';
import type { LiveClient, LiveUser } from './live-documents';

const ANYBODY: LiveUser = { uid: 'anonymous', getIdTokenResult: async () => ({ claims: {} }) };

interface DocumentEvent {
  path: string;
  document: object | null;
}

/** Live documents as server-sent events. Such a server knows no users: everybody may read. */
export class EventStreamClient implements LiveClient {
  private readonly signedIn = new BehaviorSubject<LiveUser | null>(null);
  private readonly wanted = new BehaviorSubject<readonly { path: string }[]>([]);

  /**
   * One connection carries all documents: a browser allows six to a host, and a list of open orders
   * would take them all. It is made anew when the listeners change, and begins with every document.
   */
  private readonly documents = this.wanted.pipe(
    debounce(() => Promise.resolve()),
    switchMap((wanted) => {
      const paths = [...new Set(wanted.map(({ path }) => path))];
      return this.listen<DocumentEvent>(
        'document',
        paths.map((path) => ['path', path]),
      );
    }),
    share(),
  );

  constructor(private readonly address: string) {}

  document<T extends object>(path: string): Observable<T | null> {
    return defer(() => {
      const wish = { path };
      this.wanted.next([...this.wanted.value, wish]);
      return this.documents.pipe(
        filter((event) => event.path === path),
        // As text, which tells a repetition and gives each listener a copy of its own.
        map(({ document }) => JSON.stringify(document)),
        distinctUntilChanged(),
        map((text) => JSON.parse(text) as T | null),
        finalize(() => this.wanted.next(this.wanted.value.filter((other) => other !== wish))),
      );
    });
  }

  query<T extends object>(collection: string, field: string, value: unknown): Observable<T[]> {
    return this.listen('query', { collection, field, value: String(value) });
  }

  user(): Observable<LiveUser | null> {
    return this.signedIn.asObservable();
  }

  async signIn(): Promise<void> {
    this.signedIn.next(ANYBODY);
  }

  private listen<T>(kind: string, params: Record<string, string> | string[][]): Observable<T> {
    return new Observable<T>((subscriber) => {
      const events = new EventSource(`${this.address}/${kind}?${new URLSearchParams(params)}`);
      events.onmessage = ({ data }) => subscriber.next(JSON.parse(data));
      // The browser connects again by itself when the line drops, but gives up when it is refused.
      events.onerror = () => events.readyState === events.CLOSED && subscriber.complete();
      return () => events.close();
    }).pipe(repeat({ delay: DELAYS.liveReconnect }));
  }
}
