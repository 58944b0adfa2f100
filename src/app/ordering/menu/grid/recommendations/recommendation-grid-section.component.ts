/*
 * Keeps a list of recommended items in step with the order context. News of the available
 * categories or of the guest's behavior leads to makeRecommendations, which does nothing until a
 * behavior has arrived once; after that it asks the manager for items, drops the sold-out ones and
 * reports how many are left. A tap is tracked and then passed to the host as a selection.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { RecommendationManager } from '../../../../engine/loading/recommendation-manager';
import { ExclusiveItemService } from '../../../../engine/menu/exclusive-item.service';
import type { ItemSelection } from '../../../../engine/selection/item-dialog-input';
import type { Category } from '../../../../model/menu/category';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import type { Recommendation } from '../../../../model/menu/recommendation';
import { fallbackPicture } from '../../../../model/store/fallback-picture';
import { SwiperComponent } from '../../../../shared/pictures/carousel/swiper.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { OrderPageBase } from '../../../base/order-page-base';
import { DishPictureComponent } from '../card/dish-picture.component';
import { ExclusiveMarksComponent } from '../card/exclusive-marks.component';

const USUAL_COUNT = 6;
const BEST_SCORE = 5;

/** A row of the items that this guest is most likely to enjoy. */
@Component({
  selector: 'app-recommendation-grid-section',
  imports: [
    DishPictureComponent,
    ExclusiveMarksComponent,
    IconComponent,
    LocaleStringPipe,
    PriceDisplayPipe,
    SwiperComponent,
    TranslatePipe,
  ],
  templateUrl: './recommendation-grid-section.component.html',
  styleUrl: './recommendation-grid-section.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RecommendationGridSectionComponent extends OrderPageBase implements OnInit {
  protected readonly exclusiveItemService = inject(ExclusiveItemService);
  private readonly recommendationManager = inject(RecommendationManager);
  private readonly directoryContext = inject(DirectoryContext);
  /**
   * Handed to takeUntilDestroyed by name, because ngOnInit runs outside an injection context,
   * where it could not find one by itself.
   */
  private readonly destroyRef = inject(DestroyRef);

  @Output() readonly selected = new EventEmitter<ItemSelection>();
  /** Arrives a turn later: the first count falls while the host is being drawn. */
  @Output() readonly recommendationCount = new EventEmitter<number>(true);

  /**
   * A setting of 0 counts as none, and gives 6 as well.
   */
  readonly max = this.settingManager.get('menu.aiRecommendCount', 0) || USUAL_COUNT;
  /** A profile of the guest has arrived. */
  canMakeRecommendation = false;
  general?: Recommendation[];
  itemUrl?: string;

  ngOnInit(): void {
    this.orderContext
      .listen('availableCategories')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.makeRecommendations());
    this.orderContext
      .listen('behavior')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((behavior) => {
        // It goes with its member, and so do the recommendations.
        this.canMakeRecommendation ||= !!behavior;
        // The flag never falls back to false. When the behavior is emptied, the list is therefore
        // worked out again without its food, instead of keeping what was made for the last
        // profile.
        this.makeRecommendations();
      });
  }

  makeRecommendations(): void {
    if (!this.canMakeRecommendation) return;
    const { menu, store, behavior, availableCategories } = this.orderContext;
    const time = this.directoryContext.storeClock(store);
    const guest = [this.context.member, behavior?.food] as const;
    // Sold-out items leave the finished list and are not replaced: if six come back and two are
    // sold out, four are kept and counted.
    this.general = this.recommendationManager
      .makeRecommendations(menu, ...guest, 'main', this.max, time, availableCategories)
      .filter(({ item, category }) => !this.isVariationsAllSoldout(item, category));
    this.recommendationCount.emit(this.general.length);
    this.itemUrl = fallbackPicture(this.context.brand, 'item');
  }

  isVariationsAllSoldout(item: Item | undefined, category: Category): boolean {
    return this.cartService.isVariationsAllSoldout(item, category);
  }

  /** The score in per cent. */
  getRecommendationScore(score: number): number {
    // A score of 4 gives 80, and 3.33 gives 67.
    return Math.round((score / BEST_SCORE) * 100);
  }

  itemClicked(category: Category, itemgroup: ItemGroup, item: Item, position: number): void {
    // Positions count from 0 here and from 1 in the tracking, so the first item is reported as 1.
    this.analyticsService.trackNewRecommendedProducts(position + 1, item);
    this.selected.emit({ category, itemgroup, item });
  }

  moreClicked(): void {
    const { storeId, mode } = this.orderContext;
    void this.router.navigate(['order/store', storeId, 'mode', mode, 'recommendation'], {
      queryParams: { back: true },
    });
  }
}
