import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GiftConfirmationComponent } from './gift/gift-confirmation.component';
import { POINTS } from './gift/gift-kinds';

/** The confirmation of a gift of points, as a page. */
@Component({
  selector: 'app-share-point-detail',
  imports: [GiftConfirmationComponent],
  template: '<app-gift-confirmation [kind]="kind" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PointShareDetailComponent {
  protected readonly kind = POINTS;
}
