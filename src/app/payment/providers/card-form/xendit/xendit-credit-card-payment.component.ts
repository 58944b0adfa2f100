/*
 * Checks a new or a saved card with Xendit and starts the payment once the check has passed.
 * startPayment subscribes to the reports from checkCard, and actOn turns each one into a dialog, a
 * refusal or the payment. The subscription and the dialog belong to one check at a time: endCheck
 * drops both before the next check and when the component is destroyed.
 */
import { ChangeDetectionStrategy, Component, type OnDestroy, type OnInit } from '@angular/core';
import { type Observable, Subscription, takeWhile } from 'rxjs';
import type { ConfigService } from '../../../../core/backend/profile/config.service';
import type { DialogHandle } from '../../../../ui/dialogs/late-dialog';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { CardChoiceComponent } from '../../../framework/cards/card-choice.component';
import type { PaymentStarted } from '../../../framework/methods/payment-records';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { SecureVerifyDialogComponent } from '../../../framework/secure/secure-verify-dialog.component';
import { BaseCardFormComponent } from '../base-card-form.component';
import { TessalyCreditCardComponent } from '../tessaly-credit-card.component';
import { type CardCheck, checkNewCard, checkSavedCard, type Xendit } from './xendit';

/**
 * These statuses and the keys of REFUSALS end a check. Another status, such as IN_REVIEW, leaves
 * it open for more reports.
 */
const PASSED = ['APPROVED', 'VERIFIED'];
const REFUSALS = new Map([
  ['FRAUD', 'Payment fraud, please try again'],
  ['FAILED', 'Payment failed, please try again'],
]);

/** Xendit's script makes the token. 3-D Secure comes before the post, in a dialog. */
@Component({
  selector: 'app-xendit-credit-card-payment',
  imports: [CardChoiceComponent, TessalyCreditCardComponent],
  template: `
    <app-card-choice [payment]="this" [paymentId]="paymentConfig.id">
      <app-tessaly-credit-card
        componentClassKey="-xendit"
        [expDateFormat]="['m', 'Y']"
        (creditcardChange)="handleCreditCardChange($event)"
      />
    </app-card-choice>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class XenditCreditCardPaymentComponent
  extends BaseCardFormComponent
  implements OnInit, OnDestroy
{
  static override readonly row: OwnRow = {
    gateway: 'xendit',
    method: 'creditcard',
    when: ({ inMiniProgram }) => !inMiniProgram,
    name: 'creditcard',
    icons: ['creditcard'],
    heading: 'pay.components.xendit.xendit-credit-card-payment.title',
    preload: true,
  };

  /** The check of the last press. */
  private check = Subscription.EMPTY;
  /**
   * The handle is kept after the dialog closes, until endCheck clears it. A repeated IN_REVIEW
   * therefore opens no second dialog within the same check.
   */
  private issuerDialog?: DialogHandle;

  static preloadScript_static(configService: ConfigService): void {
    // A failed load is only logged here. The guest hears of it at the press, when window.Xendit is
    // still absent.
    configService.loadLibrary(BUILD_SETTINGS.xenditScript, () => window.Xendit).catch(console.warn);
  }

  override ngOnInit(): void {
    super.ngOnInit(true);
    XenditCreditCardPaymentComponent.preloadScript_static(this.configService);
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.endCheck();
  }

  startPayment(success: PaymentStarted): void {
    const xendit = window.Xendit;
    if (!xendit) {
      // The next press may find it.
      XenditCreditCardPaymentComponent.preloadScript_static(this.configService);
      return this.tellScriptMissing();
    }
    // A late answer to an earlier press could otherwise start a payment of its own.
    this.endCheck();
    xendit.setPublishableKey(this.paymentConfig.publicKey);
    // Read at the press, like is_multiple_use in the token data, so both agree even if the choice
    // changes during the check. A saved card is already kept and sends undefined.
    const tokenize = this.savedCard ? undefined : this.isSavedCard;

    // The final true lets the ending status through before the stream completes. IN_REVIEW,
    // VERIFIED, VERIFIED thus gives two reports and one order.
    this.check = this.checkCard(xendit)
      // Xendit may repeat itself, and each word after the last would post another order.
      .pipe(takeWhile(({ status = '' }) => !PASSED.includes(status) && !REFUSALS.has(status), true))
      .subscribe({
        // The script's callback may run outside Angular's zone, where the changes made here could
        // go undrawn.
        next: (check) =>
          this.zone.run(() =>
            this.actOn(check, () => this.start(success, { ...check.ids, tokenize })),
          ),
        // An error also ends the stream, so the guest has to press again for another check.
        error: ({ message }: Error) => this.zone.run(() => this.refuse(message)),
      });
  }

  private checkCard(xendit: Xendit): Observable<CardCheck> {
    // A saved card already has its token and goes straight to the authentication for this amount.
    if (this.savedCard) return checkSavedCard(xendit, this.savedCard.value, this.amount);
    const { number, month, year, cvv } = this.creditcard;
    const tokenData = {
      amount: this.amount,
      card_number: number,
      card_exp_month: month,
      card_exp_year: year,
      card_cvn: cvv,
      is_multiple_use: this.isSavedCard,
      currency: '',
      on_behalf_of: this.paymentConfig.forUserId,
    };
    return checkNewCard(xendit, tokenData);
  }

  private actOn({ status = '', issuerUrl }: CardCheck, pay: () => void): void {
    if (PASSED.includes(status)) {
      // The issuer's dialog has done its work by now and must not stay open over the payment that
      // follows.
      this.issuerDialog?.close();
      pay();
    } else if (REFUSALS.has(status)) {
      this.refuse(REFUSALS.get(status));
    } else if (status === 'IN_REVIEW') {
      this.askIssuer(issuerUrl);
    }
  }

  private askIssuer(url: string | undefined): void {
    // The guest has to act in the dialog, so the waiting overlay goes first.
    this.dialogService.superloading(false);
    this.issuerDialog ??= this.dialogService.openDialog(
      SecureVerifyDialogComponent,
      { url },
      { panelClass: 'exidit-verify' },
    );
  }

  private refuse(message: string | undefined): void {
    this.issuerDialog?.close();
    this.tell(message);
  }

  private endCheck(): void {
    // Before the first press this is the empty subscription, and ending that does nothing.
    this.check.unsubscribe();
    this.issuerDialog?.close();
    // Without this the next check would hold on to the closed dialog and open none.
    this.issuerDialog = undefined;
  }
}
