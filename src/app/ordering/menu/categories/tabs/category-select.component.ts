import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  EventEmitter,
  inject,
  Input,
  Output,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { sameId } from '../../../../model/id';
import type { Category } from '../../../../model/menu/category';
import type { CategoryGroup } from '../../../../model/menu/menu';
import { fallbackPicture } from '../../../../model/store/fallback-picture';
import { DELAYS } from '../../../../util/delays';
import { OrderPageBase } from '../../../base/order-page-base';
import { CategoryGroups } from '../category-groups';
import { CategoryTabBarComponent } from './category-tab-bar.component';
import { ScrollToCenterCopyDirective, ScrollToCenterDirective } from './scroll-to-center.directive';

/** The category tabs of a table order; with category groups, a bar of groups stands above them. */
@Component({
  selector: 'app-category-select',
  imports: [
    CategoryTabBarComponent,
    ScrollToCenterCopyDirective,
    ScrollToCenterDirective,
    TranslatePipe,
  ],
  templateUrl: './category-select.component.html',
  styleUrl: './category-select.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CategorySelectComponent extends OrderPageBase implements DoCheck {
  protected readonly groups = inject(CategoryGroups);

  /** The host's current category. It does not move the tabs: `centerToIndex` does. */
  @Input() scrollIndex?: number;
  /** The overview covers the sections. The keyboard then goes on to it by itself. */
  @Input() covered = false;

  /** The category that the guest picked. */
  @Output() readonly changed = new EventEmitter<Category>();
  /** The keyboard goes on from this category. */
  @Output() readonly entered = new EventEmitter<Category>();

  @ViewChild('tabGroup') tabGroup?: CategoryTabBarComponent;
  @ViewChild('catGroupTabGroup') catGroupTabGroup?: CategoryTabBarComponent;
  @ViewChild('groupCatTabGroup') groupCatTabGroup?: CategoryTabBarComponent;
  @ViewChild(ScrollToCenterDirective) centerDirective?: ScrollToCenterDirective;
  @ViewChild(ScrollToCenterCopyDirective) centerDirectiveCopy?: ScrollToCenterCopyDirective;

  selectedIndex = 0;
  cgroupSelectedIndex = 0;
  cgroupCatSelectedIndex = 0;

  private shownGroup: CategoryGroup | null = null;

  /** The picture of categories that have none. */
  get defaultUrl(): string | undefined {
    return fallbackPicture(this.orderContext.brand, 'category');
  }

  /** Each load of the menu goes back to the first group, and the marks must go with it. */
  ngDoCheck(): void {
    const { cgroups, currenCatGroup } = this.orderContext;
    if (currenCatGroup === this.shownGroup) return;
    this.shownGroup = currenCatGroup;
    const index = cgroups.findIndex(({ id }) => sameId(id, currenCatGroup?.id));
    if (index >= 0 && index !== this.cgroupSelectedIndex) this.initCatGroupSelectedIndex(index, 0);
  }

  /** Selects and centres a tab of the category bar without announcing it. */
  centerToIndex(index: number, _behavior?: ScrollBehavior): void {
    if (!this.tabGroup) return;
    this.selectedIndex = index;
    this.tabGroup.drawAll();
    this.centerDirective?.scrollToCenter(index);
  }

  initCatGroupSelectedIndex(groupIndex: number, categoryIndex: number): void {
    this.cgroupSelectedIndex = groupIndex;
    this.cgroupCatSelectedIndex = categoryIndex;
  }

  /** Centres the selected tab of both bars of the grouped form. */
  catGroupTabsCenterToIndex(): void {
    if (!this.catGroupTabGroup) return;
    this.catGroupTabGroup.drawAll();
    this.groupCatTabGroup?.drawAll();
    this.centerDirective?.scrollToCenter(this.cgroupSelectedIndex, DELAYS.centerGroupTab);
    this.centerDirectiveCopy?.scrollToCenter(
      this.cgroupCatSelectedIndex,
      DELAYS.centerGroupCategoryTab,
    );
  }

  protected pickCategory(index: number): void {
    this.selectedIndex = this.scrollIndex = index;
    this.announce(this.orderContext.availableCategories?.[index]);
  }

  protected pickGroup(index: number): void {
    this.cgroupSelectedIndex = index;
    this.orderContext.currenCatGroup = this.orderContext.cgroups[index];
    this.centerDirectiveCopy?.scrollToCenter(0, DELAYS.centerFirstTab);
    this.pickGroupCategory(0);
  }

  protected pickGroupCategory(index: number): void {
    this.cgroupCatSelectedIndex = index;
    this.announce(this.groups.categoriesOf(this.orderContext.currenCatGroup)[index]);
  }

  protected leave(event: KeyboardEvent, category?: Category): void {
    if (this.covered || !category) return;
    event.preventDefault();
    this.entered.emit(category);
  }

  private announce(category?: Category): void {
    if (category) this.changed.emit(category);
  }
}
