/*
 * Turns an order into a row of steps for its courier. Position, titles and picture are worked out
 * from the order whenever the template is checked, so there is no state to keep in step with it. A
 * negative position leaves the row out.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { StepRowComponent } from './step-row.component';
import { deliveryIndex, deliverySteps } from './steps';

/** How far the courier is. A delivery that was called off shows nothing. */
@Component({
  selector: 'app-delivery-status',
  imports: [StepRowComponent],
  template: `
    @if (index >= 0) {
      <app-step-row
        symbol="delivery_icon"
        [titles]="titles"
        [current]="index"
        [picture]="picture"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryStatusComponent {
  private readonly t = inject(TranslateService);

  @Input({ required: true }) order!: PlacedOrder;

  protected get index(): number {
    return deliveryIndex(this.order);
  }

  protected get titles(): string[] {
    return deliverySteps(this.order).map((step) =>
      this.t.instant(`byod.components.order-card.${step}`),
    );
  }

  protected get picture(): string | undefined {
    // The last position depends on the courier: 4 in the full list, 3 for the store's own. On that
    // step the check mark wins over the delivery symbol.
    const isLast = this.index === deliverySteps(this.order).length - 1;
    return isLast ? 'assets/images/check.svg' : undefined;
  }
}
