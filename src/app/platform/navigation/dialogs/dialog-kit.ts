import { EnvironmentInjector, inject, Injectable } from '@angular/core';
import type { MatDialog } from '@angular/material/dialog';
import { defer, from, type Observable, Subject, switchMap } from 'rxjs';

type Parts = typeof import('./dialog-kit.parts');

/**
 * The component kit's part in dialogs. Its code is as large as that of a menu page, and no first
 * screen draws any of it: it is fetched with the first dialog, or when the guest has something to see.
 */
@Injectable({ providedIn: 'root' })
export class DialogKit {
  private readonly injector = inject(EnvironmentInjector);
  private readonly arrived = new Subject<MatDialog>();
  private loading?: Promise<Parts>;
  /** Missing until the code has arrived. */
  parts?: Parts;
  /** The controller of component dialogs; missing as long. */
  dialogs?: MatDialog;

  /** Emits whenever the last component dialog has closed. */
  readonly allClosed: Observable<void> = defer(() =>
    (this.dialogs ? from([this.dialogs]) : this.arrived).pipe(
      switchMap(({ afterAllClosed }) => afterAllClosed),
    ),
  );

  load(): Promise<Parts> {
    this.loading ??= this.fetch();
    return this.loading;
  }

  private async fetch(): Promise<Parts> {
    try {
      this.parts = await import('./dialog-kit.parts');
      this.dialogs = this.injector.get(this.parts.MatDialog);
      this.arrived.next(this.dialogs);
      return this.parts;
    } catch (error) {
      this.loading = undefined;
      throw error;
    }
  }
}
