import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import type { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import type { Item } from '../../../model/menu/item';
import { ItemModifiersComponent } from './item-modifiers.component';
import { ModifierDialogBase, type ModifierTap } from './modifier-dialog-base';

/** One modifier group of a set's main item, as a step. It works on the set's own builders. */
@Component({
  selector: 'app-main-item-modifiers',
  imports: [ItemModifiersComponent],
  template: `
    @for (item of modifiableItems; track item) {
      <app-item-modifiers
        [item]="item"
        [mdBuilder]="mdBuilder"
        [index]="index"
        (itemClicked)="itemClicked($event)"
        (minusClicked)="minusClicked($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MainItemModifiersComponent extends ModifierDialogBase implements OnInit {
  @Input({ required: true }) orderItemBuilder!: OrderItemBuilder;
  /** The set may hand over a new one at any time; taps go to the latest. */
  @Input({ required: true }) override mdBuilder!: ModifierBuilder;
  @Input({ required: true }) originItem!: Item;
  /** The position of the group among those of the main item. */
  @Input({ required: true }) index = -1;
  /** After every change. */
  @Output() readonly updateMdBuilder = new EventEmitter<ModifierBuilder>();

  override ngOnInit(): void {
    const entries = this.mdBuilder.findItems(this.orderItemBuilder.build());
    const entry = entries.find(({ id }) => id === this.originItem.id);
    this.modifiableItems = entry ? [this.withOfferedModifiers(entry)] : [];
  }

  override itemClicked(tap: ModifierTap): void {
    super.itemClicked(tap);
    this.updateMdBuilder.emit(this.mdBuilder);
  }

  override minusClicked(tap: ModifierTap): void {
    super.minusClicked(tap);
    this.updateMdBuilder.emit(this.mdBuilder);
  }
}
