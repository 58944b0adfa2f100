/*
 * Sets up the shared choice screen for points: `kind` brings the account, amounts and texts, and
 * `sheet` the confirmation, so both have to stand for the same kind of gift.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GiftChoiceComponent } from './gift/gift-choice.component';
import { POINTS } from './gift/gift-kinds';
import { PointShareBottomSheetComponent } from './point-share-bottom-sheet.component';

/** Where a member gives points to a friend. */
@Component({
  selector: 'app-share-point',
  imports: [GiftChoiceComponent],
  template: '<app-gift-choice [kind]="kind" [sheet]="sheet" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PointShareComponent {
  protected readonly kind = POINTS;
  protected readonly sheet = PointShareBottomSheetComponent;
}
