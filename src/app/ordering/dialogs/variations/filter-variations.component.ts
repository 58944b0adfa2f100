import { KeyValuePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { BaseMenuService } from '../../../engine/loading/base-menu.service';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { AddRowComponent } from '../parts/add-row.component';
import { DialogFrameComponent } from '../parts/dialog-frame.component';
import { PictureRowComponent } from '../parts/picture-row.component';
import {
  type ChosenTags,
  type FilterLevels,
  firstCarrying,
  isAnswered,
  levelsOf,
  narrowLevels,
  offeredTags,
  type TagBadges,
  tagBadgesOf,
  tagList,
  tagsOf,
} from './filters/filter-levels';
import { FilterTagComponent } from './filters/filter-tag.component';
import { VariationDialogBase } from './variation-dialog-base';

/** Finds the variation of an item by questions: hot or iced, small or large. */
@Component({
  selector: 'app-filter-variations',
  imports: [
    AddRowComponent,
    ArrowKeysDirective,
    DialogFrameComponent,
    FilterTagComponent,
    KeyValuePipe,
    LocaleStringPipe,
    PictureRowComponent,
    TranslatePipe,
  ],
  templateUrl: './filter-variations.component.html',
  styleUrl: './filter-variations.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FilterVariationsComponent extends VariationDialogBase {
  private readonly baseMenuService = inject(BaseMenuService);
  private readonly priceDisplay = inject(PriceDisplayPipe);

  tags: TagBadges = new Map();
  /** The levels that offer tags. A choice in one does not narrow the others. */
  validFilters: FilterLevels = {};
  selectedFilters: ChosenTags = {};
  /** Some question is still open. */
  selectedItemHasNull = true;
  /** The level that is answered from the start. The prices in the others follow from it. */
  autoSelectFilterName?: string;
  selectedItem?: Item;
  /** The variations that carry the tag chosen in that level. */
  filteredItemList: Item[] = [];
  /** The brand's picture for items that have none. */
  logoUrl?: string;

  protected get chosenTags(): string[] {
    return tagList(this.selectedFilters);
  }

  override initData(): void {
    super.initData();
    if (!this.mainItemGroup) return this.routingService.navigateCloseModal();
    this.tags = this.getTags();
    this.validFilters = this.getFilters(this.getItemGroupFilters(this.mainItemGroup));
    this.logoUrl = this.getItemUrl();

    const first = (this.autoSelectFilterName = Object.keys(this.validFilters).at(0));
    if (first) this.onSelectFilter(first, this.validFilters[first].filters[0]);
    else this.getItem();
  }

  onSelectFilter(level: string, tag: string): void {
    this.selectedFilters[level] = tag;
    this.getItem();
    this.getItemPrice();
  }

  confirmClicked(): void {
    if (!this.isSoldOut(this.selectedItem)) this.answer({ item: this.selectedItem });
  }

  getTags(): TagBadges {
    return tagBadgesOf(this.orderContext.menu);
  }

  getItemGroupFilters(group: ItemGroup): FilterLevels {
    return levelsOf(group);
  }

  getItemFilters(items: Item[]): string[] {
    return tagsOf(items);
  }

  getFilters(levels: FilterLevels): FilterLevels {
    const carried = this.getItemFilters(this.variationsItems);
    return narrowLevels(levels, (tags) => this.getValidFilters(tags, carried));
  }

  getValidFilters(tags: string[], available: string[]): string[] {
    return offeredTags(tags, available, this.tags);
  }

  /** Settles `selectedItem`, once every question is answered. */
  getItem(): Item | undefined {
    this.selectedItemHasNull = !isAnswered(this.validFilters, this.selectedFilters);
    if (!this.selectedItemHasNull)
      this.selectedItem = firstCarrying(this.variationsItems, this.chosenTags);
    return this.selectedItem;
  }

  /** Settles `filteredItemList`. */
  getItemPrice(): void {
    const tag = this.selectedFilters[this.autoSelectFilterName ?? ''];
    this.filteredItemList = this.variationsItems.filter(
      ({ filters }) => tag && filters?.includes(tag),
    );
  }

  /** The variation whose price the tag shows. */
  getFilterItem(tag: string): Item | undefined {
    return firstCarrying(this.filteredItemList, [tag]);
  }

  getItemUrl(): string | undefined {
    return this.baseMenuService.getDefaultImage(false, this.brand);
  }

  /** The price before any member tier's; empty for none. */
  protected priceOf(item?: Item): string {
    const price = item?.originalPrice || item?.price;
    return price ? this.priceDisplay.transform(price, true, this.orderContext) : '';
  }
}
