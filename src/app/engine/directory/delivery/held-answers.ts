import { inject } from '@angular/core';
import { type Observable, of, tap } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';

/**
 * A cache for answers that belong to somebody. That of `DataService` lasts the whole run, and would
 * show them to the next member on the device.
 */
export class HeldAnswers {
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);

  private answers = new Map<string, unknown>();
  private sessionId: string | null = null;

  /** A fresh answer replaces the held one. The stream just completes when the session has changed. */
  get<T>(url: string, params: object, useHeld: boolean): Observable<T> {
    const sessionId = this.configService.getSessionId();
    if (sessionId !== this.sessionId) this.forget();
    this.sessionId = sessionId;

    const { answers } = this;
    const key = this.dataService.makeCacheKey(url, params);
    if (useHeld && answers.has(key)) return of(answers.get(key) as T);
    return this.dataService.get<T>(url, params).pipe(
      sameSession(this.configService),
      tap((answer) => answer && answers.set(key, answer)),
    );
  }

  /** Answers that are still on their way are not held either: they go into the map left behind. */
  forget(): void {
    this.answers = new Map();
  }
}
