import { AsyncPipe } from '@angular/common';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../../core/ui/pipes/safe-html.pipe';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { SectionHeadingComponent } from '../../../shared/ads/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { HomeHeaderComponent } from '../../shared/home-header.component';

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
