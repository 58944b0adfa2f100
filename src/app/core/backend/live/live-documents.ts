import { inject, InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import { importAgain } from '../../../util/import-again';
import { PlatformService } from '../../shell/platform.service';
import { ConfigService } from '../profile/config.service';

/** One project of the document database. */
export interface LiveApp {
  name: string;
  options: { projectId?: string; apiKey?: string };
}

export interface LiveDocuments {
  /** The document at a path such as "Inventory/S-5", now and after each change; null if absent. */
  document<T extends object>(path: string): Observable<T | null>;
  /** The documents of a collection whose field has the value, now and after each change. */
  query<T extends object>(collection: string, field: string, value: unknown): Observable<T[]>;
}

export interface LiveUser {
  uid: string;
  getIdTokenResult(): Promise<{ claims: Record<string, unknown> }>;
}

export interface LiveClient extends LiveDocuments {
  /** Who is signed in, now and after each change. */
  user(): Observable<LiveUser | null>;
  /** Signs in with a custom token, or anonymously without one. */
  signIn(token?: string): Promise<unknown>;
}

/** Loads the client of a project. The host profile decides which kind of service answers. */
export const LIVE_DOCUMENTS = new InjectionToken<(app: LiveApp) => Promise<LiveClient>>(
  'LIVE_DOCUMENTS',
  {
    factory: () => {
      const configService = inject(ConfigService);
      const platformService = inject(PlatformService);
      // One server of events holds the documents of every project.
      let eventStream: LiveClient | undefined;
      return async (app) => {
        const address = configService.get('liveDocuments');
        if (address) {
          const { EventStreamClient } = await import('./event-stream-client').catch(
            importAgain<typeof import('./event-stream-client')>,
          );
          return (eventStream ??= new EventStreamClient(address));
        }
        const { FirestoreClient } = await import('./firestore-client').catch(
          importAgain<typeof import('./firestore-client')>,
        );
        return new FirestoreClient(app, platformService.isNative());
      };
    },
  },
);
