import { DestroyRef, Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, finalize, type Observable } from 'rxjs';
import type { Id } from '../../../model/id';
import type { Spot } from '../../../model/store/spot';
import { BasePage } from '../../../ui/base-page';

export const SPOT_URL = '/api/v1/menu/spot.json';

/** A dialog that asks one thing about the table, and checks the answer with the store. */
@Directive()
export abstract class TableDialogBase extends BasePage {
  private readonly destroyRef = inject(DestroyRef);

  protected readonly storeId = this.navParams.input['storeId'] as Id;
  protected wrong = false;
  protected busy = false;

  /** The store's tables that match. A failure is told, and the dialog stays for another try. */
  protected lookUp(query: object): Observable<Spot[] | null> {
    return this.whileBusy(
      this.dataService.get<Spot[] | null>(SPOT_URL, { storeId: this.storeId, ...query }),
    ).pipe(
      catchError((error: unknown) => {
        this.dialogService.showError(error);
        return EMPTY;
      }),
    );
  }

  protected whileBusy<Answer>(request: Observable<Answer>): Observable<Answer> {
    this.busy = true;
    return request.pipe(
      finalize(() => (this.busy = false)),
      takeUntilDestroyed(this.destroyRef),
    );
  }
}
