import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { DialogNameDirective } from '../../shared/directives/dialog-name.directive';
import type { AlertData } from '../../ui/dialogs/dialog-data';

/** A message without a button: a tap beside it or the escape key closes it. */
@Component({
  selector: 'app-alert-dialog',
  imports: [DialogNameDirective],
  template: `
    <div class="small-dialog">
      @if (data.title) {
        <h2 appDialogName>{{ data.title }}</h2>
      }
      <p appDialogName class="message">{{ data.message }}</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QueueAlertDialogComponent {
  protected readonly data = inject<AlertData>(MAT_DIALOG_DATA);
}
