/*
 * Shows one item's nutrients and allergens under two tabs, opening on a tab that has content where
 * there is one.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Item } from '../../../model/menu/item';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

type View = 'nutrients' | 'allergy';

/** An item's nutrition table and its allergens. Its input is the item itself; it never answers. */
@Component({
  selector: 'app-nutrition-facts-dialog',
  imports: [DialogFrameComponent, ImgComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './nutrition-facts-dialog.component.html',
  styleUrl: './nutrition-facts-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NutritionFactsDialogComponent extends BasePage {
  /**
   * Copies the input's fields onto a real Item, so that the class's methods are there even if a
   * plain object was passed. The copy is shallow: nested lists are shared with the input and must
   * not be changed here.
   */
  protected readonly item: Item = Object.assign(new Item(), this.navParams.input);
  /**
   * Allergens come first only when they are all there is; with both lists empty the view is
   * 'nutrients'.
   */
  protected view: View =
    this.item.nutrients?.length || !this.item.allergy?.length ? 'nutrients' : 'allergy';

  protected readonly tabs = [
    { view: 'nutrients', key: 'byod.dialogs.nutrition-facts-dialog.nutrients' },
    { view: 'allergy', key: 'byod.dialogs.nutrition-facts-dialog.allergy' },
  ] as const;
}
