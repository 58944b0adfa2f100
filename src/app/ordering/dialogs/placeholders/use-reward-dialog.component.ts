/*
 * Lets the guest keep or drop the coupons that were already selected when the dialog opened. One
 * button returns the selection from the dialog's input, the other an empty list, and both go
 * through `answer`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '../../../core/ui/dialog.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogFrameComponent } from '../parts/dialog-frame.component';

/** The plain form of the coupon dialog: it lists none, and answers the selected ones or none. */
@Component({
  selector: 'app-use-reward-dialog',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'byod.dialogs.placeholder.reward-title' | translate">
      <div class="answers">
        <button type="button" class="button primary" (click)="answer(selectedOffers)">
          {{ 'byod.dialogs.placeholder.reward-keep' | translate }}
        </button>
        <button type="button" class="button secondary" (click)="answer([])">
          {{ 'byod.dialogs.placeholder.reward-drop' | translate }}
        </button>
      </div>
    </app-dialog-frame>
  `,
  styleUrl: './plain-dialog.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UseRewardDialogComponent {
  private readonly dialogService = inject(DialogService);

  /**
   * Read once, at creation, so a later change of the input does not reach the buttons. The value
   * is passed back as it came; if the input has no such key, keeping answers undefined, which
   * differs from the empty list of dropping.
   */
  protected readonly selectedOffers = inject(RoutingService).getAuxInput()['selectedOffers'];

  protected answer(selectedOffers: unknown): void {
    this.dialogService.submitAuxDialog({ selectedOffers });
  }
}
