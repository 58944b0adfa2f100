/*
 * Offers the brand's featured items and starts an order from the chosen one. The brand, the list
 * and the address's parameters are read once, when the block is created, so a later replacement in
 * the context is not seen. A choice first leaves the item with the deep link service and then
 * passes one request to the shared order flow.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../model/menu/item';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { GridListComponent } from '../../../shared/page/grid-list/grid-list.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { LandingBaseComponent } from '../base/landing-base.component';

/** The dishes that the brand is proud of. A tap takes one along to the menu. */
@Component({
  selector: 'app-featured-items',
  imports: [
    GridListComponent,
    ImgComponent,
    LocaleStringPipe,
    SectionHeadingComponent,
    TranslatePipe,
  ],
  templateUrl: './featured-items.component.html',
  styleUrl: './featured-items.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FeaturedItemsComponent extends LandingBaseComponent {
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly ordering = inject(OrderNowService);

  @Input() storeMode = false;
  /** False while there is no menu to go to. */
  @Input() ready = true;

  readonly featuredItems = this.context.featuredItems ?? [];
  readonly brand = this.context.brand;
  readonly mode = this.navParams.get('mode');
  readonly spot = this.navParams.get('spot');
  readonly key = this.navParams.get('key');
  private readonly storeId = this.navParams.get('storeId');

  /**
   * False without a brand or with any other setting. The request carries it as
   * `ignoreMenuFirstFlow`.
   */
  isOrderModeSelectionOnItemClick(): boolean {
    return this.brand?.orderModeSelection === 'onItemClick';
  }

  /** The item waits for the menu page, which offers it to the guest. */
  orderClicked(item: Item): void {
    // Leaves before anything is stored; otherwise the item would stay pending with no menu to take
    // it.
    if (!this.ready) return;
    const { storeMode, storeId, mode, key, spot, brand } = this;
    // Comes before the order flow, so that the item is already waiting when the menu opens. The
    // item's own id is used when it has no back-end id.
    this.deepLinkService.addPendingItem(item.backendId ?? item.id, false, true);
    this.ordering.orderNowHandle({
      storeMode,
      storeId,
      mode,
      brandId: brand?.id,
      key,
      spot,
      ignoreMenuFirstFlow: this.isOrderModeSelectionOnItemClick(),
    });
  }
}
