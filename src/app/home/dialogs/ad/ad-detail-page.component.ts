/*
 * Shows one ad that the opening page handed over in the navigation parameters, and leaves by going
 * back if none came. The ad's fields decide whether a promotion, a link and a video count as
 * present, while taps go on to `AdTaps`, which orders the promotion or opens the link's target.
 */
import { ChangeDetectionStrategy, Component, inject, Input, type OnInit } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../model/store/ad';
import { detailTarget } from '../../../shared/ads/ad-links';
import { AdTaps } from '../../../shared/ads/ad-taps.service';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { BasePage } from '../../../ui/base-page';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { localized } from '../../../util/localized';
import { safeFrameUrl } from '../../../util/page/safe-content';

/** One ad or news item in full, with the way to what it promotes. */
@Component({
  selector: 'app-ad-detail-page',
  imports: [
    DateLocalePipe,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    SafeHtmlPipe,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './ad-detail-page.component.html',
  styleUrls: [
    '../../../shared/styles/rich-text.scss',
    '../news-article.scss',
    './ad-detail-page.component.scss',
  ],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdDetailPageComponent extends BasePage implements OnInit {
  private readonly adTaps = inject(AdTaps);
  private readonly sanitizer = inject(DomSanitizer);

  /** A wallet's mini program opens no web links. */
  @Input() embedded = this.platformService.isEmbedded();

  readonly ad = this.navParams.handedOver<Ad>('ad');
  readonly imgClass = this.navParams.get('imgClass') ?? '';
  readonly displayDate = this.settingManager.get('showNewsDetailsDate');
  readonly videoEmbed = this.ad?.links?.embed;
  /**
   * Angular takes a frame address only when it is marked as trusted, and the marking turns its own
   * check off, so `safeFrameUrl` must see the address first. Fields are set in order, so `ad` and
   * `videoEmbed` have to stay above this one.
   */
  protected readonly videoUrl = this.sanitizer.bypassSecurityTrustResourceUrl(
    safeFrameUrl(this.videoEmbed?.url),
  );

  protected get hasPromotion(): boolean {
    return !!this.ad?.promotionType && !!this.ad.promotionId;
  }

  /**
   * An app link counts anywhere, a web link only outside a mini program: with a web link alone,
   * the same ad has a link in the browser and none when embedded.
   */
  protected get hasLink(): boolean {
    const { app, default: web } = this.ad?.links ?? {};
    return !!app?.url || (!!web?.url && !this.embedded);
  }

  protected get linkText(): string {
    const { app, default: web } = this.ad?.links ?? {};
    const text = (link?: object) => localized(link, this.context.userLang, 'buttonText');
    return text(app) || text(web) || this.t.instant('crm.news.ad-detail-page.open-link');
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.ad) this.closePromo();
  }

  closePromo(): void {
    this.routingService.back();
  }

  promoClicked(ad: Ad): void {
    this.adTaps.touch();
    this.adTaps.order(ad, this.adTaps.requestFrom(this.navParams), true);
  }

  linkButtonClicked(ad: Ad): void {
    // An ad may have no target at this place; the tap then does nothing.
    const target = detailTarget(ad, this.adTaps.place);
    if (target) this.adTaps.open(target);
  }
}
