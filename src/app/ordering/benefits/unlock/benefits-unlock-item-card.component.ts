import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Observable } from 'rxjs';

/** The items that discounts have unlocked. */
@Component({
  selector: 'app-benefits-unlock-item-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BenefitsUnlockItemCardComponent {
  @Input() calculateSubject?: Observable<unknown>;
}
