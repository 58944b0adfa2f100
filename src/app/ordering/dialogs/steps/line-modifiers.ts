import { inject, Injectable } from '@angular/core';
import { choicesOf } from '../../../engine/cart/group-choices';
import { shallowCopy } from '../../../engine/menu/copy-records';
import { InventoryManager } from '../../../engine/menu/inventory-manager';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { ItemDialogState } from '../kit/item-dialog-state';
import { ModifierService } from '../modifiers/rules/modifier.service';

/**
 * The modifiers in the line that the steps put together. A builder writes those of every entry, so
 * an old one would undo what was set after it: there is a new one for each change from elsewhere.
 */
@Injectable()
export class LineModifiers {
  private readonly state = inject(ItemDialogState);
  private readonly modifierService = inject(ModifierService);
  private readonly inventoryManager = inject(InventoryManager);

  /** Absent until there is a line. */
  modifierBuilder?: ModifierBuilder;

  renew(): ModifierBuilder {
    const { orderItemBuilder: line } = this.state;
    return (this.modifierBuilder = new ModifierBuilder(line.store, line.build() ?? undefined));
  }

  /** Writes a builder's choices into the line. One from a dialog above knows its own group only. */
  updateMdBuilder(builder = this.modifierBuilder): void {
    builder?.build();
    if (builder !== this.modifierBuilder) this.renew();
    this.state.orderItemBuilder.build();
    this.state.orderItemBuilder.orderItemBuilderChange();
  }

  /** Gives an entry of the line the first modifier of each of its groups. */
  addPlaceholders(entry: Item, mgroups: readonly ItemGroup[]): void {
    for (const mgroup of mgroups) {
      const [placeholder] = mgroup.items;
      if (this.inventoryManager.isSoldout(placeholder)) continue;
      const builder = this.renew();
      this.modifierService.itemClicked(builder, entry, mgroup, placeholder);
      this.updateMdBuilder(builder);
    }
  }

  /** Whether the main item has its modifiers of this group. */
  isMainItemCompleted(mgroup: ItemGroup): boolean {
    const { modifierBuilder: builder } = this;
    const entry = this.state.orderItemBuilder?.findItems(0).at(0);
    // The dialog's copy of the group has folded variations under their parents; they count too.
    const offered = Object.assign(shallowCopy(mgroup), { items: choicesOf(mgroup) });
    return !!builder && !!entry && this.modifierService.isMGroupCompleted(builder, entry, offered);
  }
}
