import { BehaviorSubject, Observable, repeat } from 'rxjs';
import { DELAYS } from '../../delays';
import type { LiveClient, LiveUser } from './live-documents';

const ANYBODY: LiveUser = { uid: 'anonymous', getIdTokenResult: async () => ({ claims: {} }) };

/** Live documents as server-sent events. Such a server knows no users: everybody may read. */
export class EventStreamClient implements LiveClient {
  private readonly signedIn = new BehaviorSubject<LiveUser | null>(null);

  constructor(private readonly address: string) {}

  document<T extends object>(path: string): Observable<T | null> {
    return this.listen('document', { path });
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

  private listen<T>(kind: string, params: Record<string, string>): Observable<T> {
    return new Observable<T>((subscriber) => {
      const events = new EventSource(`${this.address}/${kind}?${new URLSearchParams(params)}`);
      events.onmessage = ({ data }) => subscriber.next(JSON.parse(data));
      // The browser connects again by itself when the line drops, but gives up when it is refused.
      events.onerror = () => events.readyState === events.CLOSED && subscriber.complete();
      return () => events.close();
    }).pipe(repeat({ delay: DELAYS.liveReconnect }));
  }
}
