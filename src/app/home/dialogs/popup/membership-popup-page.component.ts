import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import type { Ad } from '../../../model/store/ad';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { PopupBase } from './popup-base';
import { ProfileInvitationComponent } from './profile-invitation.component';

/** Asks a member to complete the profile, in the words and with the picture of one of the brand's ads. */
@Component({
  selector: 'app-membership-popup-page',
  imports: [ImgComponent, LocaleStringPipe, ProfileInvitationComponent],
  templateUrl: './membership-popup-page.component.html',
  styleUrls: ['./popup.scss', './membership-popup-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipPopupPageComponent extends PopupBase implements OnInit {
  readonly completeProfilePopup = !!this.navParams.get('completeProfilePopup');
  AdsData: Ad[] = [];

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.completeProfilePopup) {
      this.AdsData = this.adService.filterAds(this.coreContext.ads, 'complete-profile-banner');
    } else {
      this.adService.markAdsAsSeen(this.navParams.handedOver<Ad[]>('adsData') ?? []);
    }
    // With nothing to say it would only lie in the way.
    if (!this.AdsData.length) this.closeClicked();
  }
}
