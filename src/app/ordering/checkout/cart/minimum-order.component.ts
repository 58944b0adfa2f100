/*
 * Draws a labelled progress bar from the two amounts it is given. Below the minimum it also spells
 * out both amounts; from the minimum on, equality included, it shows a check mark and the host
 * gets the class "reached".
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';

/** How far the order has come towards the store's minimum. */
@Component({
  selector: 'app-minimum-order',
  imports: [IconComponent, PriceDisplayPipe, TranslatePipe],
  template: `
    @let price = minimum | priceDisplay: true : context;
    @let label = 'byod.components.cart.min-order' | translate: { price };
    <p>
      <app-icon source="mat" size="16" [name]="total < minimum ? 'info' : 'check_circle'" />
      <span class="grow">{{ label }}</span>
      @if (total < minimum) {
        <b class="money">{{ total | priceDisplay: true : context }} / {{ price }}</b>
      }
    </p>
    <div class="track" role="progressbar" [attr.aria-label]="label" [attr.aria-valuenow]="percent">
      <i [style.width.%]="percent"></i>
    </div>
  `,
  styleUrl: './minimum-order.component.scss',
  host: { '[class.reached]': 'total >= minimum' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MinimumOrderComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) total = 0;
  @Input({ required: true }) minimum = 0;

  protected get percent(): number {
    // Rounded down, so that the bar is not full too early: 59.90 of 60 gives 99, and 45 of 60
    // gives 75. Anything above the minimum stays at 100. The minimum must be above 0, as 0 / 0
    // gives NaN.
    return Math.min(100, Math.floor((100 * this.total) / this.minimum));
  }
}
