import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { type Observable, shareReplay, Subject, tap } from 'rxjs';
import { opensMenu, tableAddress } from '../host-page/first-texts';

/** Fetches the texts of a language. A table that fails is not kept, so it is asked for again. */
@Injectable({ providedIn: 'root' })
export class KeyTableLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);

  /** The languages whose tables did not arrive, while somebody waited for them. */
  readonly failures = new Subject<string>();
  /** A visit that begins with a menu asks for no more than that page's texts: see `AllTexts`. */
  forMenu = opensMenu(location.pathname);
  /** The tables of the menu page, by language. */
  readonly menuTables = new Map<string, Observable<TranslationObject>>();

  getTranslation(language: string): Observable<TranslationObject> {
    const table = this.fetch(language).pipe(
      tap({ error: () => this.failures.next(language) }),
      shareReplay(1),
    );
    if (this.forMenu) this.menuTables.set(language, table);
    return table;
  }

  /** The same, without a word when it fails. */
  fetch(language: string): Observable<TranslationObject> {
    return this.http.get<TranslationObject>(tableAddress(language, this.forMenu));
  }
}
