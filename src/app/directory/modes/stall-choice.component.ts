/*
 * Lists those stores of the court that serve in the order's mode, and sends the guest on to the
 * store that is tapped. The mode is read once, on creation; it both filters the list and ends up
 * in the address of the order page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../core/context/order/order-context';
import { BasePage } from '../../core/ui/base-page';
import { LocaleStringPipe } from '../../core/ui/pipes/locale-string.pipe';
import type { Store } from '../../engine/models/store/store';
import { DialogFrameComponent } from '../../ordering';

/** A plain choice between the food court's stores that serve in the order's mode. */
@Component({
  selector: 'app-stall-choice',
  imports: [DialogFrameComponent, LocaleStringPipe, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'directory.stalls.title' | translate">
      <div class="modes">
        @for (stall of stalls; track stall.id) {
          <button type="button" class="button secondary" (click)="choose(stall)">
            {{ stall | i18n: context.userLang }}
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
export class StallChoiceComponent extends BasePage {
  private readonly mode = inject(OrderContext).mode ?? '';

  protected readonly stalls = this.court?.stores?.filter(({ modes }) => modes?.includes(this.mode));

  protected choose({ id }: Store): void {
    // Takes the place of the current history entry, so the way back does not end at this choice.
    this.routingService.navigate(`/order/store/${id}/mode/${this.mode}`, {
      queryParams: { courtId: this.court?.id },
      replaceUrl: true,
    });
  }
}
