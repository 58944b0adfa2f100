import { TranslatePipe } from '@ngx-translate/core';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { NewsRowComponent } from '../../../shared/ads/cards/news-row.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { HtmlTextPipe } from '../../../ui/pipes/html-text.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { HomeHeaderComponent } from '../../shared/home/home-header.component';

/** What the template of the standard home page is made of. */
export const HOME_PARTS = [
  AdCarouselComponent,
  DateLocalePipe,
  HomeHeaderComponent,
  HtmlTextPipe,
  IconComponent,
  LocaleStringPipe,
  NewsRowComponent,
  SectionHeadingComponent,
  TranslatePipe,
];
