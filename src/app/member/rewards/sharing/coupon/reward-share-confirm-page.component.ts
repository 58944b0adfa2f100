/*
 * Shows the friend's number for a last look and, on a tap, posts the gift of the coupon through
 * MoveOnce. The gift comes from the sheet's data or, on a route, from what the opener handed over.
 * Which of the two it is gets settled during construction, and later decides how the page closes
 * and how the success page opens. A success sets a flag and passes the offer's name on, while a
 * refusal only raises an alert. Without an offer nothing is drawn and the page leaves.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import {
  MAT_BOTTOM_SHEET_DATA,
  MatBottomSheet,
  MatBottomSheetRef,
} from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { readFailure } from '../../../../ui/failure';
import { localized } from '../../../../util/localized';
import type { OfferRecord } from '../../common/records';
import { MoveOnce } from '../../common/redeem/move-once';
import { RewardShareSuccessPageComponent } from './reward-share-success-page.component';

/** The gift of a coupon, as the member has chosen it. */
interface CouponGift {
  offer?: OfferRecord;
  /** As chosen, with its "+". */
  countryCode?: string;
  /**
   * Also tells a sheet from a route: sheet data without a phone is ignored, and the gift is then
   * read from the route.
   */
  phone?: string;
}

/** Asks once more before a coupon goes to a friend: in a sheet or, on a desktop, in a dialog. */
@Component({
  selector: 'app-reward-share-confirm-page',
  imports: [DialogNameDirective, IconComponent, TranslatePipe],
  template: `
    @if (gift.offer) {
      <header class="sheet-head">
        <h2 appDialogName>
          {{ 'app.share-coupons-page.confirm-transaction-text' | translate }}
        </h2>
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'a11y.close' | translate"
          (click)="close()"
        >
          <app-icon name="close" source="mat" size="20" />
        </button>
      </header>
      <p class="sheet-body">
        {{ 'app.share-coupons-page.friend-phone-text' | translate }}
        <b>{{ gift.countryCode }} {{ gift.phone }}</b>
      </p>
      <footer class="sheet-foot">
        <button type="button" class="button primary wide once-seen" (click)="shareClick()">
          {{ 'app.share-coupons-page.share-now' | translate }}
        </button>
      </footer>
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--card);
    }

    b {
      display: block;
      margin-top: var(--gap-tight);
      font: var(--type-headline);
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardShareConfirmPageComponent extends BasePage {
  private readonly moveOnce = inject(MoveOnce);
  private readonly bottomSheet = inject(MatBottomSheet);
  /**
   * The reward routes provide an empty object for this, so its presence proves nothing. Ask
   * isSheet before calling dismiss().
   */
  private readonly sheet = inject(MatBottomSheetRef, { optional: true });
  private readonly data = inject<CouponGift>(MAT_BOTTOM_SHEET_DATA, { optional: true });

  /** As a route it finds an empty record there. */
  private readonly isSheet = !!this.data?.phone;
  /**
   * Must stay below data and isSheet, as field initialisers run in order. The copy is shallow: the
   * offer is still the opener's object.
   */
  protected readonly gift: CouponGift = this.isSheet ? { ...this.data } : this.giftOfRoute();
  /**
   * Goes up only on success and never comes down, so a refusal does not block a later tap here.
   */
  private isGiven = false;

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.gift.offer) this.routingService.leave();
  }

  /**
   * The flag is set only in taken, so a tap made while the answer is pending still passes the
   * check. Holding that one back is left to MoveOnce.
   */
  protected shareClick(): void {
    const { offer, countryCode, phone } = this.gift;
    // While it closes, the screen still takes taps.
    if (!offer || this.isGiven) return;
    const request = this.dataService.postWithParams('/api/v1/crm/shareoffer.json', {
      crmId: this.context.crm?.id,
      countryCode,
      phone,
      offerId: offer.id,
    });
    void this.moveOnce.send(request, {
      taken: () => {
        this.isGiven = true;
        this.showSuccess({ offerName: localized(offer.reward, this.context.userLang) });
      },
      refused: (error) => {
        const title = this.t.instant('error-codes.share-point-detail.title');
        this.dialogService.showAlert(title, readFailure(error).text);
      },
    });
  }

  protected close(): void {
    if (this.isSheet) this.sheet?.dismiss();
    else this.routingService.navigateCloseAllModal();
  }

  private showSuccess(data: { offerName: string }): void {
    if (this.isSheet) {
      const options = { data, disableClose: true };
      // No dismiss() is needed: Material shows one bottom sheet at a time and closes this one for
      // the next.
      this.bottomSheet.open(RewardShareSuccessPageComponent, options);
      return;
    }
    // In the place of the dialogs before it: a step back must not offer the coupon once more.
    const page = `crm/brand/${this.context.brandId}/reward/shareSuccess`;
    const queryParams = { disableClose: true };
    this.routingService.navigateCloseAllModal({
      // Opened only from the callback, since a modal opened straight away could be closed together
      // with the others.
      actionAfterClosed: () => this.routingService.navigateModal(page, data, { queryParams }),
    });
  }

  /**
   * Each value may be missing, but only a missing offer makes ngOnInit() leave.
   */
  private giftOfRoute(): CouponGift {
    const { navParams } = this;
    return {
      offer: navParams.handedOver<OfferRecord>('offer'),
      countryCode: navParams.handedOver('countryCode'),
      phone: navParams.handedOver('phone'),
    };
  }
}
