import { ChangeDetectionStrategy, Component } from '@angular/core';

/** What was picked from unlocked categories. */
@Component({
  selector: 'app-benefits-unlock-category-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BenefitsUnlockCategoryCardComponent {}
