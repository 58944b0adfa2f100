/*
 * Wraps the plain list for one group and sorts its taps before they reach the host. Ordinary items
 * pass straight through, while an item with a message goes out again if chosen, or else opens a
 * dialog for the text. The order itself is only read here; changes are left to the host that
 * listens to the outputs.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ITEM_DIALOGS } from '../../../../engine/cart/dialog-routes';
import type { OrderItemBuilder } from '../../../../model/builders/order-item-builder';
import { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { cloneDeep } from '../../../../util/clone-deep';
import { injectOpenAbove } from '../../base/open-above';
import { MgItemListComponent } from './mg-item-list.component';

/** A group of the one-page set. An item that carries a message is chosen by writing that message. */
@Component({
  selector: 'app-item-group-select-card',
  imports: [MgItemListComponent],
  template: `
    <app-mg-item-list
      [group]="group"
      [oibuilder]="oibuilder"
      [collapsibleMode]="collapsibleMode"
      (mgitemClick)="choose($event)"
      (minusClicked)="minusClicked.emit($event)"
      (clickedNoNeed)="clickedNoNeed.emit()"
      (showItemModifiers)="showViewOnlyModifierPopup.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemGroupSelectCardComponent {
  private readonly openAbove = injectOpenAbove();

  @Input({ required: true }) group!: ItemGroup;
  @Input({ required: true }) oibuilder!: OrderItemBuilder;
  @Input() collapsibleMode = false;

  @Output() readonly mgitemClick = new EventEmitter<Item>();
  @Output() readonly minusClicked = new EventEmitter<Item>();
  @Output() readonly clickedNoNeed = new EventEmitter<void>();
  @Output() readonly showViewOnlyModifierPopup = new EventEmitter<Item>();

  protected choose(item: Item): void {
    if (!Item.isSetMessageLimit(item)) this.mgitemClick.emit(item);
    else if (this.isChosen(item)) this.minusClicked.emit(item);
    else this.askForMessage(item);
  }

  /** Only this group counts: the same item may be chosen in another group of the set, too. */
  private isChosen(item: Item): boolean {
    return !!this.oibuilder.getGroupById(this.group.id)?.items.some(({ id }) => id === item.id);
  }

  private askForMessage(item: Item): void {
    // The dialog gets a clone, so text that is written and then abandoned leaves the menu item as
    // it was. Both events carry the written item, and the removal goes first: the other way round,
    // the host would be asked to take out what it had just added.
    this.openAbove<Item>(ITEM_DIALOGS.remark, { data: cloneDeep(item) }, (written) => {
      this.minusClicked.emit(written);
      this.mgitemClick.emit(written);
    });
  }
}
