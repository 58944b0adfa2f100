/*
 * Checks a hotel room with the back end, has the guest confirm it, and only then starts the
 * payment. The form and this component share one room check, which holds the fields, their values
 * and the request. A found guest leads to the confirmation dialog, and its "ok" passes the charge
 * and the guest on to the page. An empty answer gives an alert, and a failed request gives the
 * error dialog. Once the order is posted, the guest is sent on to it.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import type { RoomMember } from '../../../engine/hotel/hotel-records';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { Data } from '../../../model/data';
import { Member } from '../../../model/member/member';
import { RoomCheck, type RoomDetails } from '../../../shared/hotel/room-check';
import { RoomFormComponent } from '../../../shared/hotel/room-form.component';
import { readFailure } from '../../../ui/failure';
import { BasePaymentComponent } from '../../framework/base/base-payment.component';
import type { PaymentStarted, PostedOrderResponse } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import {
  ChargeToRoomConfirmDialogComponent,
  type RoomConfirmData,
} from './charge-to-room-confirm-dialog.component';
import {
  ChargeToRoomErrorDialogComponent,
  type RoomErrorData,
} from './charge-to-room-error-dialog.component';

/** The hotel's word for a room on whose bill nothing may be put. */
const BARRED = 'PMS_NO_POST';

/** Puts the order on the bill of a hotel room, once the hotel has found its guest. */
@Component({
  selector: 'app-pms-charge-to-room',
  imports: [RoomFormComponent],
  template: ` <app-room-form requiredKey="pay.components.required" [check]="roomCheck" /> `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PmsChargeToRoomComponent extends BasePaymentComponent implements OnInit {
  static override readonly row: OwnRow = {
    gateway: 'pms',
    method: 'charge-to-room',
    name: 'charge-to-room',
    icons: ['chargetoroom'],
    heading: 'pay.components.pms.pms-charge-to-room.charge-to-room-desc',
  };

  private readonly hotelService = inject(HotelService);

  protected readonly roomCheck = new RoomCheck();

  /**
   * A stored room fills the form only if it has an id: { id: 9, room: 88 } does, { room: 88 }
   * leaves it empty. Where the brand defines no fields the guest is told at once.
   */
  override ngOnInit(): void {
    super.ngOnInit(false);
    const provedRoom = this.hotelService.getHotelRoomData();
    if (provedRoom?.id) this.roomCheck.fillFrom(provedRoom);
    if (!this.roomCheck.isDefined) this.roomCheck.tellUndefined();
  }

  /**
   * Both forms count, the contact fields of the base and the room's own.
   */
  override isValid(): boolean {
    return this.guestInputForm.valid && this.roomCheck.isValid;
  }

  override touchFields(): void {
    super.touchFields();
    this.roomCheck.form.markAllAsTouched();
  }

  /**
   * The details are read once, so what the guest confirms is what was sent to the hotel.
   */
  startPayment(success: PaymentStarted): void {
    const { details } = this.roomCheck;
    const params = { storeId: this.store?.id, grandTotal: this.order?.grandTotal, ...details };
    this.roomCheck.send<RoomMember[]>(params).subscribe({
      next: (records) => {
        // Only the first record is used. An empty or null list means that no guest matches the
        // details.
        const guest = records?.[0];
        if (guest) this.confirm(details, guest, success);
        else this.tellUnknownRoom();
      },
      error: (error: unknown) => this.tellRefusal(readFailure(error).text),
    });
  }

  /** The hotel has not taken the charge yet. The order's page shows how it goes on. */
  paymentUniqueHandle({ data: order }: PostedOrderResponse): void {
    this.finish({ handOver: { order } });
  }

  private confirm(result: RoomDetails, guest: RoomMember, success: PaymentStarted): void {
    const { fields } = this.roomCheck;
    const data: RoomConfirmData = { result, fields, lang: this.context.userLang };
    this.dialogService
      .openComponent<unknown, { action: string }>(ChargeToRoomConfirmDialogComponent, data, {
        panelClass: 'confirm-dialog',
        ariaLabel: this.t.instant('pay.components.pms.pms-charge-to-room.room-details'),
      })
      .afterClosed()
      .subscribe((answer) => {
        // Closing the dialog in any other way leaves the payment unstarted and the guest on the
        // form.
        if (answer?.action !== 'ok') return;
        const pmsMember = Data.toData(Member, guest);
        // The charge is a shallow copy of the configuration, and the guest travels beside it, not
        // inside it.
        success({ async: false, charge: { ...this.paymentConfig }, pmsMember });
      });
  }

  private tellUnknownRoom(): void {
    const text = this.t.instant('directory.pages.hotel-room-checkout-page.incorrect-information');
    this.dialogService.showAlert('', text);
  }

  /**
   * The hotel's code for a barred room becomes a translated sentence, any other reason is shown as
   * received, and an empty one falls back to the network error.
   */
  private tellRefusal(reason: string): void {
    const message =
      reason === BARRED
        ? this.t.instant('pay.components.pms.pms-charge-to-room.charge-not-available')
        : reason || this.t.instant('global.network-error');
    // The flag is set for every refusal, so this dialog offers the way back to the cart and no
    // retry.
    const data: RoomErrorData = { noPostError: true, message };
    this.dialogService
      .openComponent<unknown, { action: string }>(ChargeToRoomErrorDialogComponent, data, {
        panelClass: 'confirm-dialog',
        ariaLabel: message,
      })
      .afterClosed()
      .subscribe((answer) => answer?.action === 'backToCart' && this.back());
  }
}
