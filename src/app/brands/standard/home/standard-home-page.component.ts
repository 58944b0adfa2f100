import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../../core/ui/base-page';
import { DateLocalePipe } from '../../../core/ui/pipes/date-locale.pipe';
import { HtmlTextPipe } from '../../../core/ui/pipes/html-text.pipe';
import { LocaleStringPipe } from '../../../core/ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../core/delays';
import type { Ad } from '../../../engine/models/store/ad';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { NewsRowComponent } from '../../../shared/ads/news-row.component';
import { SectionHeadingComponent } from '../../../shared/ads/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { HomeHeaderComponent } from '../../shared/home-header.component';

/**
 * Where the app opens: the brand's banners and news, and the way to become a member. It does without
 * the usual frame, which would bring the code of ordering to the first screen.
 */
@Component({
  selector: 'app-home-page',
  imports: [
    AdCarouselComponent,
    DateLocalePipe,
    HomeHeaderComponent,
    HtmlTextPipe,
    IconComponent,
    LocaleStringPipe,
    NewsRowComponent,
    SectionHeadingComponent,
    TranslatePipe,
  ],
  templateUrl: './standard-home-page.component.html',
  styleUrl: './standard-home-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardHomePageComponent extends BasePage implements OnInit {
  readonly homeBanner = this.adsOf('app-home-banner');
  readonly homeSwiper = this.adsOf('app-home-slider');
  readonly homeNews = this.adsOf('app-home-news-list');

  protected get firstName(): string {
    const { member } = this.memberContext;
    return member?.firstName || member?.name || '';
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // The shell's own picture goes with the preloader, and must not give way to a blank page.
    const delay = this.platformService.isNative() ? DELAYS.homePreloader : 0;
    if (delay) setTimeout(() => this.routingService.dismissPreLoader(), delay);
    else this.routingService.dismissPreLoader();
  }

  goLogin(): void {
    this.routingService.navigateModal(`auth/login/brand/${this.context.brandId ?? ''}`);
  }

  handleNewsClick(ad: Ad): void {
    this.routingService.navigateModal('directory/ad', { ad });
  }

  private adsOf(trigger: string): Ad[] {
    return this.adService.filterAds(this.context.ads, trigger);
  }
}
