/*
 * Turns a typed table code into a page load at that table's address. The store looks the code up,
 * and the first table it returns supplies the name and session that go into the address.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { tableAddress } from '../../../platform/navigation/targets/table/table-link';
import { TableDialogBase } from './table-dialog-base';
import { TableFormComponent, type TableFormTexts } from './table-form.component';

/** Asks for the code that stands on the table, and then does what scanning its link would do. */
@Component({
  selector: 'app-input-table-code-dialog',
  imports: [TableFormComponent],
  template: `<app-table-form
    [texts]="texts"
    [busy]="busy"
    [(wrong)]="wrong"
    (confirmed)="onSubmit($event)"
    (cancelled)="routingService.navigateCloseModal()"
  />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InputTableCodeDialogComponent extends TableDialogBase {
  protected readonly texts: TableFormTexts = {
    title: 'byod.dialogs.input-table-code-dialog.title',
    placeholder: 'byod.dialogs.input-table-code-dialog.placeholder',
    error: 'byod.dialogs.input-table-code-dialog.error-input',
    confirm: 'byod.dialogs.input-table-code-dialog.confirm',
    cancel: 'byod.dialogs.input-table-code-dialog.cancel',
  };

  protected onSubmit(code: string): void {
    // Blanks alone are refused without a request. The trimming serves this test only: the code is
    // sent as it was typed.
    this.wrong = !code.trim();
    if (this.wrong) return;
    this.lookUp({ code, groupId: this.context.groupId }).subscribe((tables) => {
      const table = tables?.at(0);
      this.wrong = !table;
      // Null and an empty list both end here, with the field marked wrong. A failed request does
      // not get this far, as lookUp then completes without a value.
      if (!table) return;
      location.assign(
        tableAddress({ storeId: this.storeId, spot: table.name, key: table.session }),
      );
    });
  }
}
