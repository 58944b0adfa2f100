/*
 * Asks the guest to confirm the room before anything is charged. The opener passes in the checked
 * details with the form's field definitions, and the template pairs the two by field name. Both
 * ways out go through one method, which closes the dialog with a small record naming the action.
 * Nothing is charged here: the opener acts on that record after the dialog has closed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import type { RoomDetails } from '../../../shared/hotel/room-check';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import type { CheckRoomField } from '../../../util/forms/form-definitions';

export interface RoomConfirmData {
  /**
   * Looked up by each field's name. A field without a value here gets no line, so an optional mail
   * address left blank does not show.
   */
  result: RoomDetails;
  /**
   * Gives the order of the lines and their titles.
   */
  fields: CheckRoomField[];
  /**
   * The language in which the field titles are read.
   */
  lang?: string | null;
}

/** Shows the guest which room is about to be charged. */
@Component({
  selector: 'app-charge-to-room-confirm-dialog',
  imports: [LocaleStringPipe, SubBarComponent, ThrottleClickDirective, TranslatePipe],
  template: `
    <app-sub-bar
      customCloseLogic
      [title]="'pay.components.pms.pms-charge-to-room.room-details' | translate"
      [back]="false"
      (closed)="answer('close')"
    />
    <div class="small-dialog">
      <dl>
        @for (field of data.fields; track field) {
          @if (data.result[field.name]; as value) {
            <div>
              <dt class="hint">{{ field | i18n: data.lang : 'title' }}</dt>
              <dd>{{ value }}</dd>
            </div>
          }
        }
      </dl>
      <p class="notice-box">{{ 'pay.components.pms.pms-charge-to-room.tnc-text' | translate }}</p>
      <div class="actions">
        <button
          type="button"
          class="button primary once-seen"
          appThrottleClick
          (throttleClick)="answer('ok')"
        >
          {{ 'buttons.confirm' | translate }}
        </button>
      </div>
    </div>
  `,
  styleUrl: './room-dialog.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChargeToRoomConfirmDialogComponent {
  private readonly dialogRef = inject(MatDialogRef);

  protected readonly data = inject<RoomConfirmData>(MAT_DIALOG_DATA);

  /**
   * Only "ok" means consent; the opener treats any other result as a refusal.
   */
  protected answer(action: 'ok' | 'close'): void {
    this.dialogRef.close({ action });
  }
}
