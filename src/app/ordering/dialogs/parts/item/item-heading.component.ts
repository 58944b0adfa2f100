/*
 * Presents an item from its inputs and opens the nutrition facts itself, so a parent has no event
 * to handle. `showNutrition` passes the current item to the dialog service under the nutrition
 * route. The main context is there for the template.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { ITEM_DIALOGS } from '../../../../engine/cart/dialog-routes';
import type { Item } from '../../../../model/menu/item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemTagsComponent } from './item-tags.component';
import { MemberExclusiveTagComponent } from './member-exclusive-tag.component';

/** What a dialog says of its item: name, tags, the way to its nutrition facts, description, price. */
@Component({
  selector: 'app-item-heading',
  imports: [
    IconComponent,
    ItemTagsComponent,
    LocaleStringPipe,
    MemberExclusiveTagComponent,
    TranslatePipe,
  ],
  templateUrl: './item-heading.component.html',
  styleUrl: './item-heading.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemHeadingComponent {
  private readonly dialogService = inject(DialogService);
  protected readonly context = inject(MainContext);

  /**
   * Needed before the first drawing, and also what the nutrition dialog receives, so it should be
   * the full item and not just its name and tags.
   */
  @Input({ required: true }) item!: Item;
  @Input() memberExclusive = false;
  /** As a text; empty for none. */
  @Input() price = '';
  /**
   * A translation key that a parent can replace to reword the link.
   */
  @Input() nutritionKey = 'byod.dialogs.alacarte-dialog.show-nutrition';

  protected showNutrition(): void {
    this.dialogService.openAux(ITEM_DIALOGS.nutrition, this.item);
  }
}
