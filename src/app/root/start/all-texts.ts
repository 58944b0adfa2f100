import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { lastValueFrom } from 'rxjs';
import { MainContext } from '../../core/context/main-context';
import { KeyTableLoader } from './key-table-loader';

/**
 * Where a visit begins with a menu, that page has its texts, a quarter of all. The others follow it,
 * and every other page waits for them.
 */
@Injectable({ providedIn: 'root' })
export class AllTexts {
  private readonly translate = inject(TranslateService);
  private readonly mainContext = inject(MainContext);
  private readonly tables = inject(KeyTableLoader);

  private loading?: Promise<boolean>;

  /** For a step that needs them: whether all are there. If they do not arrive, the guest is told. */
  load(): boolean | Promise<boolean> {
    const isComplete = this.prepare();
    if (isComplete === true) return true;
    return isComplete.then((arrived) => {
      if (!arrived) this.tables.failures.next(this.mainContext.userLang);
      return arrived;
    });
  }

  /** Nobody waits for them yet. Those that do not arrive are asked for again by the next call. */
  prepare(): true | Promise<boolean> {
    this.tables.forMenu = false;
    if (!this.tables.menuTables.size) return true;
    return (this.loading ??= this.complete().finally(() => (this.loading = undefined)));
  }

  private async complete(): Promise<boolean> {
    const languages = [...this.tables.menuTables.keys()];
    const outcomes = await Promise.allSettled(languages.map((name) => this.completeTable(name)));
    // The brand's own wording lies over the texts.
    this.mainContext.mergeTranslation();
    return outcomes.every(({ status }) => status === 'fulfilled');
  }

  private async completeTable(language: string): Promise<void> {
    const { menuTables } = this.tables;
    // First the small table must be there: arriving later, it would take the place of the whole one.
    const isInUse = await lastValueFrom(menuTables.get(language)!).catch(() => false);
    if (isInUse) {
      const table = await lastValueFrom(this.tables.fetch(language));
      this.translate.setTranslation(language, table, true);
    }
    menuTables.delete(language);
  }
}
