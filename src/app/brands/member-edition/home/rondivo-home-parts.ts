import { AsyncPipe, DatePipe } from '@angular/common';
import { TranslatePipe } from '@ngx-translate/core';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { AdCardComponent } from '../../../shared/ads/cards/ad-card.component';
import { DishCardComponent } from '../../../shared/ads/cards/dish-card.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { HomeHeaderComponent } from '../../shared/home/home-header.component';
import { CompaignIconComponent } from './compaign-icon.component';
import { PreOrderBannerComponent } from './pre-order-banner.component';

/** What the template of the home page is made of. */
export const HOME_PARTS = [
  AdCardComponent,
  AdCarouselComponent,
  AsyncPipe,
  CompaignIconComponent,
  DatePipe,
  DishCardComponent,
  HomeHeaderComponent,
  IconComponent,
  LocaleStringPipe,
  PreOrderBannerComponent,
  SectionHeadingComponent,
  TranslatePipe,
];
