/*
 * Has the modifiers picked for those entries of a set's group that came from one chosen item. When
 * the base class initialises, initData starts the builder, keeps the entries with this item's id
 * and fills in forced choices. Confirming either opens the tab of the first gap or builds and
 * hands the builder to the opener.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CartBase } from '../../../../engine/cart/cart-base';
import type { Item } from '../../../../model/menu/item';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { ItemModifiersComponent } from '../item-modifiers.component';
import { ItemTabsComponent } from '../parts/item-tabs.component';
import { ModifiersFooterComponent } from './modifiers-footer.component';
import { TabbedModifiersBase } from './tabbed-modifiers-base';

/** The modifiers of one choice of a set, with a tab for each time it was chosen. */
@Component({
  selector: 'app-item-modifiers-dialog',
  imports: [
    DialogFrameComponent,
    ItemModifiersComponent,
    ItemTabsComponent,
    LocaleStringPipe,
    ModifiersFooterComponent,
  ],
  templateUrl: './item-modifiers-dialog.component.html',
  styleUrl: '../parts/modifier-dialog.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemModifiersDialogComponent extends TabbedModifiersBase {
  private readonly baseCartService = inject(CartBase);

  readonly item = this.input.item;
  /** The open tab. */
  selected = 0;

  initData(): void {
    // A burger chosen twice gives two tabs, and a wrap in the same group gives none. Without a
    // store or an order line, startBuilder answers an empty list and leaves mdBuilder unset.
    this.modifiableItems = this.startBuilder()
      .filter(({ id }) => id === this.item?.id)
      .map((entry) => this.withOfferedModifiers(entry));
    for (const item of this.modifiableItems) this.takeOnlyChoices(item);
  }

  confirmClicked(): void {
    if (!this.isCompleted()) return this.scrollTo();
    this.mdBuilder?.build();
    // The opener gets the builder itself, not the result of build().
    this.dialogService.submitAuxDialog({ mdBuilder: this.mdBuilder });
  }

  scrollTo(): void {
    const missing = this.firstIncomplete();
    if (!missing) return;
    // Must come before reveal, which redraws at once and then looks for the panel of this tab.
    this.selected = missing.itemIndex;
    this.reveal(missing.itemIndex, missing.groupIndex);
  }

  /** Chooses where there is nothing to choose from. An included modifier gets no paid second unit. */
  private takeOnlyChoices(item: Item): void {
    for (const group of item.mgroups ?? []) {
      const { items, min, max } = group;
      const [mItem] = items;
      // A lone modifier with min 1 and max 1 goes on; with min 0 it stays the guest's decision. An
      // empty group drops out here too, so mItem is defined below.
      if (items.length !== 1 || min !== 1 || max !== 1) continue;
      if (!this.baseCartService.isSoldout(mItem)) this.itemClicked({ item, group, mItem }, true);
    }
  }
}
