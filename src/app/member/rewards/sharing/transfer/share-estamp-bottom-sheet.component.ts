import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GiftConfirmationComponent } from './gift/gift-confirmation.component';
import { ESTAMPS } from './gift/gift-kinds';

/** The confirmation of a gift of e-stamps, as a sheet. */
@Component({
  selector: 'app-share-estamp-detail-bottom-sheet',
  imports: [GiftConfirmationComponent],
  template: '<app-gift-confirmation [kind]="kind" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShareEstampBottomSheetComponent {
  protected readonly kind = ESTAMPS;
}
