/*
 * Searches the available categories by item name and passes chosen items to the selection logic it
 * inherits. After the first frame the categories become an index in all languages and a list of
 * suggestions in the guest's own. Text from the field is debounced, then drives both the
 * suggestions and the results. Enter only records the keyword and closes the panel. A tap on add
 * passes several checks before the item is selected.
 */
import { AsyncPipe } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteModule, MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, distinctUntilChanged, map, startWith } from 'rxjs';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { ShellBridge } from '../../../../core/shell/shell-bridge';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import { ItemSelectionPage } from '../../../../engine/selection/item-selection-page';
import type { Category } from '../../../../model/menu/category';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../../util/delays';
import { afterFirstFrame } from '../../../../util/page/later-frames';
import { ItemCardComponent } from '../../../menu/grid/card/item-card.component';
import { ItemGate } from '../../../menu/grid/item-gate';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { RecentKeywords } from './recent-keywords';
import { RecommendedItems } from './recommended-items';
import {
  buildIndex,
  findEntries,
  namesIn,
  type SearchCategory,
  type SearchResult,
  suggestionsFor,
} from './search-index';

/** Finds items by their name in any of the brand's languages, and adds them as the menu does. */
@Component({
  selector: 'app-search-item-dialog',
  imports: [
    AsyncPipe,
    DialogFrameComponent,
    IconComponent,
    ItemCardComponent,
    LocaleStringPipe,
    MatAutocompleteModule,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: [RecentKeywords, RecommendedItems],
  templateUrl: './search-item-dialog.component.html',
  styleUrl: './search-item-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SearchItemDialogComponent extends ItemSelectionPage implements OnInit {
  private readonly menuManager = inject(MenuManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly shell = inject(ShellBridge);
  private readonly gate = new ItemGate();
  readonly recent = inject(RecentKeywords);
  protected readonly recommended = inject(RecommendedItems);

  /**
   * Both are absent until the view has been drawn, hence the checks wherever they are used.
   */
  @ViewChild('field') private field?: ElementRef<HTMLInputElement>;
  @ViewChild(MatAutocompleteTrigger) private suggestionPanel?: MatAutocompleteTrigger;

  readonly fControl = new FormControl('', { nonNullable: true });
  dsSearchItems: SearchCategory[] = [];
  itemNameOptions: string[] = [];
  /** Absent while nothing is typed. */
  searchResults?: SearchResult[];

  /**
   * Text that changes and returns to the same value within the delay causes no new search.
   * takeUntilDestroyed needs an injection context here, which a field initialiser has.
   */
  private readonly settledText = this.fControl.valueChanges.pipe(
    debounceTime(DELAYS.searchTyping),
    distinctUntilChanged(),
    takeUntilDestroyed(),
  );
  /**
   * Starts with an empty list, so the template has a value before the first typing. The names are
   * read at each change, so those that parseCat fills in later are used.
   */
  readonly filteredItemNameOptions = this.settledText.pipe(
    map((text) => suggestionsFor(text, this.itemNameOptions)),
    startWith([]),
  );

  /** The text that the results belong to. */
  protected searchedText = '';

  /**
   * Counts items, not categories: hits of 2 and 3 items in two categories give 5.
   */
  protected get searchResultsTotal(): number {
    return this.searchResults?.reduce((sum, { items }) => sum + items.length, 0) ?? 0;
  }

  constructor() {
    super();
    // In the phase before the frame looks for the focus, which it would otherwise take first.
    afterNextRender({ write: () => this.focusEmptyField() });
    // Indexing the whole menu waits until the dialog has been painted, so that it does not hold up
    // the opening. Until then a search finds nothing.
    afterFirstFrame(() => this.parseCat(this.orderContext.availableCategories ?? []));
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.settledText.subscribe(() => this.onSearch());
  }

  // Searching

  parseCat(categories: Category[]): void {
    // Without a list of brand languages the index uses the guest's language alone.
    const { languages, userLang } = this.context;
    this.dsSearchItems = buildIndex(categories, languages?.length ? languages : [userLang ?? '']);
    this.itemNameOptions = namesIn(categories, userLang);
  }

  onSearch(): void {
    const keyword = this.fControl.value.trim();
    const { store, mode } = this.orderContext;
    // Cleared first, so that a blank text or a missing store leaves it undefined. An empty array
    // means something else: a search was made and nothing matched.
    this.searchResults = undefined;
    if (!keyword || !store) return;

    // Worked out once per search, so all entries are judged at the same time of day and in the
    // same mode.
    const when = [mode === 'takeaway', this.directoryContext.storeClock(store), mode] as const;
    this.searchedText = this.fControl.value;
    this.searchResults = findEntries(this.dsSearchItems, keyword, (category, item) =>
      this.menuManager.isAvailableItem(store, category, category.groups[0], item, ...when),
    );
  }

  clearSearchKeyword(): void {
    // This also counts as a change of the field, so the old results go once the typing delay has
    // passed.
    this.fControl.setValue('');
    this.field?.nativeElement.focus();
  }

  /** Enter: the guest has finished typing. */
  confirmSearch(): void {
    if (this.platformService.isNative() || this.platformService.isSDK()) {
      // Not every container has the plugin; the keyboard then just stays.
      this.shell.keyboard.hide().catch(() => undefined);
    }
    // Blank text still hides the keyboard, but is not remembered. The results need no refresh
    // here, as they follow the field by themselves.
    const keyword = this.fControl.value.trim();
    if (!keyword) return;
    this.recent.add(keyword);
    this.suggestionPanel?.closePanel();
  }

  /**
   * Removing needs no checks. Adding stops silently when all variations are sold out or the item
   * is in preparation, then when the gate turns a non-member away. Last, the gate may ask the
   * category's questions, and it calls select only if the guest is admitted.
   */
  itemClicked(category: Category, itemgroup: ItemGroup, item: Item, type: 'add' | 'remove'): void {
    const select = () => this.itemSelected({ category, itemgroup, item, type });
    if (type === 'remove') return select();
    const { cartService } = this;
    if (cartService.isVariationsAllSoldout(item, category) || cartService.isPreparing(item)) return;
    if (!this.gate.turnsAwayNonMember(item)) void this.gate.admit(category, item, select);
  }

  override isFromSearchItemFlow(): boolean {
    return true;
  }

  /** There is nothing to suggest yet, so the panel is not built before the guest types. */
  private focusEmptyField(): void {
    const { field, suggestionPanel } = this;
    if (!field || !suggestionPanel) return;
    // The trigger opens its panel on focus, and focus() fires that event before it returns.
    // Switching the trigger off around the call therefore suppresses just this one opening.
    suggestionPanel.autocompleteDisabled = true;
    field.nativeElement.focus();
    suggestionPanel.autocompleteDisabled = false;
  }
}
