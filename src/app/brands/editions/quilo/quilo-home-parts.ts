import { AsyncPipe } from '@angular/common';
import { TranslatePipe } from '@ngx-translate/core';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { HomeHeaderComponent } from '../../shared/home/home-header.component';

/** What the template of the two homes is made of. */
export const QUILO_PARTS = [
  AdCarouselComponent,
  AsyncPipe,
  HomeHeaderComponent,
  IconComponent,
  SafeHtmlPipe,
  SectionHeadingComponent,
  TranslatePipe,
];
