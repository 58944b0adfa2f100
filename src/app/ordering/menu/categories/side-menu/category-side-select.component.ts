import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { includesId } from '../../../../core/context/order/order-session';
import { type Id, sameId } from '../../../../model/id';
import type { Category } from '../../../../model/menu/category';
import type { CategoryGroup } from '../../../../model/menu/menu';
import { fallbackPicture } from '../../../../model/store/fallback-picture';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { OrderPageBase } from '../../../base/order-page-base';
import { CategoryGroups } from '../category-groups';

/** The categories beside the menu on wide screens. Narrow ones only hide it: it still serves `catId`. */
@Component({
  selector: 'app-category-side-select',
  imports: [ImgComponent, LocaleStringPipe, NgTemplateOutlet, TranslatePipe],
  templateUrl: './category-side-select.component.html',
  styleUrl: './category-side-select.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CategorySideSelectComponent extends OrderPageBase implements OnInit {
  protected readonly groups = inject(CategoryGroups);

  /** The position of the highlighted category among the available ones. */
  @Input() scrollIndex?: number;
  /** The category to select at the start. */
  @Input() catId?: Id | null;

  @Output() readonly changed = new EventEmitter<Category>();
  /** The keyboard goes on from the category that was chosen. */
  @Output() readonly entered = new EventEmitter<void>();

  logoUrl?: string;

  ngOnInit(): void {
    this.logoUrl = this.getLogoUrl();
    const categories = this.orderContext.availableCategories ?? [];
    const index = categories.findIndex(({ id }) => sameId(id, this.catId));
    if (index >= 0) this.categoryClicked(categories[index], index);
    if (categories.length && !this.groups.areUsed) {
      this.analyticsService.trackNewCategoryTheme(1, categories[0]);
    }
  }

  getLogoUrl(): string | undefined {
    return fallbackPicture(this.orderContext.brand, 'category');
  }

  categoryClicked(category: Category, index: number, event?: MouseEvent): void {
    this.analyticsService.trackNewCategoryTheme(index + 1, category);
    this.scrollIndex = index;
    this.changed.emit(category);
    // A press by keyboard counts no clicks.
    if (event?.detail === 0) this.entered.emit();
  }

  /** Whether the category belongs to the group. */
  isCategory(categoryId: Id, group: CategoryGroup): boolean {
    return includesId(group.categoryIds ?? [], categoryId);
  }

  protected get highlighted(): Category | undefined {
    return this.orderContext.availableCategories?.[this.scrollIndex ?? -1];
  }

  /** The first position: the grid lists a category once for each of its groups. */
  protected positionOf(category: Category): number | undefined {
    return this.orderContext.availableCategories?.indexOf(category);
  }
}
