import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { countsByWeight } from '../../../../engine/cart/group-choices';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { MgItemGridComponent } from '../../groups/lists/mg-item-grid.component';
import { MgItemListWithImgComponent } from '../../groups/lists/mg-item-list-with-img.component';
import { GroupRuleComponent } from '../../groups/parts/group-rule.component';
import { ItemDialogState } from '../../kit/item-dialog-state';
import { SetChoices } from '../../kit/set-choices';
import { MgItemListFilterVariationComponent } from '../../variations/list/mg-item-list-filter-variation.component';
import { StepChoices } from './step-choices';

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
  protected readonly context = inject(MainContext);
  protected readonly state = inject(ItemDialogState);
  protected readonly choices = inject(SetChoices);
  protected readonly stepChoices = inject(StepChoices);
  protected readonly asGrid = inject(SettingManager).get('comboStepShowsGrid3');

  @Input({ required: true }) group!: ItemGroup;

  protected get layout(): 'grid' | 'filters' | 'rows' {
    const { parentItems, filters, filters2, items } = this.group;
    if (this.asGrid) return 'grid';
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
    return countsByWeight(this.group) ? null : this.choices.isCompletedGroupMinMax(this.group);
  }

  /** The chosen pieces, or the chosen weight once there is any. */
  protected get chosen(): number | null {
    const { group } = this;
    const { orderItemBuilder: builder } = this.state;
    if (!countsByWeight(group)) return builder.getItemGroupItemsQuantity(group);
    return builder.getTotalWeightOfAllSelectedItemsInItemGroup(group) || null;
  }
}
