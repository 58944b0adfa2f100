import { Directive, inject } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import type { Ad } from '../../../model/store/ad';
import { groupSignIn } from '../../../platform/navigation/targets/home';
import { MembershipQrCodeDisplayComponent } from '../../../shared/qr/membership-qr-code-display.component';
import { HomePageBase } from '../../shared/home/home-page-base';
import { slidesInView } from '../../shared/home/slides-in-view';

/** The keys of the texts in which the two homes differ. */
export interface QuiloTexts {
  greeting: string;
  have: string;
  points: string;
  welcome: string;
  join: string;
  joinNow: string;
  trending: string;
}

/** The home page of the Quilo brands: the member's points, or the way to join, and what is new. */
@Directive()
export abstract class QuiloHomeBase extends HomePageBase {
  private readonly bottomSheet = inject(MatBottomSheet);

  protected abstract readonly texts: QuiloTexts;
  /** Whether a tap on an ad opens it. */
  protected readonly opensAds: boolean = false;
  readonly homeSwiper = this.bannersOf('app-home-slider');
  protected readonly perView$ = slidesInView([
    [320, 1.2],
    [640, 2],
    [960, 3.5],
    [1440, 4],
  ]);

  onMembership(): void {
    this.go('membership');
  }

  onNews(): void {
    this.go('news');
  }

  onQrCode(): void {
    this.bottomSheet.open(MembershipQrCodeDisplayComponent);
  }

  onLogin(): void {
    this.routingService.navigateModal(groupSignIn(this.context));
  }

  newsItemClick(ad: Ad): void {
    if (ad.images) this.handleNewsClick(ad);
  }
}
