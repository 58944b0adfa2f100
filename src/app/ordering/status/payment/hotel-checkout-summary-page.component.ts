/*
 * Shows the summary of a hotel check-out from what HotelService holds. It requests nothing itself
 * and takes the data once, at construction, so the service has to be filled before the page opens.
 * A later replacement of the service's data does not reach a page that is already there.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** Confirms that a hotel guest has checked out of the room. */
@Component({
  selector: 'app-hotel-checkout-summary-page',
  imports: [
    ContainerLayoutComponent,
    DateLocalePipe,
    IconComponent,
    LocaleStringPipe,
    NavBarComponent,
    TranslatePipe,
  ],
  templateUrl: './hotel-checkout-summary-page.component.html',
  styles: `
    h2.card-title {
      font: var(--type-name);
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HotelCheckoutSummaryPageComponent extends BasePage {
  protected readonly checkoutData = inject(HotelService).checkoutData;
  /**
   * Takes the first member alone, even if the stay has several. It is undefined without check-out
   * data or with an empty list.
   */
  protected readonly memberData = this.checkoutData?.members?.at(0);
  protected readonly homeUrl = this.routingService.getHome('')[0];
}
