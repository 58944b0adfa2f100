import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';
import type { ItemQuantityRulesBase } from '../base/item-quantity-rules-base';

/** The quantity panel of an item dialog. */
@Component({
  selector: 'app-quantity-stepper',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './quantity-stepper.component.html',
  host: { class: 'stepper' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuantityStepperComponent {
  /** The dialog whose quantity this is. */
  @Input({ required: true }) dialog!: ItemQuantityRulesBase & { isUnlockItem: boolean };
}
