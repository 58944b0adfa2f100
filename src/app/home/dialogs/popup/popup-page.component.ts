/*
 * Chooses slides from the ads its opener hands over, marks ads as seen, and routes a tap on one of
 * them. The flags in the navigation parameters decide at creation which slides there are; ngOnInit
 * then closes the popup if it has neither slides nor a profile invitation. A tap leads either to
 * ordering a promotion or to the ad's link.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../model/store/ad';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { popupTarget } from '../../../shared/ads/ad-links';
import { AdTaps } from '../../../shared/ads/ad-taps.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { localized } from '../../../util/localized';
import { PopupBase } from './popup-base';
import { ProfileInvitationComponent } from './profile-invitation.component';

/** Shows ads over the page. Its opener has chosen them; here they are marked as seen. */
@Component({
  selector: 'app-popup-page',
  imports: [AdCarouselComponent, IconComponent, ProfileInvitationComponent, TranslatePipe],
  templateUrl: './popup-page.component.html',
  styleUrls: ['./popup.scss', './popup-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PopupPageComponent extends PopupBase implements OnInit {
  private readonly adTaps = inject(AdTaps);

  /** What to show. The paid ad comes before the others. */
  readonly paidPopup = !!this.navParams.get('paidPopup');
  readonly advertisement = !!this.navParams.get('advertisement');
  readonly completeProfilePopup = !!this.navParams.get('completeProfilePopup');

  readonly lang = this.context.userLang;
  /**
   * Must stay below the flags and above `slides`: slidesToShow reads all of them while the fields
   * are being initialised.
   */
  readonly AdsData = this.navParams.handedOver<Ad[]>('adsData') ?? [];
  readonly slides = this.slidesToShow();

  protected readonly brandName = localized(this.context.brand, this.lang);

  /** Our own words, as markup. */
  protected get benefits(): string {
    const texts = ['first', 'second'].map((name) =>
      this.t.instant(`crm.news.popup-page.completeProfilePopup-benefit-${name}`),
    );
    // Joined with an empty string, since an array put into the template string directly would
    // leave commas between the items.
    return `<ul>${texts.map((text) => `<li>${text}</li>`).join('')}</ul>`;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // Ads handed over with a bare profile invitation are not marked, as slidesToShow returns none
    // of them in that case.
    if (this.paidPopup || !this.completeProfilePopup) this.adService.markAdsAsSeen(this.AdsData);
    if (!this.completeProfilePopup && !this.slides.length) this.closeClicked();
  }

  openLinkClicked(ad: Ad): void {
    this.adTaps.touch();
    if (ad.promotionType && ad.promotionId) {
      // An ad with a promotion ends here and its link is not looked at. If order reports no
      // success, the popup is closed.
      if (!this.adTaps.order(ad, this.adTaps.requestFrom(this.navParams)))
        this.coreRoutingService.navigateCloseModal();
      return;
    }
    const target = popupTarget(ad, { ...this.adTaps.place, language: this.lang });
    if (!target) this.coreRoutingService.navigateCloseModal();
    else if (target.opens !== 'app') this.adTaps.open(target);
    else {
      // A target inside the app opens only once the modals are closed; other targets open at once.
      const actionAfterClosed = () => this.adTaps.open(target);
      this.coreRoutingService.navigateCloseAllModal({ actionAfterClosed });
    }
  }

  private slidesToShow(): Ad[] {
    // The paid flag wins over the other two: of three ads handed over, only the first becomes a
    // slide.
    if (this.paidPopup) return this.AdsData.slice(0, 1);
    if (!this.advertisement || this.completeProfilePopup) return [];
    // A food court shows its stalls' ads too, and some of them are words alone.
    const isCourt = !!this.context.court || this.router.url.includes('court');
    return isCourt ? this.AdsData.filter(({ images }) => images?.['default']) : this.AdsData;
  }
}
