/*
 * Leads a hotel guest through the last step of a stay. The stay comes from the hotel service,
 * where an earlier step has put it; without one the page closes all dialogs. Checking out sends
 * the room and its first member to the server. A success ends the stay in the service and moves on
 * to the summary, while a refusal or an error leaves the stay alone and raises an alert.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ApiAnswer } from '../../core/backend/api-answer';
import type { HotelCheckoutData } from '../../engine/hotel/hotel-records';
import { HotelService } from '../../engine/hotel/hotel.service';
import { DialogFrameComponent } from '../../ordering';
import { ThrottleClickDirective } from '../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';
import { readFailure } from '../../ui/failure';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { DateLocalePipe } from '../../ui/pipes/date-locale.pipe';
import { HotelBillComponent } from './hotel-bill.component';

/**
 * The answer, its data and the success flag may each be missing, and each such case counts as a
 * refusal.
 */
type CheckoutAnswer = ApiAnswer<{ success?: boolean; date?: string | number }>;

/** Shows a stay, and checks its guest out. While something is owed it lists the bills instead. */
@Component({
  selector: 'app-hotel-room-checkout-confirm-page',
  imports: [
    DateLocalePipe,
    DialogFrameComponent,
    HotelBillComponent,
    IconComponent,
    PriceDisplayPipe,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './hotel-room-checkout-confirm-page.component.html',
  styleUrl: './hotel-room-checkout-confirm-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HotelRoomCheckoutConfirmPageComponent extends BasePage implements OnInit {
  private readonly hotelService = inject(HotelService);

  /**
   * Read once, at creation: a stay stored later does not reach this page.
   */
  protected readonly checkoutData = this.hotelService.checkoutData;
  protected readonly roomMember = this.checkoutData?.members?.at(0);
  /**
   * No amount counts as 0. A balance of 0 or a credit owes nothing, while 0.01 does.
   */
  protected readonly owes = (this.checkoutData?.outstandingAmount ?? 0) > 0;

  override ngOnInit(): void {
    super.ngOnInit();
    const stay = this.checkoutData;
    // Replaces the list on the stay object itself. Of 30, 0, -30 and a bill with no amount, the 30
    // is kept.
    if (stay) stay.bills = stay.bills?.filter(({ chargeAmount = 0 }) => chargeAmount > 0);
    else this.close();
  }

  protected roomCheckoutNow(stay: HotelCheckoutData): void {
    const body = { room: stay.roomNumber, member: this.roomMember };
    const query = { pmsId: this.context.brand?.pmsId };
    // Both outcomes below switch the busy mark off again; a new branch has to do the same, or it
    // stays up.
    this.dialogService.superloading(true);
    this.dataService
      .postWithBody<CheckoutAnswer | null>('/api/v1/pms/checkout.json', body, query)
      .subscribe({
        next: (answer) =>
          answer?.data?.success
            ? this.showSummary(answer.data.date)
            : this.tellFailure('Unable to checkout. Please try again.'),
        // `||` also replaces an empty text, so the alert is never blank for want of a message.
        error: (error: unknown) =>
          this.tellFailure(readFailure(error).text || this.t.instant('global.network-error')),
      });
  }

  protected close(): void {
    this.routingService.navigateCloseAllModal();
  }

  private showSummary(time?: string | number): void {
    this.dialogService.superloading(false);
    // The stay is ended before the page changes, so the checkout time is already stored when the
    // summary opens.
    this.hotelService.endStay(time);
    this.routingService.navigate(`order/brand/${this.context.brandId}/hotel-checkout`);
  }

  /**
   * The busy mark goes first, then the alert appears.
   */
  private tellFailure(text: string): void {
    this.dialogService.superloading(false);
    this.dialogService.showAlert('', text);
  }
}
