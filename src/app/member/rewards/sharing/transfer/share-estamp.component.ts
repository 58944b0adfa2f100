/*
 * Sets up the shared choice screen for e-stamps by handing it a kind and a sheet that belong
 * together.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GiftChoiceComponent } from './gift/gift-choice.component';
import { ESTAMPS } from './gift/gift-kinds';
import { ShareEstampBottomSheetComponent } from './share-estamp-bottom-sheet.component';

/** Where a member gives e-stamps to a friend. */
@Component({
  selector: 'app-share-estamp',
  imports: [GiftChoiceComponent],
  template: '<app-gift-choice [kind]="kind" [sheet]="sheet" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShareEstampComponent {
  protected readonly kind = ESTAMPS;
  /**
   * Wraps the same GiftConfirmationComponent with ESTAMPS as the page does that is used outside
   * the app.
   */
  protected readonly sheet = ShareEstampBottomSheetComponent;
}
