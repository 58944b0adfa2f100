import type { MatDialogRef } from '@angular/material/dialog';
import { AsyncSubject, type Observable } from 'rxjs';

/** What an opener can do with its dialog. The component kit's reference is one. */
export type DialogHandle<Result = unknown> = Pick<
  MatDialogRef<unknown, Result>,
  'afterClosed' | 'close'
>;

/** A dialog that opens when the kit's code has arrived, unless it is closed before. */
export class LateDialog<Result> implements DialogHandle<Result> {
  private readonly closed = new AsyncSubject<Result | undefined>();
  private dialog?: DialogHandle<Result>;
  private isOver = false;

  /** `openWithoutKit` serves when the code cannot be had, and gives the answer at once. */
  constructor(
    kit: Promise<unknown>,
    open: () => DialogHandle<Result>,
    openWithoutKit?: () => Result,
  ) {
    const onArrival = () => {
      if (this.isOver) return;
      this.dialog = open();
      this.dialog.afterClosed().subscribe(this.closed);
    };
    kit.then(onArrival, () => this.close(openWithoutKit?.()));
  }

  afterClosed(): Observable<Result | undefined> {
    return this.closed.asObservable();
  }

  close(result?: Result): void {
    if (this.dialog) return this.dialog.close(result);
    this.isOver = true;
    this.closed.next(result);
    this.closed.complete();
  }
}
