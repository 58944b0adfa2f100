/*
 * Picks the ads for the member home's promotion slot when the component is created, and again
 * whenever the screen class changes, so the template reads a ready list instead of filtering on
 * each pass. The handlers for taps only navigate: an ad opens as a modal, while the rewards and
 * the full list are pages of the current brand.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AdService } from '../../../core/ads/ad.service';
import { MemberContext } from '../../../core/context/member/member-context';
import { screenClassChanges } from '../../../core/shell/screen-class-changes';
import type { Ad } from '../../../model/store/ad';
import { AdCardComponent } from '../../../shared/ads/cards/ad-card.component';
import { SectionHeadingComponent } from '../../../shared/ads/cards/section-heading.component';
import { BaseComponent } from '../../../ui/base.component';

/** The brand's offers of the moment, as cards that open in full. */
@Component({
  selector: 'app-special-offer',
  imports: [AdCardComponent, DatePipe, SectionHeadingComponent, TranslatePipe],
  templateUrl: './special-offer.component.html',
  styleUrl: './special-offer.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SpecialOfferComponent extends BaseComponent {
  private readonly adService = inject(AdService);
  private readonly memberContext = inject(MemberContext);

  /**
   * The initializer already calls a method that reads both injected services, so this field has to
   * stay below them.
   */
  promoItems = this.offersForScreen();

  constructor() {
    super();
    // Without an argument, takeUntilDestroyed needs an injection context, which the constructor
    // provides and a later hook such as ngOnInit would not.
    screenClassChanges()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.promoItems = this.offersForScreen()));
  }

  /** How many of them show at once. */
  protected get shown(): number {
    return this.platformService.isDesktop() ? 8 : 2;
  }

  openOffer(ad: Ad): void {
    this.routingService.navigateModal('directory/ad', { ad });
  }

  goRewards(): void {
    this.routingService.navigate(`/app/rewards/brand/${this.context.brandId ?? ''}`);
  }

  showAll(): void {
    this.routingService.navigate(`/crm/brand/${this.context.brandId ?? ''}/promotions`);
  }

  private offersForScreen(): Ad[] {
    // Read anew on each run, so a recomputed list reflects the visitor's current state.
    const isSignIn = !this.memberContext.isGuest();
    return this.adService.filterAds(this.context.ads, 'crm-home-promote', { isSignIn });
  }
}
