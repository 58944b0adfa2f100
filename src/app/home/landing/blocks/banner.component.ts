/*
 * Hands the ads from its parent to the shared carousel, with the guest's language, a fixed ratio
 * and a fixed width. While the list is empty it creates no carousel, so nothing is drawn.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Ad } from '../../../model/store/ad';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { LandingBaseComponent } from '../base/landing-base.component';

/** The wide banners of a landing page. They only show, and react to no tap. */
@Component({
  selector: 'app-banner',
  imports: [AdCarouselComponent],
  template: `
    @if (banners.length) {
      <app-ad-carousel
        dots
        overlaid
        [ads]="banners"
        [language]="context.userLang"
        [ratio]="2.925"
        [pw]="1170"
        [useSource]="useSource"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BannerComponent extends LandingBaseComponent {
  @Input() banners: Ad[] = [];
  /**
   * The bare attribute turns it on, as does the text "true"; the text "false" leaves it off.
   */
  @Input({ transform: booleanAttribute }) useSource = false;
}
