/*
 * Turns the pickup points of the current store into choices and submits the one that is picked.
 * Each choice carries its point as `value` beside the text to show, so the answer is the whole
 * point and needs no lookup by id. The frame has no `closed` listener here, so its close button
 * closes all open dialogs and nothing is submitted.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import type { PickupPoint } from '../../../../model/store/location';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { localized } from '../../../../util/localized';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { PickupChoicesComponent } from './pickup-choices.component';

/** Asks where the guest will collect the order, and answers `{ action: 'ok', result: point }`. */
@Component({
  selector: 'app-pickup-point-dialog',
  imports: [DialogFrameComponent, PickupChoicesComponent, TranslatePipe],
  hostDirectives: [UsesPatterns],
  template: `
    @let heading = 'byod.dialogs.pickup-point-dialog.choose-pickup-point' | translate;
    <app-dialog-frame [label]="heading">
      <app-pickup-choices
        [heading]="heading"
        [choices]="points"
        (picked)="pickupPointClicked($event)"
      />
    </app-dialog-frame>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PickupPointDialogComponent extends BasePage {
  private readonly orderContext = inject(OrderContext);

  /**
   * Worked out once, on opening, in the language the guest has then. A missing store, location or
   * list gives no choices.
   */
  protected readonly points = (this.orderContext.store?.location?.pickupPoints ?? []).map(
    (value) => ({ icon: 'pickup_point', text: localized(value, this.context.userLang), value }),
  );

  protected pickupPointClicked(result: PickupPoint): void {
    this.dialogService.submitAuxDialog({ action: 'ok', result });
  }
}
