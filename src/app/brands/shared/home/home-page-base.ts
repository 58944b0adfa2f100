import { Directive, type OnInit } from '@angular/core';
import type { Params } from '@angular/router';
import type { AdFilterOptions } from '../../../core/ads/ad-rules';
import type { Ad } from '../../../model/store/ad';
import { BANNER, fetchFirstPicture } from '../../../shared/ads/first-picture';
import { BasePage } from '../../../ui/base-page';
import { DELAYS } from '../../../util/delays';

/** The base of the editions' home pages. */
@Directive()
export abstract class HomePageBase extends BasePage implements OnInit {
  /** The shell's own picture goes with the preloader, and must not give way to a blank page. */
  protected readonly preloaderDelay: number = DELAYS.homePreloader;

  /** A device guest has a session, too, and a stored member may have none. */
  get hasMember(): boolean {
    return this.memberContext.isSignedIn() && this.memberContext.isMember();
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const dismiss = () => this.routingService.dismissPreLoader();
    if (this.platformService.isNative()) setTimeout(dismiss, this.preloaderDelay);
    else dismiss();
  }

  /** Opens a page of the app. */
  protected go(page: string, queryParams?: Params): void {
    this.routingService.navigate(`app/${page}/brand/${this.context.brandId ?? ''}`, {
      queryParams,
    });
  }

  goLogin(): void {
    this.routingService.navigateModal(`auth/login/brand/${this.context.brandId ?? ''}`);
  }

  handleNewsClick(ad: Ad): void {
    this.routingService.navigateModal('directory/ad', { ad });
  }

  /** Without options, those that are for everybody. */
  protected adsOf(trigger: string, options?: AdFilterOptions): Ad[] {
    return this.adService.filterAds(this.context.ads, trigger, options);
  }

  /** The ads of a carousel. The picture that it draws of the first is fetched at once. */
  protected bannersOf(trigger: string, picture = BANNER): Ad[] {
    const ads = this.adsOf(trigger);
    fetchFirstPicture(ads, this.context.userLang, picture);
    return ads;
  }
}
