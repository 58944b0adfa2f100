/*
 * Gives its template the state and the quantity rules of the surrounding item dialog, and holds no
 * quantity of its own. Both objects are injected, so the stepper works on the same instances as
 * others under the same providers.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemDialogState } from '../../kit/item-dialog-state';
import { ItemQuantityRules } from '../../kit/item-quantity-rules';

/** The quantity panel of an item dialog. */
@Component({
  selector: 'app-quantity-stepper',
  imports: [IconComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './quantity-stepper.component.html',
  host: { class: 'stepper' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuantityStepperComponent {
  protected readonly context = inject(MainContext);
  /**
   * Must be provided by an injector above this component, as must the rules; otherwise creating
   * the stepper throws.
   */
  protected readonly state = inject(ItemDialogState);
  protected readonly rules = inject(ItemQuantityRules);
}
