import { inject, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, filter, skip, Subject } from 'rxjs';
import { DELAYS } from '../../../util/delays';
import { type Id, sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { CategoryGroup } from '../../../model/menu/menu';
import { PageQuery } from '../../../platform/navigation/page-query';
import { Verification, type WarningSubject } from '../actions/verification';
import { readMenuAddress } from './menu-address';
import type { OrderPageComponent } from './order-page.component';

/** Keeps the category overview, the tabs, the side menu and the grid in step. */
export class CategoryNavigation {
  private readonly zone = inject(NgZone);
  private readonly pageQuery = inject(PageQuery);
  private readonly verification = new Verification();

  /** The category overview covers the menu. */
  catMode = false;
  /** The grid has yet to scroll to the overview's choice: a second tap must not hit its tiles. */
  awaitsScroll = false;
  /** The position among the available categories that the grid shows at its top. */
  scrollIndex = 0;

  private readonly scrolls = new Subject<{ index: number; behavior?: ScrollBehavior }>();
  /** When the page last started a scroll of its own. */
  private lastScroll = 0;
  /** The overview stays, whatever the address says, until the chosen category is verified. */
  private awaitsVerification = false;

  constructor(private readonly page: OrderPageComponent) {
    this.scrolls
      .pipe(debounceTime(DELAYS.categoryScroll), takeUntilDestroyed())
      .subscribe(({ index, behavior }) => {
        this.lastScroll = Date.now();
        this.awaitsScroll = false;
        page.itemGrid?.scrollToIndex(index, behavior, page.containerLayout?.headerHeight ?? 0);
      });
    page.orderContext
      .listen('currenCatGroup')
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe((group) => this.showGroup(group));
  }

  reset(): void {
    this.scrollIndex = 0;
    this.awaitsVerification = false;
  }

  /** The address decides about the overview; where it is silent, the layout does, on a phone. */
  followAddress(): void {
    if (this.awaitsVerification) return;
    const { navParams, layoutService, platformService } = this.page;
    const { catMode, catId } = readMenuAddress(navParams);
    this.catMode = catMode ?? (layoutService.catMode && platformService.isMobile() && !catId);
  }

  /** A category was chosen on the tabs or in the side menu. */
  catChanged(category: Category, behavior?: ScrollBehavior): void {
    this.goTo(category, behavior);
    if (this.page.orderContext.mode === 'byod') void this.leaveOverview(category);
  }

  /** A category was chosen in the overview. */
  catModeChanged(category: Category, behavior?: ScrollBehavior): void {
    this.goTo(category, behavior);
    const index = this.findCatIndex(category);
    if (index >= 0) {
      this.awaitsScroll = true;
      // The grid does not report a scroll that the page has asked for.
      this.scrollIndex = index;
      this.page.categorySelect?.centerToIndex(index);
    }
    void this.leaveOverview(category);
  }

  /** The grid has another category at its top. */
  scrollChange(index: number): void {
    const { navParams, orderContext, analyticsService, categorySelect } = this.page;
    if (navParams.get('catId')) this.closeOverview();
    this.scrollIndex = index;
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
    if (await this.verification.viewWarning(subject)) this.closeOverview();
  }

  private goTo(category: Category, behavior?: ScrollBehavior): void {
    const { orderContext, analyticsService } = this.page;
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
    const mustAsk = !this.page.orderContext.isVerified(cat) && this.verification.canAsk({ cat });
    if (mustAsk) this.awaitsVerification = this.catMode;
    else this.closeOverview();
    await this.pageQuery.merge({ back: true, catMode: false });
    if (mustAsk) await this.viewWarning({ cat });
  }

  private closeOverview(): void {
    this.catMode = this.awaitsVerification = false;
  }

  private showGroup(group: CategoryGroup): void {
    const { orderContext, categorySelect } = this.page;
    const groupIndex = this.findCatGroupIndex(group);
    const catIndex = this.findGroupCatIndex(group, orderContext.currentCategory?.id);
    if (catIndex >= 0) categorySelect?.initCatGroupSelectedIndex(groupIndex, catIndex);
    if (groupIndex >= 0) categorySelect?.catGroupTabsCenterToIndex();
  }

  private findCatIndex(category: Category): number {
    const { availableCategories } = this.page.orderContext;
    return availableCategories?.findIndex(({ id }) => sameId(id, category.id)) ?? 0;
  }

  private findCatGroupIndex(group: CategoryGroup): number {
    return this.page.orderContext.cgroups.findIndex(({ id }) => sameId(id, group.id));
  }

  private findGroupCatIndex({ categoryIds }: CategoryGroup, categoryId?: Id): number {
    return categoryIds?.findIndex((id) => sameId(id, categoryId)) ?? 0;
  }

  private isScrollAllowed(): boolean {
    return Date.now() - this.lastScroll >= DELAYS.tabsIgnoreGrid;
  }
}
