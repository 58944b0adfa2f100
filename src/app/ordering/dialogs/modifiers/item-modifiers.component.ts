import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { BasePage } from '../../../ui/base-page';
import type { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { Id } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { ModifierService } from '../../menu/rules/modifier.service';
import { modifierMode, narrowModifiers } from '../groups/offered-choices';
import { MitemSelectListComponent } from './lists/mitem-select-list.component';
import type { ModifierTap } from './modifier-dialog-base';
import { ModifierSectionComponent } from './parts/modifier-section.component';

/** The modifier groups of one item, or one of them. The host applies the taps to its builder. */
@Component({
  selector: 'app-item-modifiers',
  imports: [MitemSelectListComponent, ModifierSectionComponent],
  templateUrl: './item-modifiers.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemModifiersComponent extends BasePage implements OnInit {
  readonly modifierService = inject(ModifierService);
  readonly orderContext = inject(OrderContext);

  @Input() isEdit = false;
  /** Its groups are cut down to the ordering mode in place, so it must be the dialog's own copy. */
  @Input({ required: true }) item!: Item;
  @Input({ required: true }) mdBuilder!: ModifierBuilder;
  /** Not read: the builder knows its store. */
  @Input() override store = this.context.store;
  /** The position of the one group to show; -1 shows all. */
  // eslint-disable-next-line @angular-eslint/no-input-rename -- hosts know it as `index`
  @Input('index') indexOfMG = -1;
  /** With all groups: each has its name, and folds to what is chosen once it is full. */
  @Input({ transform: booleanAttribute }) showExpandAndCollapse = false;

  @Output() readonly itemClicked = new EventEmitter<ModifierTap>();
  @Output() readonly minusClicked = new EventEmitter<ModifierTap>();

  /** Which groups are expanded, by id. */
  readonly showAllFiltersMap: Record<Id, boolean> = {};

  override ngOnInit(): void {
    this.initData();
  }

  initData(): void {
    narrowModifiers(this.item, modifierMode(this.orderContext.mode, this.navParams.get('m')));
    if (!this.showExpandAndCollapse) return;
    for (const { id } of this.item.mgroups ?? []) this.showAllFiltersMap[id] = true;
  }

  _minusClicked(item: Item, group: ItemGroup, mItem: Item): void {
    this.minusClicked.emit({ item, group, mItem });
  }

  _itemClicked(item: Item, group: ItemGroup, mItem: Item): void {
    this.itemClicked.emit({ item, group, mItem });
    // The host has applied the tap by now.
    this.showAllFiltersMap[group.id] = this.mdBuilder.canAdd(item, group, mItem);
  }

  isGroupCompleted(item: Item, group: ItemGroup): boolean {
    return this.modifierService.isMGroupCompleted(this.mdBuilder, item, group);
  }

  /** Folds or expands a group. */
  toggleFilters({ id }: ItemGroup): void {
    this.showAllFiltersMap[id] = !this.showAllFiltersMap[id];
  }
}
