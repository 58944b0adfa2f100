import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { type Observable, Subject, tap } from 'rxjs';

/** Fetches the texts of a language. A table that fails is not kept, so it is asked for again. */
@Injectable({ providedIn: 'root' })
export class KeyTableLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);

  /** The languages whose tables did not arrive. */
  readonly failures = new Subject<string>();

  getTranslation(language: string): Observable<TranslationObject> {
    return this.http
      .get<TranslationObject>(`./assets/i18n/${encodeURIComponent(language)}.json`)
      .pipe(tap({ error: () => this.failures.next(language) }));
  }
}
