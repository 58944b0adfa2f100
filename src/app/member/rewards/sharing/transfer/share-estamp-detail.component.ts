import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GiftConfirmationComponent } from './gift/gift-confirmation.component';
import { ESTAMPS } from './gift/gift-kinds';

/** The confirmation of a gift of e-stamps, as a page. */
@Component({
  selector: 'app-share-estamp-detail',
  imports: [GiftConfirmationComponent],
  template: '<app-gift-confirmation [kind]="kind" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShareEstampDetailComponent {
  protected readonly kind = ESTAMPS;
}
