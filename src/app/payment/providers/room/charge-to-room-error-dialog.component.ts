/*
 * Shows why a room charge failed and offers the ways on from there. The opener supplies finished
 * text and a flag that decides the buttons: when set, going back to the cart is the sole button
 * and drawn as the primary one, otherwise it turns secondary beside a retry. The dialog neither
 * navigates nor retries; it closes with the chosen action and leaves the rest to its opener.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';

export interface RoomErrorData {
  /**
   * Shown as it stands, so it must already be translated.
   */
  message: string;
  /** The charge cannot be posted, so that trying again is not offered. */
  noPostError: boolean;
}

/** Says why a room cannot be charged. */
@Component({
  selector: 'app-charge-to-room-error-dialog',
  imports: [SubBarComponent, ThrottleClickDirective, TranslatePipe],
  template: `
    <app-sub-bar
      customCloseLogic
      [title]="'pay.components.pms.pms-charge-to-room.error' | translate"
      [back]="false"
      (closed)="answer('close')"
    />
    <div class="small-dialog">
      <p>{{ data.message }}</p>
      <div class="actions">
        <button
          type="button"
          class="button"
          appThrottleClick
          [class]="data.noPostError ? 'primary' : 'secondary'"
          (throttleClick)="answer('backToCart')"
        >
          {{ 'pay.components.pms.pms-charge-to-room.back-to-cart' | translate }}
        </button>
        @if (!data.noPostError) {
          <button
            type="button"
            class="button primary"
            appThrottleClick
            (throttleClick)="answer('retry')"
          >
            {{ 'buttons.retry' | translate }}
          </button>
        }
      </div>
    </div>
  `,
  styleUrl: './room-dialog.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChargeToRoomErrorDialogComponent {
  private readonly dialogRef = inject(MatDialogRef);

  protected readonly data = inject<RoomErrorData>(MAT_DIALOG_DATA);

  /**
   * The opener has to handle the action names given here. The bar's close button answers "close",
   * which is distinct from going back to the cart.
   */
  protected answer(action: 'backToCart' | 'retry' | 'close'): void {
    this.dialogRef.close({ action });
  }
}
