/*
 * Lists the ads whose trigger is crm-home-promote and opens a tapped one in a modal, handing over
 * the ad itself. The list is a snapshot: it is built when the component is created and rebuilt
 * when screenClassChanges emits. A change to the ads or to the member in between does not show
 * until the next rebuild.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { screenClassChanges } from '../../core/shell/screen-class-changes';
import type { Ad } from '../../model/store/ad';
import { AdCardComponent } from '../../shared/ads/cards/ad-card.component';
import { EmptyListComponent } from '../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';

/** All offers of the moment, of which the member home shows the first. */
@Component({
  selector: 'app-promo-page',
  imports: [
    AdCardComponent,
    ContainerLayoutComponent,
    DatePipe,
    EmptyListComponent,
    NavBarComponent,
    TranslatePipe,
  ],
  templateUrl: './promo-page.component.html',
  styleUrl: './promo-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PromoPageComponent extends BasePage {
  promoItems = this.promotionsForScreen();

  constructor() {
    super();
    // Stays in the constructor because takeUntilDestroyed without an argument must run in an
    // injection context.
    screenClassChanges()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.promoItems = this.promotionsForScreen()));
  }

  promoItemClick(ad: Ad): void {
    this.routingService.navigateModal('directory/ad', { ad });
  }

  private promotionsForScreen(): Ad[] {
    const isSignIn = !this.memberContext.isGuest();
    // No orderMode or storeId is passed, so an ad limited to certain modes or stores is left out
    // here. An ad limited to members passes only when isSignIn is true.
    return this.adService.filterAds(this.context.ads, 'crm-home-promote', { isSignIn });
  }
}
