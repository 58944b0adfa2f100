import { type FirebaseApp, getApps, initializeApp } from 'firebase/app';
import {
  type Auth,
  getAuth,
  indexedDBLocalPersistence,
  initializeAuth,
  onAuthStateChanged,
  signInAnonymously,
  signInWithCustomToken,
} from 'firebase/auth';
import { collection, doc, getFirestore, onSnapshot, query, where } from 'firebase/firestore';
import { Observable } from 'rxjs';
import type { LiveApp, LiveClient, LiveUser } from './live-documents';

/** Live documents from Cloud Firestore. The library is large: load this file on first use only. */
export class FirestoreClient implements LiveClient {
  private readonly app: FirebaseApp;

  constructor(
    { name, options }: LiveApp,
    private readonly isNative: boolean,
  ) {
    this.app = getApps().find((app) => app.name === name) ?? initializeApp(options, name);
  }

  document<T extends object>(path: string): Observable<T | null> {
    return new Observable((subscriber) =>
      onSnapshot(
        doc(getFirestore(this.app), path),
        (snapshot) => subscriber.next((snapshot.data() as T | undefined) ?? null),
        (error) => subscriber.error(error),
      ),
    );
  }

  query<T extends object>(name: string, field: string, value: unknown): Observable<T[]> {
    return new Observable((subscriber) =>
      onSnapshot(
        query(collection(getFirestore(this.app), name), where(field, '==', value)),
        ({ docs }) => subscriber.next(docs.map((snapshot) => snapshot.data() as T)),
        (error) => subscriber.error(error),
      ),
    );
  }

  user(): Observable<LiveUser | null> {
    return new Observable((subscriber) =>
      onAuthStateChanged(this.auth, (user) => subscriber.next(user)),
    );
  }

  signIn(token?: string): Promise<unknown> {
    return token ? signInWithCustomToken(this.auth, token) : signInAnonymously(this.auth);
  }

  /** The default instance waits for a pop-up helper that never loads in the shell's web view. */
  private get auth(): Auth {
    return this.isNative
      ? initializeAuth(this.app, { persistence: indexedDBLocalPersistence })
      : getAuth(this.app);
  }
}
