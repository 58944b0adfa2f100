import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import type { Item } from '../../../model/menu/item';
import { ItemModifiersComponent } from './item-modifiers.component';
import { ModifierDialogBase, type TapArguments } from './modifier-dialog-base';

/** One modifier group of a set's main item, as a step. It works on the set's own builders. */
@Component({
  selector: 'app-main-item-modifiers',
  imports: [ItemModifiersComponent],
  template: `
    @for (item of modifiableItems; track item) {
      <app-item-modifiers
        [item]="item"
        [mdBuilder]="modifierBuilder"
        [isEdit]="isEdit"
        [index]="index"
        (itemClicked)="itemClicked($event)"
        (minusClicked)="minusClicked($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MainItemModifiersComponent extends ModifierDialogBase {
  @Input() isEdit = false;
  @Input({ required: true }) orderItemBuilder!: OrderItemBuilder;
  /** Not read: the builders know their store. */
  @Input() override store = this.context.store;
  /** The position of the group among those of the main item. */
  @Input() index = -1;
  /** After every change. */
  @Output() readonly updateMdBuilder = new EventEmitter<ModifierBuilder>();

  private mainItem?: Item;
  private hostBuilder!: ModifierBuilder;

  /** The set may hand over a new builder at any time; taps go to the latest. */
  // eslint-disable-next-line @angular-eslint/no-input-rename -- the base has `mdBuilder` already
  @Input({ alias: 'mdBuilder', required: true })
  set modifierBuilder(builder: ModifierBuilder) {
    this.hostBuilder = this.mdBuilder = builder;
  }

  get modifierBuilder(): ModifierBuilder {
    return this.hostBuilder;
  }

  /** The main item. It is looked up at once, so bind it after the two builders. */
  @Input({ required: true })
  set originItem(item: Item) {
    this.mainItem = item;
    this.initData();
  }

  initData(): void {
    const entries = this.modifierBuilder.findItems(this.orderItemBuilder.build());
    const entry = entries.find(({ id }) => id === this.mainItem?.id);
    this.modifiableItems = entry ? [this.withOfferedModifiers(entry)] : [];
    this.refreshMods();
  }

  override itemClicked(...tap: TapArguments): void {
    super.itemClicked(...tap);
    this.updateMdBuilder.emit(this.modifierBuilder);
  }

  override minusClicked(...tap: TapArguments): void {
    super.minusClicked(...tap);
    this.updateMdBuilder.emit(this.modifierBuilder);
  }
}
