/*
 * Gathers what the home page shows and starts the member's part of it. While the page is being
 * built, the ads for its three places are picked for a visitor with or without a member, and the
 * brand's decoration is looked up. ngOnInit then lets the base class set up, refreshes the member
 * and opens the popup ads. The links lead on through the inherited go.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { sameId } from '../../../model/id';
import { NewsRowComponent } from '../../../shared/ads/cards/news-row.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { DELAYS } from '../../../util/delays';
import { HomeHeaderComponent } from '../../shared/home/home-header.component';
import { HomePageBase } from '../../shared/home/home-page-base';
import { MemberHomeStart } from '../../shared/home/member-home-start';

/**
 * The brand ids come from the build settings, so the table below is fixed for a build.
 */
const { editionBrands } = BUILD_SETTINGS;

/** How the greeting of each brand of the group is decorated. */
const LOOKS = [
  { brandId: editionBrands.talvero, style: 'tlq-style', picture: 'tlq_header.png' },
  { brandId: editionBrands.cosmira, style: 'csm-style', picture: 'csm_cake.png' },
  { brandId: editionBrands.pembrockSg, style: 'pmksg-style', picture: 'pembrock_frydale.png' },
];

/** Where the app of the group in the Philippines opens. */
@Component({
  selector: 'app-home-page',
  imports: [
    HomeHeaderComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    NewsRowComponent,
    SafeHtmlPipe,
    SectionHeadingComponent,
    TranslatePipe,
  ],
  providers: [MemberHomeStart],
  templateUrl: './ph-home-page.component.html',
  styleUrls: ['../../shared/home/home-frame.scss', './ph-home-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhHomePageComponent extends HomePageBase implements OnInit {
  /**
   * Listed in the component's own providers, so each page gets a new instance that ends with it.
   */
  private readonly start = inject(MemberHomeStart);

  protected override readonly preloaderDelay = DELAYS.phHomePreloader;
  /**
   * Must stand above the three lists, which read it while the fields are being set. It takes
   * hasMember as it is at that moment.
   */
  private readonly audience = { isSignIn: this.hasMember };
  readonly sliderItems = this.adsOf('app-home-slider', this.audience);
  readonly newsItems = this.adsOf('app-home-news', this.audience);
  readonly promoItems = this.adsOf('app-home-promote', this.audience);
  /**
   * Undefined for a brand that is not in LOOKS, which leaves the greeting without a decoration of
   * its own.
   */
  protected readonly look = LOOKS.find(({ brandId }) => sameId(brandId, this.context.brandId));

  override ngOnInit(): void {
    super.ngOnInit();
    // Neither call is awaited: the popup ads do not wait for the member's refresh to finish.
    this.start.refreshMember();
    this.start.openPopupAds();
  }

  goOrderingPage(): void {
    this.go('ordering');
  }

  goNewsPage(): void {
    this.go('news');
  }
}
