import { inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';

export interface DialogOpening<Input> {
  input: Partial<Input>;
  /** Closes this dialog without an answer. */
  close(): void;
  answer(result: object): void;
}

/** Input and ending of a dialog that is opened as a route, or by name without one. */
export function injectOpening<Input>(): DialogOpening<Input> {
  const dialogRef = inject(MatDialogRef, { optional: true });
  if (dialogRef) {
    return {
      input: inject(MAT_DIALOG_DATA) ?? {},
      close: () => dialogRef.close(),
      answer: (result) => dialogRef.close(result),
    };
  }
  const routingService = inject(RoutingService);
  const dialogService = inject(DialogService);
  return {
    input: routingService.getAuxInput() as Partial<Input>,
    close: () => routingService.navigateCloseModal(),
    answer: (result) => dialogService.submitAuxDialog(result),
  };
}
