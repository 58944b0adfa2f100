import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { BaseComponent } from '../../../../ui/base.component';
import { cloneDeep } from '../../../../util/clone-deep';
import type { OrderItemBuilder } from '../../../../model/builders/order-item-builder';
import { ITEM_DIALOGS } from '../../../../engine/cart/dialog-routes';
import { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { MgItemListComponent } from './mg-item-list.component';

/** A group of the one-page set. An item that carries a message is chosen by writing that message. */
@Component({
  selector: 'app-item-group-select-card',
  imports: [MgItemListComponent],
  template: `
    <app-mg-item-list
      [group]="group"
      [isNoNeed]="isNoNeed"
      [oibuilder]="oibuilder"
      [collapsibleMode]="collapsibleMode"
      [isUnlockItem]="isUnlockItem"
      (mgitemClick)="_mgitemClick($event)"
      (minusClicked)="_minusClicked($event)"
      (clickedNoNeed)="_clickedNoNeed()"
      (showViewOnlyModifierPopup)="_showViewOnlyModifierPopup($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemGroupSelectCardComponent extends BaseComponent {
  @Input({ required: true }) group!: ItemGroup;
  @Input() isNoNeed = false;
  @Input({ required: true }) oibuilder!: OrderItemBuilder;
  @Input() collapsibleMode = false;
  @Input() isUnlockItem = false;

  @Output() readonly mgitemClick = new EventEmitter<Item>();
  @Output() readonly minusClicked = new EventEmitter<Item>();
  @Output() readonly clickedNoNeed = new EventEmitter<void>();
  @Output() readonly showViewOnlyModifierPopup = new EventEmitter<Item>();

  _mgitemClick(item: Item): void {
    if (!Item.isSetMessageLimit(item)) this.mgitemClick.emit(item);
    else if (this.isChosen(item)) this.minusClicked.emit(item);
    else this.askForMessage(item);
  }

  _minusClicked(item: Item): void {
    this.minusClicked.emit(item);
  }

  _clickedNoNeed(): void {
    this.clickedNoNeed.emit();
  }

  _showViewOnlyModifierPopup(item: Item): void {
    this.showViewOnlyModifierPopup.emit(item);
  }

  /** Only this group counts: the same item may be chosen in another group of the set, too. */
  private isChosen(item: Item): boolean {
    return !!this.oibuilder.getGroupById(this.group.id)?.items.some(({ id }) => id === item.id);
  }

  private askForMessage(item: Item): void {
    const onAnswer = (written: Item) => {
      this.minusClicked.emit(written);
      this.mgitemClick.emit(written);
      this.routingService.navigateCloseModal();
    };
    this.dialogService.openAux(
      ITEM_DIALOGS.remark,
      { data: cloneDeep(item) },
      { autoClose: false },
      onAnswer,
    );
  }
}
