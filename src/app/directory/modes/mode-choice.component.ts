/*
 * Shows a button for each valid mode of the store in the order context, and leads on to that
 * store's page in the chosen mode. Dining in can take another way: where the hotel service calls
 * for it, the guest's room must be known first. `choose` decides between the two ways, and
 * `dineInRoom` handles the second.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../core/context/order/order-context';
import { BasePage } from '../../core/ui/base-page';
import { HotelService } from '../../engine/hotel/hotel.service';
import { OrderContextManager } from '../../engine/loading/order-context-manager';
import { DialogFrameComponent } from '../../ordering';

/** A plain choice between the modes of the store on show. It lists no other stores. */
@Component({
  selector: 'app-mode-choice',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'directory.modes.title' | translate">
      <div class="modes">
        @for (mode of modes; track mode) {
          <button type="button" class="button secondary" (click)="choose(mode)">
            {{ 'directory.modes.' + mode | translate }}
          </button>
        } @empty {
          <p class="soft">{{ 'directory.modes.none' | translate }}</p>
        }
      </div>
    </app-dialog-frame>
  `,
  styleUrl: './mode-choice.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModeChoiceComponent extends BasePage {
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly hotelService = inject(HotelService);

  /**
   * Worked out once, when the component is created, so a later change of store doesn't alter the
   * buttons. It has to stand below `orderContext`, since fields are set in the order they are
   * written.
   */
  protected readonly modes = this.routingService.getValidModeForStore(
    this.orderContext.store?.modes,
  );

  protected choose(mode: string): void {
    // Comes before the branch, so the choice counts as confirmed on the way through the hotel room
    // too.
    this.orderContextManager.setAllConfirmed();
    if (mode === 'dinein' && this.hotelService.authRoomDining()) return this.dineInRoom();
    this.routingService.navigate(`/order/store/${this.orderContext.storeId}/mode/${mode}`, {
      queryParams: { confirmedMode: null, confirmedStore: null, action: null, close: null },
      replaceUrl: true,
    });
  }

  private dineInRoom(): void {
    // A record without an id counts as no proof. With one, its room goes along as `spot`.
    const proved = this.hotelService.getHotelRoomData();
    if (proved?.id) {
      this.routingService.navigate(`/order/store/${this.orderContext.storeId}/mode/dinein`, {
        queryParams: { spot: proved.room, back: true },
      });
    } else {
      // Opens the room check in place of the order page; the guest isn't sent on to dining in from
      // here.
      this.routingService.navigateModal('directory/hotel-room-dining-auth', { noReplaceUrl: true });
    }
  }
}
