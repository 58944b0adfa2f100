import { KeyValuePipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { isPlaceholder } from '../../../../engine/cart/group-choices';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ItemGroupListBase } from '../../groups/item-group-list-base';
import { NoNeedComponent } from '../../groups/parts/no-need.component';
import { RequestButtonComponent } from '../../groups/parts/request-button.component';
import { PictureRowComponent } from '../../parts/picture-row.component';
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
} from '../filters/filter-levels';
import { FilterTagComponent } from '../filters/filter-tag.component';

/**
 * One unit of a set's group, chosen in two stages: a flavour, then the tags that tell its variations
 * apart. A step shows one such list for each unit that the group takes.
 */
@Component({
  selector: 'app-mg-item-list-filter-variation',
  imports: [
    ArrowKeysDirective,
    FilterTagComponent,
    IconComponent,
    KeyValuePipe,
    LocaleStringPipe,
    NoNeedComponent,
    PictureRowComponent,
    RequestButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './mg-item-list-filter-variation.component.html',
  styleUrl: './mg-item-list-filter-variation.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MgItemListFilterVariationComponent
  extends ItemGroupListBase
  implements OnInit, DoCheck
{
  private readonly priceDisplay = inject(PriceDisplayPipe);

  /** Which of the group's chosen units this list stands for, from 0. */
  @Input() unit = 0;

  showAllFlavors = true;
  showAllFilters = true;
  selectedItemFlavor?: Item;
  /** What this list has put into the group. */
  selectedItem?: Item;
  /** The candidates: the flavour's variations, then the flavour itself. */
  variationsItems: Item[] = [];
  /** Every tag that a candidate carries. */
  itemFilters: string[] = [];
  tags: TagBadges = new Map();
  itemGroupFilters: FilterLevels = {};
  /** The levels with the tags that a candidate carries. */
  validFilters: FilterLevels = {};
  selectedFilters: ChosenTags = {};
  /** Some question is still open. */
  selectedItemHasNull = true;

  protected get chosenTags(): string[] {
    return tagList(this.selectedFilters);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.tags = this.getTags();
    this.itemGroupFilters = this.getItemGroupFilters(this.group);
    this.restore();
  }

  /** The other lists of the step change the group too: they fill it, or decline it as a whole. */
  ngDoCheck(): void {
    this.initChoiceLimit();
    this.noNeed &&= !this.choiceLimit;
    if (!this.selectedItem || this.getQuanlity(this.group, this.selectedItem)) return;
    this.selectedItem = this.selectedItemFlavor = undefined;
    this.showAllFlavors = true;
  }

  selectFlavor(flavor: Item): void {
    if (!flavor.variations?.length && this.isTaken(flavor)) return;
    this.showAllFlavors = false;
    // The host does not let go of a group's only item.
    if (this.selectedItem && this.items.length === 1) return;
    this.resetChoice();
    this.selectedItemFlavor = flavor;
    this.loadFilter();
  }

  resetChoice(): void {
    if (this.selectedItem) this._minusClicked(this.selectedItem);
    this.selectedItem = undefined;
  }

  /** Opens the flavour's questions. A flavour that has none is itself the choice. */
  loadFilter(): void {
    const flavor = this.selectedItemFlavor;
    if (!flavor) return;
    this.readCandidates(flavor);
    if (!this.showAllFilters) this.choose(flavor);
  }

  onSelectFilter(level: string, tag: string): void {
    if (this.selectedFilters[level] === tag || this.isTagTaken(level, tag)) return;
    this.resetChoice();
    this.selectedFilters[level] = tag;
    const item = this.getItem();
    if (item) this.choose(item);
    this.showAllFilters = !this.selectedItem;
  }

  getTags(): TagBadges {
    return tagBadgesOf(this.orderContext.menu);
  }

  getItemFilters(items: Item[]): string[] {
    return tagsOf(items);
  }

  /** The first candidate with all chosen tags, once every question is answered. */
  getItem(): Item | undefined {
    this.selectedItemHasNull = !isAnswered(this.validFilters, this.selectedFilters);
    return this.itemFor(this.selectedFilters);
  }

  getItemGroupFilters(group: ItemGroup): FilterLevels {
    return levelsOf(group);
  }

  /** The levels with the tags on offer, none of them chosen. */
  getFilters(levels: FilterLevels): FilterLevels {
    this.selectedFilters = {};
    this.selectedItemHasNull = true;
    return narrowLevels(levels, (tags) => this.getValidFilters(tags, this.itemFilters));
  }

  getValidFilters(tags: string[], available: string[]): string[] {
    return offeredTags(tags, available, this.tags);
  }

  toggleFlavors(): void {
    this.showAllFlavors = !this.showAllFlavors;
  }

  toggleFilters(): void {
    this.showAllFilters = !this.showAllFilters;
  }

  /** Judges the item that a tap would choose; while other levels are open, the first with the tag. */
  isSoldout(tag: string, flavor: Item, level?: string): boolean {
    if (!flavor.variations?.length) return this.cartService.isSoldout(flavor);
    const item = (level && this.itemWith(level, tag)) || firstCarrying(this.variationsItems, [tag]);
    return !!item && this.cartService.isSoldout(item);
  }

  /** What the first candidate with the tag costs above the cheapest. */
  getVariationsPrice(tag: string, flavor: Item): number {
    const item = flavor.variations?.length && firstCarrying(this.variationsItems, [tag]);
    return item ? item.price - Math.min(...this.variationsItems.map(({ price }) => price)) : 0;
  }

  isAllSoldout(flavor: Item): boolean {
    return this.cartService.isVariationsAllSoldout(flavor);
  }

  isFilterSelected(tag: string): boolean {
    return this.chosenTags.includes(tag);
  }

  protected isDimmed(flavor: Item): boolean {
    if (this.getQuanlity(this.group, flavor)) {
      return !flavor.variations?.length && this.isTaken(flavor);
    }
    return this.isChoiceLimitReached() || this.getCurrentQuantitiesAmount() === this.group.max;
  }

  protected isTagTaken(level: string, tag: string): boolean {
    const item = this.itemWith(level, tag);
    return !!item && this.isTaken(item);
  }

  /** A surcharge as it is shown; empty where the store hides those of nothing. */
  protected extra(price: number): string {
    if (price <= 0 && this.hideZeroPrice) return '';
    return `${price < 0 ? '' : '+'}${this.priceDisplay.transform(price, true, this.orderContext)}`;
  }

  /** Shows this list's unit of what the group holds already. Nothing is reported: it is in there. */
  private restore(): void {
    const units = (this.oibuilder.getGroupById(this.group.id)?.items ?? [])
      .filter((entry) => !isPlaceholder(entry))
      .flatMap((entry) => Array<Item>(entry.quantity).fill(entry));
    const item = this.items.find(({ id }) => id === units.at(this.unit)?.id);
    if (!item) return;

    this.selectedItem = item;
    this.selectedItemFlavor = this.parentItems.find(({ id }) => id === item.parentId) ?? item;
    this.showAllFlavors = false;
    this.readCandidates(this.selectedItemFlavor);
    for (const [level, { filters }] of Object.entries(this.validFilters)) {
      this.selectedFilters[level] = filters.find((tag) => item.filters?.includes(tag));
    }
    this.selectedItemHasNull = false;
  }

  private readCandidates(flavor: Item): void {
    const variations = flavor.variations ?? [];
    this.variationsItems = [...variations, flavor];
    this.itemFilters = variations.length ? this.getItemFilters(this.variationsItems) : [];
    this.validFilters = this.getFilters(this.itemGroupFilters);
    this.showAllFilters = Object.keys(this.validFilters).length > 0;
  }

  /** The item is this list's only if the host took it: stock and weight may stand against it. */
  private choose(item: Item): void {
    if (this.isTaken(item)) return;
    const before = this.getQuanlity(this.group, item);
    this._mgitemClick(item);
    if (this.getQuanlity(this.group, item) > before) this.selectedItem = item;
  }

  /** Another list holds the item, and in a group without `repeat` a second report takes it out. */
  private isTaken(item: Item): boolean {
    const isOwn = item.id === this.selectedItem?.id;
    return !this.group.repeat && !isOwn && this.getQuanlity(this.group, item) > 0;
  }

  private itemWith(level: string, tag: string): Item | undefined {
    return this.itemFor({ ...this.selectedFilters, [level]: tag });
  }

  private itemFor(chosen: ChosenTags): Item | undefined {
    if (!isAnswered(this.validFilters, chosen)) return undefined;
    return firstCarrying(this.variationsItems, tagList(chosen));
  }
}
