/*
 * Tells its host, through `changed`, which category the guest tapped. A tap inside a group also
 * puts the category and its group into the order context before the event goes out. The banners
 * are worked out at the start and kept, while the layout and the fallback picture are read afresh
 * on each access.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AdService } from '../../../../core/ads/ad.service';
import type { Category } from '../../../../model/menu/category';
import type { CategoryGroup } from '../../../../model/menu/menu';
import type { Ad } from '../../../../model/store/ad';
import { fallbackPicture } from '../../../../model/store/fallback-picture';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { OrderPageBase } from '../../../base/order-page-base';
import { ByodBannerComponent } from '../byod-banner.component';
import { CategoryGroups } from '../category-groups';
import { CategoryPictureComponent } from '../category-picture.component';

const LAYOUTS = ['grid', 'grid3', 'list'] as const;

/** The overview of the categories that lies over the menu on phones. */
@Component({
  selector: 'app-category-grid-select',
  imports: [
    ByodBannerComponent,
    CategoryPictureComponent,
    ImgComponent,
    LocaleStringPipe,
    TranslatePipe,
  ],
  templateUrl: './category-grid-select.component.html',
  styleUrl: './category-grid-select.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CategoryGridSelectComponent extends OrderPageBase implements OnInit {
  protected readonly groups = inject(CategoryGroups);
  readonly adService = inject(AdService);

  @Output() readonly changed = new EventEmitter<Category>();

  categoryBanners: Ad[] = [];

  // Read on use: a table's link opens the overview before its menu has arrived.
  get catLayout(): (typeof LAYOUTS)[number] {
    // Only the three known layouts pass: 'grid3' stays 'grid3', while an unset or unknown value
    // finds nothing and becomes 'grid'.
    return LAYOUTS.find((layout) => layout === this.layoutService.catLayout) ?? 'grid';
  }

  get bannerUrl(): string | undefined {
    return this.getBannerUrl();
  }

  ngOnInit(): void {
    this.getCategoryBanner();
  }

  /**
   * Called from `ngOnInit`, so the list reflects the ads and the order mode of that moment; a
   * later change to either needs another call.
   */
  getCategoryBanner(): void {
    const orderMode = this.orderManager.mode ?? '';
    this.categoryBanners = this.adService.filterAds(this.context.ads, 'home-category-page-banner', {
      orderMode,
    });
  }

  getBannerUrl(): string | undefined {
    return fallbackPicture(this.orderContext.brand, 'category');
  }

  categoryClicked(category: Category, _index?: number): void {
    this.changed.emit(category);
  }

  groupCategoryClicked(category: Category, group: CategoryGroup): void {
    // The category goes first: `CategoryNavigation.showGroup`, which answers a new group, looks up
    // the current category in it to mark the tab, and would otherwise look for the previous one.
    this.orderContext.currentCategory = category;
    this.orderContext.next('currenCatGroup', group);
    this.changed.emit(category);
  }
}
