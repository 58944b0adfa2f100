import { inject, Injectable, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, filter, skip, Subject } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { type Id, sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { CategoryGroup } from '../../../model/menu/menu';
import { PageQuery } from '../../../platform/navigation/page-query';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { DELAYS } from '../../../util/delays';
import { Verification, type WarningSubject } from '../actions/verification';
import { MenuState } from '../page/state/menu-state';
import { MenuView } from '../page/state/menu-view';

/** Keeps the category overview, the tabs, the side menu and the grid in step. */
@Injectable()
export class CategoryNavigation {
  private readonly zone = inject(NgZone);
  private readonly pageQuery = inject(PageQuery);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly orderContext = inject(OrderContext);
  private readonly state = inject(MenuState);
  private readonly view = inject(MenuView);
  private readonly verification = new Verification();

  /** The grid has yet to scroll to the overview's choice: a second tap must not hit its tiles. */
  awaitsScroll = false;

  private readonly scrolls = new Subject<{ index: number; behavior?: ScrollBehavior }>();
  /** When the page last started a scroll of its own. */
  private lastScroll = 0;

  constructor() {
    const { view, orderContext } = this;
    this.scrolls
      .pipe(debounceTime(DELAYS.categoryScroll), takeUntilDestroyed())
      .subscribe(({ index, behavior }) => {
        this.scrollTo(index, behavior);
        // With the overview, the focus would be gone.
        if (this.awaitsScroll && !view.catMode) view.itemGrid?.enter(index);
        this.awaitsScroll = false;
      });
    orderContext
      .listen('currenCatGroup')
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe((group) => this.showGroup(group));
  }

  /** A category was chosen on the tabs or in the side menu. */
  catChanged(category: Category, behavior?: ScrollBehavior): void {
    this.goTo(category, behavior);
    if (this.orderContext.isAtTable) void this.leaveOverview(category);
  }

  /** A category was chosen in the overview. */
  catModeChanged(category: Category, behavior?: ScrollBehavior): void {
    this.goTo(category, behavior);
    const index = this.findCatIndex(category);
    if (index >= 0) {
      this.awaitsScroll = true;
      // The grid does not report a scroll that the page has asked for.
      this.view.scrollIndex = index;
      this.view.categorySelect?.centerToIndex(index);
    }
    void this.leaveOverview(category);
  }

  /** Lets the keyboard go on from a category: the next stop is its first dish. */
  enter(category = this.orderContext.currentCategory): void {
    if (!category) return;
    const index = this.findCatIndex(category);
    // At once, because tiles far from the window are empty and take no focus.
    this.scrollTo(index, 'instant');
    this.view.itemGrid?.enter(index);
  }

  /** The grid has another category at its top. */
  scrollChange(index: number): void {
    const { orderContext, analyticsService } = this;
    const { categorySelect } = this.view;
    if (this.state.navParams.get('catId')) this.view.closeOverview();
    this.view.scrollIndex = index;
    const category = orderContext.availableCategories?.[index];
    if (category) {
      analyticsService.trackViewCategory(category);
      analyticsService.trackViewItemList(category, category.groups?.[0]);
    }
    // Centring measures the page, which the grid's first report would do in the middle of its drawing.
    if (index === categorySelect?.selectedIndex) return;
    if (this.isScrollAllowed() && !orderContext.menu?.catGroup) {
      categorySelect?.centerToIndex(index);
    }
  }

  async viewWarning(subject: WarningSubject): Promise<void> {
    if (await this.verification.viewWarning(subject)) this.view.closeOverview();
  }

  private scrollTo(index: number, behavior?: ScrollBehavior): void {
    const { itemGrid, containerLayout } = this.view;
    this.lastScroll = Date.now();
    itemGrid?.scrollToIndex(index, behavior, containerLayout?.headerHeight ?? 0);
  }

  private goTo(category: Category, behavior?: ScrollBehavior): void {
    const { orderContext, analyticsService } = this;
    orderContext.currentCategory = category;
    const index = this.findCatIndex(category);
    if (index >= 0) this.scrolls.next({ index, behavior });
    this.zone.runOutsideAngular(() => {
      analyticsService.trackSelectCategory(category);
      analyticsService.trackSelectItemList(category, category.groups?.[0]);
    });
  }

  private async leaveOverview(cat: Category): Promise<void> {
    // A mere warning is shown by the grid, which the overview would cover.
    const mustAsk = !this.orderContext.isVerified(cat) && this.verification.canAsk({ cat });
    if (mustAsk) this.view.keepOverview();
    else this.view.closeOverview();
    await this.pageQuery.merge({ back: true, catMode: false });
    if (mustAsk) await this.viewWarning({ cat });
  }

  private showGroup(group: CategoryGroup): void {
    const { categorySelect } = this.view;
    const groupIndex = this.findCatGroupIndex(group);
    const catIndex = this.findGroupCatIndex(group, this.orderContext.currentCategory?.id);
    if (catIndex >= 0) categorySelect?.initCatGroupSelectedIndex(groupIndex, catIndex);
    if (groupIndex >= 0) categorySelect?.catGroupTabsCenterToIndex();
  }

  private findCatIndex(category: Category): number {
    const { availableCategories } = this.orderContext;
    return availableCategories?.findIndex(({ id }) => sameId(id, category.id)) ?? 0;
  }

  private findCatGroupIndex(group: CategoryGroup): number {
    return this.orderContext.cgroups.findIndex(({ id }) => sameId(id, group.id));
  }

  private findGroupCatIndex({ categoryIds }: CategoryGroup, categoryId?: Id): number {
    return categoryIds?.findIndex((id) => sameId(id, categoryId)) ?? 0;
  }

  private isScrollAllowed(): boolean {
    return Date.now() - this.lastScroll >= DELAYS.tabsIgnoreGrid;
  }
}
