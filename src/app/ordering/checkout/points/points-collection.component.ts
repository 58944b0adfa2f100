/*
 * Lets the guest choose the programme for the points of the order, and works out the texts that go
 * with the choice. The chosen tab lives in CheckoutState, not here, and the getters derive the
 * messages and the tier from shared services each time they are read, so nothing in this class has
 * to be kept in step with them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { type MemberTier, tierByName, tierTitle } from '../../../shared/member/hub/tiers';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { CheckoutState } from '../page/checkout-state';
import { PARTNER_TAB, PartnerCard } from './partner-card';
import { PartnerPanelComponent } from './partner-panel.component';
import { type PointCollectionType, pointMessages } from './point-messages';

/**
 * The partner's entry has to stand at the index that PARTNER_TAB holds, since pointCollectionType
 * compares the selected index with that constant.
 */
const TABS = [
  { logo: 'assets/images/rdvohk/zelmoRewards.png', name: 'byod.pages.checkout-page.own-points' },
  {
    logo: 'assets/images/rdvohk/rdvohk-logo-kavrilo2.svg',
    name: 'byod.pages.checkout-page.partner-points',
  },
];

/** The guest picks which programme gets the points of this order: the brand's or the partner's. */
@Component({
  selector: 'app-checkout-points-collection',
  imports: [ArrowKeysDirective, ImgComponent, PartnerPanelComponent, TranslatePipe],
  templateUrl: './points-collection.component.html',
  styleUrl: './points-collection.component.scss',
  host: { id: 'section-points-collection', class: 'page-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PointsCollectionComponent {
  private readonly context = inject(MainContext);
  private readonly orderManager = inject(OrderManager);
  private readonly routingService = inject(RoutingService);
  private readonly deepLinkService = inject(DeepLinkService);
  protected readonly memberContext = inject(MemberContext);
  protected readonly state = inject(CheckoutState);
  protected readonly partnerCard = inject(PartnerCard);

  protected readonly tabs = TABS;

  /**
   * Any index other than PARTNER_TAB counts as the brand's tab.
   */
  protected get pointCollectionType(): PointCollectionType {
    return this.state.selectedPointCollectionTabIndex === PARTNER_TAB ? 'kavrilo' : 'default';
  }

  /**
   * The card of the member's record and the number on the order are separate facts. A guest who is
   * no member and has only the number on the order gets the "binded" message alone, on either tab.
   */
  protected get messages(): string[] {
    return pointMessages(this.pointCollectionType, {
      member: this.memberContext.isMember(),
      card: !!this.partnerCard.memberCardNo,
      onOrder: !!this.orderManager.order?.kavriloId,
      verified: this.partnerCard.isVerified,
      atTable: this.state.isAtTable,
    });
  }

  /**
   * Any link of this chain may be missing; tierByName is then asked with undefined.
   */
  protected get tier(): MemberTier | undefined {
    return tierByName(this.memberContext.member?.membership?.memberTierPolicy?.name);
  }

  protected get tierTitle(): string | undefined {
    return tierTitle(this.tier, this.context.userLang);
  }

  protected goLogin(): void {
    // Set before the navigation starts, so that the target is known by the time the sign-in opens.
    this.deepLinkService.loginResource = 'checkout';
    this.routingService.goLogin();
  }
}
