import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../model/store/ad';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { AdCardComponent } from '../../../shared/ads/cards/ad-card.component';
import { NewsRowComponent } from '../../../shared/ads/cards/news-row.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { AdBlock } from './ad-block';

/** The brand's news: a slider, cards and rows. */
@Component({
  selector: 'app-news-items',
  imports: [
    AdCardComponent,
    AdCarouselComponent,
    DatePipe,
    IconComponent,
    LocaleStringPipe,
    NewsRowComponent,
    SectionHeadingComponent,
    TranslatePipe,
  ],
  templateUrl: './news-items.component.html',
  styleUrl: './news-items.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewsItemsComponent extends AdBlock {
  /** Those of the slider. */
  @Input() ads: Ad[] = [];
  /** Those with a card. */
  @Input() news: Ad[] = [];
  /** Those with a row. */
  @Input() newsList: Ad[] = [];
}
