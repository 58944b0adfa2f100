import { AsyncPipe } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteModule, MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, distinctUntilChanged, filter, map, startWith } from 'rxjs';
import { StorageService } from '../../../../core/backend/storage/storage.service';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { DELAYS } from '../../../../util/delays';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { MenuService } from '../../../../engine/loading/menu.service';
import { RecommendationManager } from '../../../../engine/loading/recommendation-manager';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import type { Category } from '../../../../model/menu/category';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import type { Recommendation } from '../../../../model/menu/recommendation';
import { ItemSelectionPage } from '../../../../engine/selection/item-selection-page';
import { ShellBridge } from '../../../../core/shell/shell-bridge';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ItemCardComponent } from '../../../menu/grid/card/item-card.component';
import { ItemGate } from '../../../menu/grid/item-gate';
import { DialogFrameComponent } from '../../parts/dialog-frame.component';
import { afterFirstFrame } from '../../../../util/page/later-frames';
import {
  buildIndex,
  findEntries,
  namesIn,
  type SearchCategory,
  type SearchResult,
  suggestionsFor,
} from './search-index';

export enum ShowType {
  moreChoices = 1,
  searchResult = 2,
}

const USUAL_RECOMMENDATIONS = 6;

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
  templateUrl: './search-item-dialog.component.html',
  styleUrl: './search-item-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SearchItemDialogComponent extends ItemSelectionPage implements OnInit {
  private readonly menuManager = inject(MenuManager);
  private readonly menuService = inject(MenuService);
  private readonly recommendationManager = inject(RecommendationManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly storageService = inject(StorageService);
  private readonly shell = inject(ShellBridge);
  private readonly destroyRef = inject(DestroyRef);
  private readonly gate = new ItemGate();

  @ViewChild('field') private field?: ElementRef<HTMLInputElement>;
  @ViewChild(MatAutocompleteTrigger) private suggestionPanel?: MatAutocompleteTrigger;

  readonly fControl = new FormControl('', { nonNullable: true });
  showType = ShowType.moreChoices;
  dsSearchItems: SearchCategory[] = [];
  itemNameOptions: string[] = [];
  searchResults: SearchResult[] = [];
  searchResultsTotal = 0;
  /** Oldest first. */
  recentSearchKeywords: string[] = [];
  /** What is recommended while nothing is typed. */
  general: Recommendation[] = [];
  readonly max = this.settingManager.get('menu.aiRecommendCount', 0) || USUAL_RECOMMENDATIONS;
  canMakeRecommendation = false;

  private readonly settledText = this.fControl.valueChanges.pipe(
    debounceTime(DELAYS.searchTyping),
    distinctUntilChanged(),
    takeUntilDestroyed(),
  );
  readonly filteredItemNameOptions = this.settledText.pipe(
    map((text) => suggestionsFor(text, this.itemNameOptions)),
    startWith([]),
  );

  protected readonly ShowType = ShowType;
  /** The text that the results belong to. */
  protected searchedText = '';

  constructor() {
    super();
    // In the phase before the frame looks for the focus, which it would otherwise take first.
    afterNextRender({ write: () => this.focusEmptyField() });
    afterFirstFrame(() => this.parseCat(this.orderContext.availableCategories ?? []));
  }

  override ngOnInit(): void {
    super.ngOnInit();
    void this.loadRecentSearch();
    this.settledText.subscribe(() => this.onSearch());
    this.orderContext
      .listen('availableCategories')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.makeRecommendations());
    this.listenUserBehavior();
  }

  // Searching

  parseCat(categories: Category[]): void {
    const { languages, userLang } = this.context;
    this.dsSearchItems = buildIndex(categories, languages?.length ? languages : [userLang ?? '']);
    this.itemNameOptions = namesIn(categories, userLang);
  }

  onSearch(): void {
    const keyword = this.fControl.value.trim();
    this.showType = keyword ? ShowType.searchResult : ShowType.moreChoices;
    const { store, mode } = this.orderContext;
    if (!keyword || !store) return;

    const when = [mode === 'takeaway', this.directoryContext.storeClock(store), mode] as const;
    this.searchedText = this.fControl.value;
    this.searchResults = findEntries(this.dsSearchItems, keyword, (category, item) =>
      this.menuManager.isAvailableItem(store, category, category.groups[0], item, ...when),
    );
    this.searchResultsTotal = this.searchResults.reduce((sum, { items }) => sum + items.length, 0);
  }

  clearSearchKeyword(): void {
    this.fControl.setValue('');
    this.field?.nativeElement.focus();
  }

  /** Enter: the guest has finished typing. */
  confirmSearch(_event?: Event): void {
    if (this.platformService.isNative() || this.platformService.isSDK()) {
      // Not every container has the plugin; the keyboard then just stays.
      this.shell.keyboard.hide().catch(() => undefined);
    }
    const keyword = this.fControl.value.trim();
    if (!keyword) return;
    this.saveRecentSearch(keyword);
    this.suggestionPanel?.closePanel();
  }

  keywordOptionSelected(name: string): void {
    this.saveRecentSearch(name);
  }

  recentSearchKeywordClicked(keyword: string): void {
    this.fControl.setValue(keyword);
  }

  itemClicked(category: Category, itemgroup: ItemGroup, item: Item, type: 'add' | 'remove'): void {
    const select = () => this.itemSelected({ category, itemgroup, item, type });
    if (type === 'remove') return select();
    if (this.cartService.isVariationsAllSoldout(item) || this.cartService.isPreparing(item)) return;
    if (!this.gate.turnsAwayNonMember(item)) void this.gate.admit(category, item, select);
  }

  override isFromSearchItemFlow(): boolean {
    return true;
  }

  // Recent keywords

  getRecentSearchStorageKey(): string {
    return `${this.orderContext.storeId}.recentSearch`;
  }

  async loadRecentSearch(): Promise<void> {
    const stored = this.storageService.getStorage<string[]>(this.getRecentSearchStorageKey());
    this.recentSearchKeywords = (await stored.catch(() => null)) ?? [];
  }

  saveRecentSearch(keyword: string): void {
    const recent = this.recentSearchKeywords;
    if (!recent.includes(keyword)) this.keepRecent([...recent, keyword]);
  }

  clearAllRecentSearchItems(): void {
    this.keepRecent([]);
  }

  // Recommendations

  listenUserBehavior(): void {
    this.orderContext
      .listen('behavior')
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.canMakeRecommendation = true;
        this.makeRecommendations();
      });
  }

  makeRecommendations(): void {
    if (!this.canMakeRecommendation) return;
    const { menu, store, behavior } = this.orderContext;
    const time = this.directoryContext.storeClock(
      store,
      this.menuService.getUserSelectTime_number(),
    );
    this.general = this.recommendationManager.makeRecommendations(
      menu,
      this.context.member,
      behavior?.food,
      'main',
      this.max,
      time,
    );
  }

  /** There is nothing to suggest yet, so the panel is not built before the guest types. */
  private focusEmptyField(): void {
    const { field, suggestionPanel } = this;
    if (!field || !suggestionPanel) return;
    suggestionPanel.autocompleteDisabled = true;
    field.nativeElement.focus();
    suggestionPanel.autocompleteDisabled = false;
  }

  private keepRecent(keywords: string[]): void {
    this.recentSearchKeywords = keywords;
    this.storageService
      .setStorage(this.getRecentSearchStorageKey(), keywords)
      .catch((error) => console.warn('The recent searches were not stored', error));
  }
}
