import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../../model/menu/item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { translationOf } from '../../../../ui/pipes/translation-of';
import { ItemGroupListBase } from '../item-group-list-base';
import { ChoiceLabelComponent } from '../parts/choice-label.component';
import { NoNeedComponent } from '../parts/no-need.component';

/** A group of a set as plain rows, with titled sub-groups. */
@Component({
  selector: 'app-mg-item-list',
  imports: [
    ChoiceLabelComponent,
    IconComponent,
    LocaleStringPipe,
    NgTemplateOutlet,
    NoNeedComponent,
    TranslatePipe,
  ],
  templateUrl: './mg-item-list.component.html',
  styleUrl: './mg-item-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MgItemListComponent extends ItemGroupListBase implements OnInit {
  /** Sub-groups can be folded. */
  @Input() collapsibleMode = false;

  /** The items that name a sub-group, by its name; in the order first met. */
  protected readonly subGroups = new Map<string, Item[]>();
  /** Whether a sub-group is unfolded, by its name. */
  protected expandState: Record<string, boolean> = {};

  override ngOnInit(): void {
    super.ngOnInit();
    for (const item of this.items) {
      if (!item.group) continue;
      this.subGroups.set(item.group, [...(this.subGroups.get(item.group) ?? []), item]);
    }
    this.items = this.items.filter((item) => !item.group);
    const isOpen = !this.settingManager.get('itemSubGroupCollapse', true);
    for (const name of this.subGroups.keys()) this.expandState[name] = isOpen;
  }

  override _mgitemClick(item: Item): void {
    const isAtMax = this.group.repeat && this.getQuantity(item) >= (item.max || Infinity);
    if (!this.orderContext.viewMode && !isAtMax) super._mgitemClick(item);
  }

  /** Menus name their own sub-groups; one that the brand has not translated shows as it is. */
  protected titleOf(name: string): string {
    return translationOf(this.t, `tags.${name}`) ?? name;
  }

  protected markOf(quantity: number): string {
    if (this.group.repeat) return quantity ? 'add_circle' : 'add_circle_outline';
    return quantity ? 'check_circle' : 'radio_button_unchecked';
  }
}
