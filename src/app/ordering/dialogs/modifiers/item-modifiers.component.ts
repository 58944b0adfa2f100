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
import type { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { Id } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { MitemSelectListComponent } from './lists/mitem-select-list.component';
import type { ModifierTap } from './modifier-dialog-base';
import { ModifierSectionComponent } from './parts/modifier-section.component';
import { ModifierService } from './rules/modifier.service';

/** The modifier groups of one item, or one of them. The host applies the taps to its builder. */
@Component({
  selector: 'app-item-modifiers',
  imports: [MitemSelectListComponent, ModifierSectionComponent],
  templateUrl: './item-modifiers.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemModifiersComponent implements OnInit {
  protected readonly modifierService = inject(ModifierService);

  @Input({ required: true }) item!: Item;
  @Input({ required: true }) mdBuilder!: ModifierBuilder;
  /** The position of the one group to show; -1 shows all. */
  @Input() index = -1;
  /** With all groups: each has its name, and folds to what is chosen once it is full. */
  @Input({ transform: booleanAttribute }) showExpandAndCollapse = false;

  @Output() readonly itemClicked = new EventEmitter<ModifierTap>();
  @Output() readonly minusClicked = new EventEmitter<ModifierTap>();

  /** Which groups are expanded, by id. */
  protected readonly expanded: Record<Id, boolean> = {};

  ngOnInit(): void {
    for (const { id } of this.item.mgroups ?? []) this.expanded[id] = true;
  }

  protected choose(group: ItemGroup, mItem: Item): void {
    const { item } = this;
    this.itemClicked.emit({ item, group, mItem });
    // The host has applied the tap by now.
    this.expanded[group.id] = this.mdBuilder.canAdd(item, group);
  }
}
