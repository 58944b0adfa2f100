import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isPlaceholder } from '../../../../engine/cart/group-choices';
import type { Item } from '../../../../model/menu/item';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemGroupListBase } from '../../groups/item-group-list-base';
import { NoNeedComponent } from '../../groups/parts/no-need.component';
import { RequestButtonComponent } from '../../groups/parts/request-button.component';
import { PictureRowComponent } from '../../parts/item/picture-row.component';
import { FilterTagComponent } from '../filters/filter-tag.component';
import { tagBadgesOf, VariationFilter } from '../filters/variation-filter';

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

  protected readonly badges = tagBadgesOf(this.orderContext.menu);
  protected showAllFlavors = true;
  protected showAllFilters = true;
  protected selectedItemFlavor?: Item;
  /** Tells the flavour's variations apart, and the flavour itself is one of them. */
  protected filter?: VariationFilter;
  /** What this list has put into the group. */
  protected selectedItem?: Item;

  override ngOnInit(): void {
    super.ngOnInit();
    this.restore();
  }

  /** The other lists of the step change the group too, and may decline it as a whole. */
  ngDoCheck(): void {
    if (!this.selectedItem || this.getQuantity(this.selectedItem)) return;
    this.selectedItem = this.selectedItemFlavor = undefined;
    this.showAllFlavors = true;
  }

  /** Opens the flavour's questions. A flavour that has none is itself the choice. */
  selectFlavor(flavor: Item): void {
    if (!flavor.variations?.length && this.isTaken(flavor)) return;
    this.showAllFlavors = false;
    // The host does not let go of a group's only item.
    if (this.selectedItem && this.items.length === 1) return;
    this.resetChoice();
    this.askAbout(flavor);
    if (!this.showAllFilters) this.choose(flavor);
  }

  onSelectFilter(level: string, tag: string): void {
    const { filter } = this;
    if (!filter || filter.chosen[level] === tag || this.isTagTaken(level, tag)) return;
    this.resetChoice();
    filter.chosen[level] = tag;
    if (filter.item) this.choose(filter.item);
    this.showAllFilters = !this.selectedItem;
  }

  /** Judges the item that a tap would choose; while other levels are open, the first with the tag. */
  protected isSoldout(level: string, tag: string): boolean {
    const item = this.filter?.itemWith(level, tag) ?? this.filter?.firstCarrying(tag);
    return !!item && this.cartService.isSoldout(item);
  }

  /** What the first variation with the tag costs above the cheapest. */
  protected getVariationsPrice(tag: string, flavor: Item): number {
    const prices = [flavor, ...(flavor.variations ?? [])].map(({ price }) => price);
    return (this.filter?.firstCarrying(tag)?.price ?? 0) - Math.min(...prices);
  }

  protected isDimmed(flavor: Item): boolean {
    if (this.getQuantity(flavor)) return !flavor.variations?.length && this.isTaken(flavor);
    return this.isChoiceLimitReached() || this.getCurrentQuantitiesAmount() === this.group.max;
  }

  protected isTagTaken(level: string, tag: string): boolean {
    const item = this.filter?.itemWith(level, tag);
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
    this.showAllFlavors = false;
    const filter = this.askAbout(
      this.group.parentItems?.find(({ id }) => id === item.parentId) ?? item,
    );
    for (const [level, { filters }] of Object.entries(filter.levels)) {
      filter.chosen[level] = filters.find((tag) => item.filters?.includes(tag));
    }
  }

  private askAbout(flavor: Item): VariationFilter {
    const { variations } = flavor;
    const candidates = variations?.length ? [...variations, flavor] : [];
    this.selectedItemFlavor = flavor;
    this.filter = new VariationFilter(this.group, candidates, this.badges);
    this.showAllFilters = Object.keys(this.filter.levels).length > 0;
    return this.filter;
  }

  private resetChoice(): void {
    if (this.selectedItem) this.minusClicked.emit(this.selectedItem);
    this.selectedItem = undefined;
  }

  /** The item is this list's only if the host took it: stock and weight may stand against it. */
  private choose(item: Item): void {
    if (this.isTaken(item)) return;
    const before = this.getQuantity(item);
    this._mgitemClick(item);
    if (this.getQuantity(item) > before) this.selectedItem = item;
  }

  /** Another list holds the item, and in a group without `repeat` a second report takes it out. */
  private isTaken(item: Item): boolean {
    const isOwn = item.id === this.selectedItem?.id;
    return !this.group.repeat && !isOwn && this.getQuantity(item) > 0;
  }
}
