import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, firstValueFrom, from, map, mergeMap, type Subscription } from 'rxjs';
import { documentOfAddress, type DocumentReference } from './document-address';
import { FirestoreService } from './firestore.service';
import type { LiveApp, LiveClient, LiveUser } from './live-documents';

/** Called without a user when a sign-in has succeeded, and with the user once he is known. */
export type AuthCallback = (user?: LiveUser) => void;

export interface ReadableDocument extends DocumentReference {
  /** Reads the document once; null when there is none. */
  get<T extends object>(): Promise<T | null>;
}

/**
 * Signing in to the document database, for what only known users may read, and reading a single
 * document. A sign-in's failure is ignored; its listener ends when the caller ends it.
 */
@Injectable({ providedIn: 'root' })
export class LiveAccess {
  private readonly firestoreService = inject(FirestoreService);
  private authListener?: Subscription;

  /** Takes the project of the record's document and signs in there, no longer listening elsewhere. */
  switchContextAnon(record: { statusUrl?: string } | null | undefined, done: AuthCallback): void {
    if (!record?.statusUrl) return;
    this.firestoreService.switchContext(record);
    this.authListener?.unsubscribe();
    this.authListener = this.authWithAnon(this.firestoreService.app, done);
  }

  authAnon(done: AuthCallback): Subscription {
    this.firestoreService.init();
    return this.authWithAnon(this.firestoreService.app, done);
  }

  authToken(token: string, force: boolean, done: AuthCallback): Subscription {
    this.firestoreService.init();
    return this.authWithToken(this.firestoreService.app, token, force, done);
  }

  authWithAnon(app: LiveApp | undefined, done: AuthCallback): Subscription {
    return this.authWithToken(app, undefined, false, done);
  }

  /** Signs in whenever nobody is signed in; with `force` once over somebody else, too. */
  authWithToken(
    app: LiveApp | undefined,
    token: string | undefined,
    force: boolean,
    done: AuthCallback,
  ): Subscription {
    const signIn = (client: LiveClient) => {
      force = false;
      return from(client.signIn(token)).pipe(
        map(() => undefined),
        catchError(() => EMPTY),
      );
    };
    return this.firestoreService
      .watch(app, (client) =>
        client.user().pipe(mergeMap((user) => (user && !force ? [user] : signIn(client)))),
      )
      .pipe(catchError(() => EMPTY))
      .subscribe(done);
  }

  checkUserClaims(user: LiveUser, done: (claims: Record<string, unknown>) => void): void {
    from(user.getIdTokenResult())
      .pipe(catchError(() => EMPTY))
      .subscribe(({ claims }) => done(claims));
  }

  getDoc(address: string): ReadableDocument {
    const { firestoreService } = this;
    firestoreService.init();
    const app = firestoreService.app ?? firestoreService.getFirebaseApp(address);
    const { collection, id } = documentOfAddress(address);
    const get = <T extends object>() =>
      firstValueFrom(
        firestoreService.watch(app, (client) => client.document<T>(`${collection}/${id}`)),
      );
    return { collection, id, get };
  }
}
