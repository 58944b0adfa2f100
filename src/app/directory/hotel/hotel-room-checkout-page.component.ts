/*
 * The page hands one `RoomCheck` to the room form and works with the same object itself, so the
 * button opens when the form's entries are valid and `nextClicked` reads those entries for the
 * request. A stay that comes back is put into `HotelService` and the confirm page opens over this
 * one. With no stay, the guest chooses between another try and leaving the dialogs.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { HotelCheckoutData } from '../../engine/hotel/hotel-records';
import { HotelService } from '../../engine/hotel/hotel.service';
import { DialogFrameComponent } from '../../ordering';
import { ThrottleClickDirective } from '../../shared/directives/throttle-click.directive';
import { RoomCheck } from '../../shared/hotel/room-check';
import { RoomFormComponent } from '../../shared/hotel/room-form.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';

/** The first step of leaving the hotel: the guest names their room, to see its bills. */
@Component({
  selector: 'app-hotel-room-checkout-page',
  imports: [DialogFrameComponent, RoomFormComponent, ThrottleClickDirective, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'directory.pages.hotel-room-checkout-page.title' | translate">
      <form class="form-page" novalidate>
        <app-room-form
          requiredKey="directory.pages.hotel-room-checkout-page.required"
          [check]="roomCheck"
        />
        <button
          type="submit"
          class="next plain"
          appThrottleClick
          [class.off]="!roomCheck.isValid"
          [disabled]="!roomCheck.isValid"
          (throttleClick)="nextClicked()"
        >
          {{ 'next' | translate }}
        </button>
      </form>
    </app-dialog-frame>
  `,
  styleUrl: './room-page.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HotelRoomCheckoutPageComponent extends BasePage implements OnInit {
  private readonly hotelService = inject(HotelService);

  protected readonly roomCheck = new RoomCheck();

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.roomCheck.isDefined) this.roomCheck.tellUndefined();
  }

  protected nextClicked(): void {
    // The details are spread first, so `pmsId` and `fields` from here win over entries of the same
    // name.
    const params = { ...this.roomCheck.details, pmsId: this.context.brand?.pmsId, fields: 'bill' };
    // An empty array is truthy, so testing `stay` alone would take `[]` for a stay and open the
    // bills. Null and undefined end in the retry as well.
    this.roomCheck.verify<HotelCheckoutData | []>(params).subscribe((stay) => {
      // For a room that it does not know, the hotel answers an empty list.
      if (stay && !Array.isArray(stay)) this.showBills(stay);
      else this.offerRetry();
    });
  }

  private showBills(stay: HotelCheckoutData): void {
    // Stored before the navigation, since the route is given no data of its own.
    this.hotelService.setCheckoutData(stay);
    this.routingService.navigateModal('directory/hotel-room-checkout-confirm');
  }

  /**
   * Trying again needs no code: any answer but 'cancel' leaves the page and its `roomCheck` as
   * they are.
   */
  private offerRetry(): void {
    this.dialogService
      .showConfirm(
        this.t.instant('directory.pages.hotel-room-checkout-page.verification-failed'),
        this.t.instant('directory.pages.hotel-room-checkout-page.incorrect-information'),
        {
          okText: this.t.instant('directory.pages.hotel-room-checkout-page.retry'),
          cancelText: this.t.instant('directory.pages.hotel-room-checkout-page.back-to-home'),
        },
      )
      .subscribe((answer) => answer === 'cancel' && this.routingService.navigateCloseAllModal());
  }
}
