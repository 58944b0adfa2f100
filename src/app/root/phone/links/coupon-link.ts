/*
 * Redeems a coupon code that arrived in a link and tells the outcome in an alert. `AppLinks` hands
 * the code to `addCoupon`, which sends a guest to the sign-in question and posts the code for
 * anyone else. Both an accepted code and an invalid one end in `tell`, which ends the loading
 * state before its alert opens.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DataService } from '../../../core/backend/data.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { injectLater } from '../../../core/inject-later';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../ui/failure';

/** The status with which the back end refuses a code. */
const INVALID_CODE = 410;

/** Redeems the coupon code of a link for the signed-in member. */
@Injectable({ providedIn: 'root' })
export class CouponLink {
  private readonly context = inject(MainContext);
  private readonly translate = inject(TranslateService);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly memberContext = injectLater(MemberContext);

  addCoupon(code: string | undefined): void {
    if (!code) return;
    if (this.memberContext().isGuest()) return this.askToSignIn();

    // Without a membership the id is undefined, and the request is still made.
    const membershipId = this.memberContext().membership?.id;
    const params = { action: 'redeemcode', membershipId, brandId: this.context.brandId, code };
    this.dialogService.superloading(true);
    this.dataService.postWithParams('/api/v1/reward/offer.json', params).subscribe({
      // Success needs a non-empty array. An answer of `[]`, or an object in place of a list, is
      // told as an invalid code although the request itself succeeded.
      next: (offers) => this.tell(Array.isArray(offers) && offers.length > 0),
      error: (error: unknown) =>
        readFailure(error).status === INVALID_CODE
          ? this.tell(false)
          : this.dialogService.showError(error),
    });
  }

  /**
   * Nothing has been posted at this point. Any answer but `confirm` leaves the guest where he is.
   */
  private askToSignIn(): void {
    this.dialogService.showAlert(
      this.translate.instant('crm.reward.login-to-get-reward'),
      this.translate.instant('crm.reward.please-login-or-register-to-receive-reward'),
      (answer) => answer === 'confirm' && this.routingService.goLogin(),
    );
  }

  private tell(redeemed: boolean): void {
    const text = (key: string): string => this.translate.instant(key);
    // Success has a message without a title, a refused code has both.
    const [title, message] = redeemed
      ? ['', text('crm.reward.redeem-received-successfully')]
      : [text('crm.reward.invalid-code'), text('crm.reward.code-not-seems-to-be-valid')];
    this.dialogService.superloading(false);
    this.dialogService.showAlert(title, message);
  }
}
