/*
 * Shows the promotions as cards in a swiper, and draws neither cards nor heading when there are
 * none. A tap on a card goes to the inherited `popupImg`, which opens only an ad with images. The
 * heading's link calls `goNews`, so it leads to the brand's news and not to a list of promotions
 * alone.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../model/store/ad';
import { AdCardComponent } from '../../../shared/ads/cards/ad-card.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { SwiperComponent } from '../../../shared/pictures/carousel/swiper.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { AdBlock } from './ad-block';

/** The brand's promotions, in a row that scrolls sideways. */
@Component({
  selector: 'app-promo-items',
  imports: [
    AdCardComponent,
    LocaleStringPipe,
    SectionHeadingComponent,
    SwiperComponent,
    TranslatePipe,
  ],
  template: `
    @if (promos.length) {
      <app-section-heading
        [heading]="'crm.home-page.promotions-for-you' | translate"
        [all]="'crm.home-page.view-all' | translate"
        (allClicked)="goNews()"
      />
      <app-swiper [contents]="promos">
        <ng-template let-promo="content">
          <app-ad-card
            [ad]="promo"
            [language]="context.userLang"
            [line]="promo | i18n: context.userLang : 'subtitle'"
            (tapped)="popupImg(promo)"
          />
        </ng-template>
      </app-swiper>
    }
  `,
  styles: `
    app-ad-card {
      width: min(42vw, 13rem);
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PromoItemsComponent extends AdBlock {
  /**
   * This block neither sorts nor filters them, so the parent passes just those that should show,
   * in their order.
   */
  @Input() promos: Ad[] = [];
}
