import { ChangeDetectionStrategy, Component, inject, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { BANNER } from '../../../shared/ads/first-picture';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { HomeHeaderComponent } from '../../shared/home/home-header.component';
import { HomePageBase } from '../../shared/home/home-page-base';
import { MemberHomeStart } from '../../shared/home/member-home-start';
import { isTopTier, nextTierName, remainingPoints } from './tier-hint';

/** Where the app of Quorel opens: a dark page with the member's tier, and the ways to order. */
@Component({
  selector: 'app-home-page',
  imports: [
    AdCarouselComponent,
    HomeHeaderComponent,
    IconComponent,
    LocaleStringPipe,
    TranslatePipe,
  ],
  providers: [MemberHomeStart],
  templateUrl: './quorel-home-page.component.html',
  styleUrls: ['../../shared/home/home-frame.scss', './quorel-home-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuorelHomePageComponent extends HomePageBase implements OnInit {
  private readonly start = inject(MemberHomeStart);

  @Input() menuPath = 'appside/menu';

  protected readonly banner = { ...BANNER, width: 1000 };
  readonly homeBanner = this.bannersOf('app-home-banner', this.banner);
  readonly homeSwiper = this.bannersOf('app-home-slider', this.banner);

  protected readonly tiles = [
    { icon: 'list_alt', text: 'app.home-page.order-history', open: () => this.goOrderHistory() },
    { icon: 'storefront', text: 'app.home-page.store-list', open: () => this.goStoreList() },
    { icon: 'alternate_email', text: 'app.home-page.contact-us', open: () => this.goContactUs() },
  ];

  get isMax(): boolean {
    return isTopTier(this.policies, this.memberContext.membership);
  }

  protected get hintValues(): object {
    const { membership } = this.memberContext;
    const points = remainingPoints(membership);
    // The text may be about money, where a point is worth a dollar.
    return { points, money: points, tier: nextTierName(this.policies, membership) };
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.start.refreshMember();
  }

  goDinein(): void {
    this.go('ordering');
  }

  /** As a page below the home page: without the tab bar. */
  goOrderHistory(): void {
    this.go('reorder', { back: true });
  }

  goStoreList(): void {
    this.go('stores');
  }

  /** The form does not take over the query of this page. */
  goContactUs(): void {
    void this.router.navigateByUrl(`/app/settings/brand/${this.context.brandId ?? ''}/contact-us`);
  }

  private get policies() {
    return this.context.crm?.memberTierPolicies;
  }
}
