import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  EventEmitter,
  inject,
  NgZone,
  type OnDestroy,
  type OnInit,
  Output,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { interval } from 'rxjs';
import { RecommendationManager } from '../../../engine/loading/recommendation-manager';
import { InventoryService } from '../../../engine/menu/inventory.service';
import type { ItemSelection } from '../../../engine/selection/item-dialog-input';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import { CacheMapService } from '../../../util/caching/cache-map.service';
import { DELAYS } from '../../../util/delays';
import { CategoryGroups } from '../categories/category-groups';
import { CategoryNoticeComponent, hasUnreadNotice } from './card/category-notice.component';
import { ItemCardComponent } from './card/item-card.component';
import { ItemTilesBase, TITLE_HEIGHT } from './item-tiles-base';
import { PersonalMenuSwitchComponent } from './recommendations/personal-menu-switch.component';
import { RecommendationGridSectionComponent } from './recommendations/recommendation-grid-section.component';
import { CustomVirtualScrollStrategyDirective } from './scrolling/custom-virtual-scroll-strategy.directive';
import {
  EnterTheViewportNotifierDirective,
  type ViewportReport,
} from './scrolling/enter-the-viewport-notifier.directive';
import { IsItemVisibleDirective } from './scrolling/is-item-visible.directive';
import { KeepPlaceDirective } from './scrolling/keep-place.directive';
import { NearScreenDirective } from './scrolling/near-screen.directive';
import { CategorySectionComponent } from './section/category-section.component';
import { layOutSections, type Measures, type Section } from './section/sections';

const GROUP_TITLE_HEIGHT = 80;
const RECOMMENDATION_HEIGHTS = { desktop: 350, smaller: 315 };

/** The body of the menu page: the available categories as sections of item cards. */
@Component({
  selector: 'app-item-grid',
  imports: [
    CategoryNoticeComponent,
    CategorySectionComponent,
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    CustomVirtualScrollStrategyDirective,
    EnterTheViewportNotifierDirective,
    IsItemVisibleDirective,
    ItemCardComponent,
    KeepPlaceDirective,
    NearScreenDirective,
    NgTemplateOutlet,
    PersonalMenuSwitchComponent,
    RecommendationGridSectionComponent,
    TranslatePipe,
  ],
  templateUrl: './item-grid.component.html',
  styleUrl: './item-grid.component.scss',
  host: {
    '[class.scrolls-itself]': 'displayType === "MULTI_CAT"',
    '(window:resize)': 'onResize()',
  },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemGridComponent extends ItemTilesBase implements OnInit, OnDestroy {
  protected readonly groups = inject(CategoryGroups);
  private readonly recommendationManager = inject(RecommendationManager);
  private readonly inventoryService = inject(InventoryService);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  /** The guest wants to read a category's notice. */
  @Output() readonly viewWarning = new EventEmitter<{ cat: Category; item: Item }>();
  /** The position, among the available categories, of the one that is now at the top. */
  // eslint-disable-next-line @angular-eslint/no-output-native -- the host itself never scrolls
  @Output() readonly scroll = new EventEmitter<number>();

  @ViewChild('container') container?: ElementRef<HTMLElement>;
  @ViewChild(CdkVirtualScrollViewport) viewPort?: CdkVirtualScrollViewport;

  readonly recommend =
    [this.context.brand, this.orderContext.brand].some((brand) =>
      this.recommendationManager.shouldRecommend(brand),
    ) && !this.orderContext.store?.extra?.['isEShop'];
  /** Whether guests may have the whole menu sorted by their taste. */
  readonly showPersonalMenu = this.settingManager.get('showPersonalMenu');
  /** -1 until the first count arrives. */
  recommendCount = -1;
  /** 0 when there is nothing to recommend. */
  recommendationHeight = 0;
  /** The heights of the sections, without those of the checkout. */
  rowHeights: number[] = [];
  /** A scroll that the host asked for is under way. */
  calledScrollToIndex = false;

  protected sections: Section[] = [];
  /** The sections that `rowHeights` speaks of. */
  protected sizedSections: Section[] = [];
  /** The section that the guest was last taken to: its first tiles do not wait to be measured. */
  protected wantedIndex = 0;
  /** The section that the keyboard goes on from, until it is there to take the focus. */
  protected enteredIndex?: number;
  protected readonly isLazy = !this.settingManager.get('disableItemCradLazyLoadFeature');
  /** A line just below the bars. One section is on it at a time, however high or low they are. */
  protected readonly readingLine = { rootMargin: '-35% 0px -65% 0px' };
  protected readonly keyOf = (_: number, section: Section) => section.key;
  protected readonly hasUnreadNotice = hasUnreadNotice;
  private silence?: ReturnType<typeof setTimeout>;

  ngOnInit(): void {
    this.initDimension();
    CacheMapService.clearAllMap();
    this.orderContext
      .listen('availableCategories')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.calHeights();
        this.cd.markForCheck();
      });
    this.inventoryService.invChange$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.cd.markForCheck());
    this.zone.runOutsideAngular(() =>
      interval(DELAYS.gridStockLifetime)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.cd.markForCheck()),
    );
  }

  ngOnDestroy(): void {
    clearTimeout(this.silence);
  }

  /** Lays the sections out anew. */
  calHeights(): void {
    const { availableCategories, cgroups } = this.orderContext;
    const groups = this.groups.areUsed ? cgroups : undefined;
    this.recommendationHeight = this.roomForRecommendations();
    this.sections = layOutSections(availableCategories ?? [], this.measures, groups);
    this.sizedSections = this.sections.filter(({ height }) => height);
    this.rowHeights = this.sizedSections.map(({ height = 0 }) => height);
    if (groups && availableCategories) this.shareGroupOrder(availableCategories);
  }

  /** Brings the category at that position to the top. `offset` is what the page has above the grid. */
  scrollToIndex(index: number, behavior?: ScrollBehavior | null, offset = 0): void {
    this.calledScrollToIndex = true;
    clearTimeout(this.silence);
    this.silence = setTimeout(() => (this.calledScrollToIndex = false), DELAYS.gridSilence);
    this.wantedIndex = index;

    const sizedAbove = this.sizedSections.filter((section) => section.index < index).length;
    behavior ??= 'smooth';
    if (this.viewPort) this.viewPort.scrollToIndex(sizedAbove, behavior);
    else if (this.displayType === 'MULTI_CAT_FLAT') {
      const predictable = this.sizedSections[index]?.index === index && !this.groups.areUsed;
      const above = this.rowHeights.slice(0, index).reduce((sum, height) => sum + height, 0);
      const top = predictable ? this.recommendationHeight + above : this.measuredTop(index);
      window.scrollTo({ top: top + offset, left: 0, behavior });
    }
  }

  /** Has the keyboard go on from the category at that position. */
  enter(index: number): void {
    // The first tiles are drawn at once: they are the next stops.
    this.enteredIndex = this.wantedIndex = index;
    this.cd.markForCheck();
  }

  /** Lets the scrolling list measure its box again. */
  redraw(): void {
    this.viewPort?.checkViewportSize();
  }

  /** The category at that position has come to the top. */
  scrolled(index: number): void {
    if (!this.calledScrollToIndex) this.scroll.emit(index);
  }

  _visibilityChangeHandler({ id, value }: ViewportReport): void {
    if (value === 'VISIBLE') this.zone.run(() => this.scrolled(Number(id)));
  }

  onRecommendationCount(count: number): void {
    this.recommendCount = count;
    this.calHeights();
    this.redraw();
  }

  recommendItemClicked({ category, itemgroup, item }: ItemSelection): void {
    this.itemClicked(category, itemgroup, item, 'add', true);
  }

  /**
   * The one section of the layout that shows the current category alone. A load makes the menu's
   * first category the current one, on offer or not: then the first that is takes its place.
   */
  protected get currentSection(): Section | undefined {
    const { currentCategory } = this.orderContext;
    if (!currentCategory) return undefined;
    const section =
      this.sections.find(({ category }) => category.id === currentCategory.id) ??
      this.sections.at(0);
    return section && { ...section, opens: undefined };
  }

  /** As many tiles as are in sight below a section's title. */
  protected get windowful(): number {
    const room = (this.viewPort?.getViewportSize() || window.screen.height) - TITLE_HEIGHT;
    return Math.max(1, Math.ceil(room / this.rowHeight)) * this.itemsPerRow;
  }

  protected onResize(): void {
    if (this.initDimension()) this.calHeights();
  }

  protected override onRowHeight(): void {
    this.calHeights();
    super.onRowHeight();
  }

  private get measures(): Measures {
    const { itemsPerRow, rowHeight, headerHeight } = this;
    const catGroupTitleHeight = this.groups.areUsed ? GROUP_TITLE_HEIGHT : 0;
    const wide = !this.platformService.isMobile();
    return { itemsPerRow, rowHeight, headerHeight, catGroupTitleHeight, wide };
  }

  private roomForRecommendations(): number {
    // Without a profile of the guest, no count will ever come.
    const { behavior, session } = this.orderContext;
    const awaited = this.recommendCount < 0 && (behavior ?? session?.behavior);
    if (!this.recommend || !(awaited || this.recommendCount > 0)) return 0;
    return RECOMMENDATION_HEIGHTS[this.platformService.isDesktop() ? 'desktop' : 'smaller'];
  }

  /**
   * Positions must mean the same to the tabs as here. The list is assigned once the page is drawn,
   * and not published: the grid listens to it.
   */
  private shareGroupOrder(laidOut: Category[]): void {
    void Promise.resolve().then(() => {
      if (this.orderContext.availableCategories !== laidOut) return;
      this.orderContext.availableCategories = this.sections.map(({ category }) => category);
    });
  }

  private measuredTop(index: number): number {
    const sections = this.container?.nativeElement.querySelectorAll('app-category-section');
    const [first, wanted] = [0, index].map(
      (at) => sections?.[at]?.getBoundingClientRect().top ?? 0,
    );
    return this.recommendationHeight + wanted - first;
  }
}
