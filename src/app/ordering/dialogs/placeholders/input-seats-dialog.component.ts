/*
 * Offers one button for each seat count from 1 to 12 and passes the tapped number on. The count
 * goes to the order context and the order manager first, and only then is it submitted as the
 * dialog's answer.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { DialogService } from '../../../core/ui/dialog.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { DialogFrameComponent } from '../parts/dialog-frame.component';

const MOST_SEATS = 12;

/** The plain form of the seats dialog: it notes the number in the order, and tells no back end. */
@Component({
  selector: 'app-input-seats-dialog',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'byod.dialogs.placeholder.seats-title' | translate">
      <div class="answers numbers">
        @for (seats of choices; track seats) {
          <button type="button" class="button quiet" (click)="choose(seats)">{{ seats }}</button>
        }
      </div>
    </app-dialog-frame>
  `,
  styleUrl: './plain-dialog.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InputSeatsDialogComponent {
  private readonly dialogService = inject(DialogService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);

  /**
   * The index starts at 0, so the added 1 makes the first choice 1 and the last one 12.
   */
  protected readonly choices = Array.from({ length: MOST_SEATS }, (_, index) => index + 1);

  protected choose(seats: number): void {
    this.orderContext.seats = seats;
    // Both holders of the count are set before the answer goes out, so whoever waits for it finds
    // them in agreement with `seats`.
    this.orderManager.setSeats(seats);
    this.dialogService.submitAuxDialog({ seats });
  }
}
