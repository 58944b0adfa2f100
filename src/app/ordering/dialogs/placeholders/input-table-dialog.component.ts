/*
 * Asks for a table in a text field and submits what was typed as the dialog's answer. The field
 * and the button share `spot`, which is trimmed on each use.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '../../../core/ui/dialog.service';
import { DialogFrameComponent } from '../parts/dialog-frame.component';

/** The plain form of the table dialog: it takes any number, and answers `{ spot }` or `{ back }`. */
@Component({
  selector: 'app-input-table-dialog',
  imports: [DialogFrameComponent, FormsModule, TranslatePipe],
  template: `
    <app-dialog-frame
      [heading]="'byod.dialogs.placeholder.table-title' | translate"
      (closed)="dialogService.submitAuxDialog({ back: true })"
    >
      <form class="answers" (ngSubmit)="dialogService.submitAuxDialog({ spot: spot.trim() })">
        <label class="field">
          <span>{{ 'byod.dialogs.placeholder.table-label' | translate }}</span>
          <div class="box"><input name="spot" autocomplete="off" [(ngModel)]="spot" /></div>
        </label>
        <button type="submit" class="button primary" [disabled]="!spot.trim()">
          {{ 'buttons.ok' | translate }}
        </button>
      </form>
    </app-dialog-frame>
  `,
  styleUrl: './plain-dialog.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InputTableDialogComponent {
  protected readonly dialogService = inject(DialogService);
  /**
   * Holds the raw input: ` 12 ` is answered as `12`, while blanks alone keep the button disabled,
   * which also stops the Enter key from submitting. The value stays a string, and letters are
   * accepted too.
   */
  protected spot = '';
}
