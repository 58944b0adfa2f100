/*
 * Gives the frame's template its services and two conditions, one for the benefits and one for the
 * summary. Both are getters, so they follow the state at each change detection. They take the
 * screen size from different sources: the benefits ask the platform service, the summary asks the
 * checkout state.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformService } from '../../../core/shell/platform.service';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { CartCheckoutComponent } from '../lines/cart-checkout.component';
import { CheckoutState } from '../page/checkout-state';
import { CheckoutPricing } from '../pricing/checkout-pricing';
import { BenefitsSectionComponent } from './sections/benefits-section.component';
import { TopBarComponent } from './top-bar.component';

/** What stands around an order's or a bill's column: the bars and, on a wide screen, the summary. */
@Component({
  selector: 'app-checkout-frame',
  imports: [
    BenefitsSectionComponent,
    CartCheckoutComponent,
    ContainerLayoutComponent,
    EmptyListComponent,
    IconComponent,
    NavBarComponent,
    TopBarComponent,
    TranslatePipe,
  ],
  templateUrl: './checkout-frame.component.html',
  styleUrl: './checkout-frame.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckoutFrameComponent {
  protected readonly location = inject(Location);
  protected readonly platformService = inject(PlatformService);
  protected readonly state = inject(CheckoutState);
  protected readonly pricing = inject(CheckoutPricing);

  /**
   * Needs a desktop size by the platform service, the state's consent, and an order that is not
   * from the e-shop. It does not ask whether there is an order, as `hasSummary` does.
   */
  protected get hasBenefits(): boolean {
    return (
      this.platformService.isDesktop() && this.state.showBenefitsContainer && !this.state.isEShop
    );
  }

  /** The summary keeps the size class of the start, like the panel that stands in for it on a phone. */
  protected get hasSummary(): boolean {
    // A page that opened narrow and was widened later still gets false here, even if the platform
    // service now reports a desktop. `CheckoutColumnComponent` asks `state.isDesktop()` too when
    // it decides on its own breakdown, so a change to this condition must be matched there.
    return this.state.haveOrder && this.state.isDesktop();
  }
}
