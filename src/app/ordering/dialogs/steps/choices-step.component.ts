import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { countsByWeight } from '../../../engine/cart/group-choices';
import type { ItemGroup } from '../../../model/menu/item-group';
import { MgItemGridComponent } from '../groups/lists/mg-item-grid.component';
import { MgItemListWithImgComponent } from '../groups/lists/mg-item-list-with-img.component';
import { GroupRuleComponent } from '../groups/parts/group-rule.component';
import { MgItemListFilterVariationComponent } from '../variations/list/mg-item-list-filter-variation.component';
import type { MultiStepsPageItemDialogComponent } from './multi-steps-page-item-dialog.component';

/** The step of one group of the set: its rule, and its choices in the list that fits them. */
@Component({
  selector: 'app-choices-step',
  imports: [
    GroupRuleComponent,
    LocaleStringPipe,
    MgItemGridComponent,
    MgItemListFilterVariationComponent,
    MgItemListWithImgComponent,
    TranslatePipe,
  ],
  templateUrl: './choices-step.component.html',
  styleUrl: './choices-step.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChoicesStepComponent {
  @Input({ required: true }) dialog!: MultiStepsPageItemDialogComponent;
  @Input({ required: true }) group!: ItemGroup;
  /** The group's place in the dialog's `displayGroups`. */
  @Input() position = 0;

  protected get layout(): 'grid' | 'filters' | 'rows' {
    const { parentItems, filters, filters2, items } = this.group;
    if (this.dialog.comboStepShowsGrid3) return 'grid';
    if (parentItems?.length && (filters?.length || filters2?.length)) return 'filters';
    return items.length ? 'rows' : 'grid';
  }

  /** A list with filters stands for one unit, so there is one for each. */
  protected get units(): number[] {
    return Array.from({ length: this.group.max || 1 }, (_, unit) => unit);
  }

  /** A group that asks questions of its own needs no name above them. */
  protected get showsName(): boolean {
    const { parentItems, filter, filter2 } = this.group;
    return !(parentItems?.length && (filter || filter2));
  }

  protected get isDone(): boolean | null {
    return countsByWeight(this.group) ? null : this.dialog.isCompletedGroupMinMax(this.group);
  }

  /** The chosen pieces, or the chosen weight once there is any. */
  protected get chosen(): number | null {
    const { dialog, group } = this;
    if (!countsByWeight(group)) return dialog.getGItemCount(group);
    return dialog.orderItemBuilder.getTotalWeightOfAllSelectedItemsInItemGroup(group) || null;
  }
}
