/*
 * Lists the brand's featured dishes, or placeholders in their stead, and sends a tapped dish along
 * to the choice of a store. The host app's browser is tried first, with the dish in its deep link.
 * If that does not open, the dish is kept as pending and the platform decides which directory
 * opens and how.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../model/menu/item';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import { DishCardComponent } from '../../../shared/ads/cards/dish-card.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { CarouselComponent } from '../../../shared/pictures/carousel/carousel.component';
import { BaseComponent } from '../../../ui/base.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';

/** What a brand without featured dishes shows in their place. */
const PLACEHOLDERS = 6;
const PLATE = { default: { url: 'assets/images/order-mode/dinein.svg' } };

/** The dishes that the brand recommends. A tap takes one along to the store that the guest picks. */
@Component({
  selector: 'app-home-recommendation',
  imports: [
    CarouselComponent,
    DishCardComponent,
    PriceDisplayPipe,
    SectionHeadingComponent,
    TranslatePipe,
  ],
  templateUrl: './home-recommendation.component.html',
  styleUrl: './home-recommendation.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HomeRecommendationComponent extends BaseComponent {
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly targets = inject(TargetService);

  /**
   * Read once, when the component is created. Only a missing list brings the placeholders; an
   * empty one stays empty. Placeholders carry no id, which the tap below has to allow for.
   */
  readonly journeyItems: readonly Partial<Item>[] =
    this.context.featuredItems ??
    Array.from({ length: PLACEHOLDERS }, () => ({
      name: this.t.instant('home.components.home-recommendation.placeholder') as string,
      images: PLATE,
    }));

  orderClicked({ id }: Partial<Item>): void {
    const { routingService, platformService } = this;
    // A placeholder gives an empty addItemId. It also leaves no pending item behind, yet the guest
    // still gets to the directory.
    const deeplink = { addItemId: id ?? '' };
    // Once this browser opens, the deep link carries the dish, so returning here keeps it from
    // being stored as pending as well.
    if (routingService.canOpenSdkBrowser({ toBrandDirectory: true, deeplink })) return;

    // It waits until a menu is open, whichever way leads there.
    if (id) this.deepLinkService.addPendingItem(id, false);
    // The fallback keeps the word 'undefined' out of the address. Brand 12 leads to
    // 'crm/brand/12/directory'.
    const brandId = String(this.context.brandId ?? '');
    const memberDirectory = `crm/brand/${brandId}/directory`;
    // The first platform that matches wins, so the order of these tests counts wherever more than
    // one could be true.
    if (platformService.isSDK()) {
      const queryParams = { action: 'changeLoc' };
      routingService.navigateModal(`directory/brand/${brandId}`, {}, { queryParams });
    } else if (platformService.isApp()) {
      this.targets.navigateByUrl(`/app/directory/brand/${brandId}`, location.href);
    } else if (platformService.isDesktop()) {
      routingService.navigateModal(memberDirectory, { mode: 'takeaway', back: true });
    } else {
      routingService.navigate(memberDirectory, { queryParams: { mode: 'takeaway', back: true } });
    }
  }
}
