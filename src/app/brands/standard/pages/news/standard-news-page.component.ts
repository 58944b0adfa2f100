/*
 * Picks two lists out of the context's ads, promotions and news, once when the page is created.
 * Both go to the ad list component, which reports taps back: an opened item leads to a modal, and
 * an ordered promotion goes to the ad tap service with the current brand. The sign-in state that
 * the filter is given is therefore the one at creation.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../../model/store/ad';
import { AdListsComponent } from '../../../../shared/ads/ad-lists.component';
import { AdTaps } from '../../../../shared/ads/ad-taps.service';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';

/** The brand's promotions and news. */
@Component({
  selector: 'app-news-page',
  imports: [AdListsComponent, ContainerLayoutComponent, NavBarComponent, TranslatePipe],
  hostDirectives: [UsesPatterns],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        [title]="'app.news-page.news' | translate"
        [back]="canBack()"
        [menu]="hasMenu()"
      />
      <main center class="page-body">
        <app-ad-lists
          [promoData]="promoData"
          [newsData]="newsData"
          [language]="context.userLang"
          (opened)="newsItemClick($event)"
          (ordered)="promoAddToCardClicked($event)"
        />
      </main>
    </app-container-layout>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardNewsPageComponent extends BasePage {
  private readonly adTaps = inject(AdTaps);

  readonly promoData = this.adsOf('app-promote');
  readonly newsData = this.adsOf('app-news');

  newsItemClick(ad: Ad): void {
    // An ad without `images` stays closed: the tap has no effect.
    if (ad.images) this.routingService.navigateModal('directory/ad', { ad });
  }

  promoAddToCardClicked(ad: Ad): void {
    this.adTaps.order(ad, { brandId: this.context.brandId });
  }

  /**
   * The fields above call this while the object is being built, so it can use only what is set by
   * then: `context` and `adService` come from the base class, whereas a field declared below the
   * lists would still be undefined.
   */
  private adsOf(trigger: string): Ad[] {
    const isSignIn = this.context.isSignedIn();
    return this.adService.filterAds(this.context.ads, trigger, { isSignIn });
  }
}
