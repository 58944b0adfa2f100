import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderMode } from '../../../model/order/order-mode';
import { DialogNameDirective } from '../../directives/dialog-name.directive';
import { CrmBaseComponent } from '../base/crm-base.component';

/** Asks how the member wants to order, and closes with that mode. */
@Component({
  selector: 'app-mode-selector',
  imports: [DialogNameDirective, TranslatePipe],
  template: `
    <div class="small-dialog">
      <h2 appDialogName>{{ 'crm.home.home-page.please-select' | translate }}</h2>
      <div class="actions">
        @for (mode of modes; track mode) {
          <button type="button" class="button primary" (click)="dialogRef.close(mode)">
            {{ 'modes.' + mode | translate }}
          </button>
        }
      </div>
    </div>
  `,
  styles: '.small-dialog .actions .button { flex-basis: 100%; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CrmModeSelectorComponent extends CrmBaseComponent {
  protected readonly dialogRef = inject<MatDialogRef<unknown, string>>(MatDialogRef);
  readonly modes = inject<{ modes: OrderMode[] }>(MAT_DIALOG_DATA).modes;
}
