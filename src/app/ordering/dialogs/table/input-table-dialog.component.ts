/*
 * Checks a typed table name with the store and answers the dialog with it once the store confirms
 * it. A name that is not confirmed marks the field wrong and leaves the dialog open.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TableDialogBase } from './table-dialog-base';
import { TableFormComponent, type TableFormTexts } from './table-form.component';

/** Asks for the table's name. Answers `{ spot }` for a table of the store, or `{ back }`. */
@Component({
  selector: 'app-input-table-dialog',
  imports: [TableFormComponent],
  template: `<app-table-form
    [texts]="texts"
    [busy]="busy"
    [(wrong)]="wrong"
    (confirmed)="onSubmit($event)"
    (cancelled)="dialogService.submitAuxDialog({ back: true })"
  />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InputTableDialogComponent extends TableDialogBase {
  protected readonly texts: TableFormTexts = {
    title: 'byod.dialogs.input-table-no-dialog.title',
    placeholder: 'byod.dialogs.input-table-no-dialog.placeholder',
    error: 'byod.dialogs.input-table-no-dialog.error-input',
    confirm: 'byod.dialogs.input-table-no-dialog.confirm',
    cancel: 'byod.dialogs.input-table-no-dialog.cancel',
  };

  protected onSubmit(spot: string): void {
    const deviceId = this.configService.getDeviceId();
    this.lookUp({ spot, deviceId, check: true }).subscribe((tables) => {
      // The name has to match exactly, so '12a' does not pass for '12A'. A null list counts as no
      // match. After a failed request this does not run, and the field is not marked wrong.
      this.wrong = !tables?.some(({ name }) => name === spot);
      if (!this.wrong) this.dialogService.submitAuxDialog({ spot });
    });
  }
}
