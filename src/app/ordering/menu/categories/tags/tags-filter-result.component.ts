/*
 * Lists the menu's items that carry a selected tag, grouped by category, and hands taps on their
 * tiles to the selection flow inherited from ItemSelectionPage. The work has two stages: parseCat
 * turns the order context's categories into plain entries, and onSearch filters those entries by
 * tag and by what the store sells at that moment. A new list of categories runs both stages, while
 * a changed input repeats just the search. Angular calls ngOnChanges before ngDoCheck, so the
 * first search may run over an empty list, and the parse that follows has to search again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  inject,
  Input,
  type OnChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shallowCopy } from '../../../../engine/menu/copy-records';
import { ExclusiveItemService } from '../../../../engine/menu/exclusive-item.service';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import { ItemSelectionPage } from '../../../../engine/selection/item-selection-page';
import { minPriceAlone } from '../../../../engine/selection/variations';
import type { Id } from '../../../../model/id';
import type { Category } from '../../../../model/menu/category';
import type { Item } from '../../../../model/menu/item';
import { ItemGroup } from '../../../../model/menu/item-group';
import { localized } from '../../../../util/localized';
import {
  CategoryNoticeComponent,
  hasUnreadNotice,
} from '../../grid/card/category-notice.component';
import { ItemCardComponent } from '../../grid/card/item-card.component';
import { ItemGate } from '../../grid/item-gate';
import { ALL_TAG } from './tag-selection';

interface ItemEntry {
  itemId: Id;
  /**
   * Counts within the items shown for the category, which need not match the place in the group.
   */
  itemIndex: number;
  name: string;
  tags?: string[];
  /** A copy without a "from" price, which the card works out. */
  itemObj: Item;
}

interface CategoryEntry {
  categoryId: Id;
  categoryIndex: number;
  catObj: Category;
  items: ItemEntry[];
}

/** The items that carry one of the selected tags and can be ordered now, by category. */
@Component({
  selector: 'app-tags-filter-result',
  imports: [CategoryNoticeComponent, ItemCardComponent, TranslatePipe],
  templateUrl: './tags-filter-result.component.html',
  styleUrl: './tags-filter-result.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TagsFilterResultComponent extends ItemSelectionPage implements OnChanges, DoCheck {
  readonly menuManager = inject(MenuManager);
  readonly exclusiveItemService = inject(ExclusiveItemService);

  /** The names of the selected tags. */
  @Input() tag: readonly string[] = [ALL_TAG];

  /** Every item of the available categories. */
  dsSearchItems: CategoryEntry[] = [];
  searchResults: Pick<CategoryEntry, 'catObj' | 'items'>[] = [];
  searchResultsTotal = 0;

  protected readonly gate = new ItemGate();
  protected readonly hasUnreadNotice = hasUnreadNotice;
  /**
   * The list that was parsed last. It is compared by reference, so a list changed in place goes
   * unnoticed.
   */
  private parsed?: Category[] | null;

  ngOnChanges(): void {
    this.onSearch();
  }

  /** A sign-in or another time brings new categories, with other items and prices. */
  ngDoCheck(): void {
    const { availableCategories } = this.orderContext;
    if (availableCategories === this.parsed) return;
    // Set before the parse, so that the next check stops at the comparison above.
    this.parsed = availableCategories;
    // A category that stands in two groups is listed twice there.
    this.parseCat([...new Set(availableCategories)]);
    this.onSearch();
  }

  itemClicked(category: Category, itemgroup: ItemGroup, item: Item, type: 'add' | 'remove'): void {
    // An item that is being made takes no taps, neither to add nor to remove.
    if (this.isMaking(item)) return;
    const select = () => this.itemSelected({ category, itemgroup, item, type });
    // A removal skips the gate. An addition has to pass it, and the gate receives the selection as
    // a callback, so nothing is selected here directly.
    if (type === 'remove') select();
    else if (!this.gate.turnsAwayNonMember(item)) void this.gate.admit(category, item, select);
  }

  onSearch(): void {
    // An item with several of the selected tags still appears once. The default selection, "All",
    // is compared like any other name and so matches just items that have a tag of that name.
    const isTagged = ({ tags }: ItemEntry) => tags?.some((name) => this.tag.includes(name));
    this.searchResults = this.dsSearchItems
      .map(({ catObj, items }) => ({
        catObj,
        items: items.filter((entry) => isTagged(entry) && this.canOrder(catObj, entry.itemObj)),
      }))
      .filter(({ items }) => items.length);
    this.searchResultsTotal = this.searchResults.reduce((sum, { items }) => sum + items.length, 0);
  }

  parseCat(categories: readonly Category[]): void {
    this.dsSearchItems = categories.map((catObj, categoryIndex) => {
      // Items come from the first group alone, and canOrder asks about that same group. Change
      // both together. A category with no group, or an empty one, gets no entries and drops out in
      // onSearch.
      const group = catObj.groups.at(0);
      const shown = group?.items.length
        ? ItemGroup.getPublishedItemsWithMap(catObj.id, group, 0)
        : [];
      const items = shown.map((item, itemIndex) => ({
        itemId: item.id,
        itemIndex,
        name: localized(item, this.context.userLang),
        tags: item.tags,
        itemObj: Object.assign(shallowCopy(item), { minPrice: minPriceAlone(item) }),
      }));
      return { categoryId: catObj.id, categoryIndex, catObj, items };
    });
  }

  protected isMaking(item: Item): boolean {
    // A parent counts as being made when it and all its variations are. One variation that can
    // still be sold keeps the tile open to taps.
    return [item, ...(item.variations ?? [])].every((each) => this.cartService.isPreparing(each));
  }

  private canOrder(category: Category, item: Item): boolean {
    const { store, mode } = this.orderContext;
    // Without a store nothing can be ordered, so the result stays empty.
    if (!store) return false;
    const time = this.menuManager.getTime(store);
    return this.menuManager.isAvailableItem(
      store,
      category,
      category.groups[0],
      item,
      mode === 'takeaway',
      time,
      mode,
    );
  }
}
