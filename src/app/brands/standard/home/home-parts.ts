import { TranslatePipe } from '@ngx-translate/core';
import { DateLocalePipe } from '../../../core/ui/pipes/date-locale.pipe';
import { HtmlTextPipe } from '../../../core/ui/pipes/html-text.pipe';
import { LocaleStringPipe } from '../../../core/ui/pipes/locale-string.pipe';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { NewsRowComponent } from '../../../shared/ads/news-row.component';
import { SectionHeadingComponent } from '../../../shared/ads/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { HomeHeaderComponent } from '../../shared/home-header.component';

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
