/*
 * Takes an Apple Pay payment on one of two paths. In the iOS app `startPayment` awaits the shell's
 * sheet and passes the charge to `success`; in a browser `openSheet` starts an `ApplePaySession`,
 * whose events lead from merchant validation to `take`, and the charge goes to `payClickCallback`
 * instead. On both paths an `end` callback travels with the charge and tells the sheet the
 * outcome. `isPaying` holds back a second press, so a way out that leaves it set would block the
 * next try.
 */
import { Component, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { BrowserService } from '../../../platform/device/browser.service';
import { DELAYS } from '../../../util/delays';
import { BaseTokenComponent } from '../../framework/base/base-token.component';
import { PAYMENT_FAILED } from '../../framework/base/finish';
import type { PaymentFailed, PaymentStarted } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { injectSituation, inPlainBrowser } from '../../framework/methods/situation';
import { applePaySessionOf } from './apple-pay-result';

const SESSION_VERSION = 8;
/**
 * Both sheets get this one list, the app's as `appleCardType` and the browser's as
 * `supportedNetworks`.
 */
const NETWORKS = ['amex', 'masterCard', 'visa'];
const LINE_ITEMS = [{ label: 'Shipping', amount: '0.00' }];

/** Apple Pay through the Mastercard gateway: the phone app's sheet, or the browser's. */
@Component({ selector: 'app-mpgs-apple', template: '' })
export class MpgsAppleComponent extends BaseTokenComponent {
  static override readonly row: OwnRow = {
    gateway: 'mpgs',
    method: 'apple',
    sub: ['direct', 'decrypt'],
    when: ({ ios }) => ios,
    name: 'applepay',
    icons: ['applepay'],
  };

  private readonly bridge = inject(ShellBridge);
  private readonly hostTakeover = inject(HostTakeover);

  override paymentInfoIsValid = true;
  override isApplePayClass = true;

  /** A sheet is opening; a second press would ask for another. */
  private isPaying = false;

  /**
   * In the app the sheet counts as available without a question; elsewhere the browser is asked.
   * The `inject` calls need an injection context.
   */
  static override isAvailable(): boolean {
    if (inject(ShellBridge).getPlatform() === 'ios') return true;
    return inPlainBrowser(injectSituation()()) && BrowserService.canApplePay();
  }

  async startPayment(success: PaymentStarted, fail: PaymentFailed): Promise<void> {
    if (this.isPaying) return;
    // Nothing is awaited before this call, because the browser lets the sheet open only while a
    // press is being handled.
    if (this.bridge.getPlatform() !== 'ios') return this.payInBrowser(fail);
    this.isPaying = true;
    try {
      success(await this.payInShell());
    } catch (error) {
      this.isPaying = false;
      fail(error as Error);
    }
  }

  private get sheet() {
    const label = this.context.brand?.name || this.store?.brand?.name || '';
    const shared = {
      countryCode: this.country,
      currencyCode: this.currency,
      lineItems: LINE_ITEMS,
    };
    return { label, shared };
  }

  private async payInShell() {
    const { applepay } = this.bridge;
    const appleMerchantIdentifier =
      this.hostTakeover.deeplinkMember?.appleMerchantId || this.paymentConfig.appleMerchantId;
    this.dialogService.superloading(false);
    // Thrown ahead of the `try`, so no sheet is told of a failure; `startPayment` hands the error
    // to `fail`.
    if (!appleMerchantIdentifier) throw new Error('Missing Apple Merchant Identifier');

    const { label, shared } = this.sheet;
    const items = [{ label, amount: this.amount }];
    const options = { ...shared, items, appleMerchantIdentifier, appleCardType: NETWORKS };
    // A shell may never answer for a sheet that was closed.
    setTimeout(() => (this.isPaying = false), DELAYS.applePaySheet);

    // A rejection in here is only logged, so it cannot replace the payment's own outcome or error.
    const end = (isPaid: boolean) => {
      const paymentAuthorizationStatus = isPaid ? 'success' : 'failure';
      applepay
        .completeLastTransaction({ options: { paymentAuthorizationStatus } })
        .catch(console.warn);
    };
    try {
      const session = applePaySessionOf(await applepay.makePaymentRequest({ options }));
      if (!session) throw new Error('Got an error.');
      this.dialogService.superloading(true);
      // Whether the order gets paid is not known yet, so `end` goes along with the charge.
      return this.chargedOnSheet({ session }, end);
    } catch (error) {
      end(false);
      throw error;
    } finally {
      this.isPaying = false;
    }
  }

  private payInBrowser(fail: PaymentFailed, hasPressedAgain = false): void {
    try {
      this.openSheet();
      // Set only once the sheet has begun, so an error leaves the next press free.
      this.isPaying = true;
    } catch (error) {
      const { name } = error as Error;
      // The browser throws `InvalidAccessError` when no press stands behind the sheet. The guest
      // is then asked for one, and `hasPressedAgain` makes a second such error final, so the
      // question cannot repeat itself.
      const needsPress = name === 'InvalidAccessError' && !hasPressedAgain;
      if (needsPress) this.askForPress('Apple Pay', () => this.payInBrowser(fail, true));
      else fail(error as Error);
    }
  }

  private openSheet(): void {
    const { label, shared } = this.sheet;
    const sheet = new ApplePaySession(SESSION_VERSION, {
      ...shared,
      total: { label, amount: String(this.amount) },
      supportedNetworks: NETWORKS,
      merchantCapabilities: ['supports3DS'],
    });
    // `zone.run` lets Angular see the changes even when Apple's event arrives outside its zone.
    sheet.onvalidatemerchant = ({ validationURL }) =>
      this.zone.run(() => this.validateMerchant(sheet, validationURL));
    sheet.onpaymentauthorized = ({ payment }) => this.zone.run(() => this.take(sheet, payment));
    sheet.oncancel = () => this.zone.run(() => this.giveUp());
    sheet.begin();
  }

  private validateMerchant(sheet: ApplePaySession, address: string): void {
    this.dialogService.superloading(true);
    const validation = this.postApplePaySession(address, location.hostname).subscribe({
      next: (merchantSession) => {
        this.isPaying = false;
        sheet.completeMerchantValidation(merchantSession);
      },
      error: () => {
        // Before the guest has authorised anything, there is no payment to complete.
        sheet.abort();
        this.giveUp();
        const { title, message } = PAYMENT_FAILED.fail;
        this.tell(this.t.instant(message), this.t.instant(title));
      },
    });
    // A sheet that the guest has closed takes no answer.
    sheet.oncancel = () =>
      this.zone.run(() => {
        // Without this, a late answer would go to a closed sheet, or a late error would alert a
        // guest who has already left it.
        validation.unsubscribe();
        this.giveUp();
      });
  }

  /** Has Apple confirm the merchant; the whole answer is the merchant's session. */
  private postApplePaySession(url: string, domain: string): Observable<object> {
    const address = this.configService.get('applePay') ?? '';
    return this.dataService.postWithBody<object>(address, { url, domain });
  }

  private take(sheet: ApplePaySession, session?: ApplePayJS.ApplePayPayment): void {
    // The phone closes a sheet that has waited for too long, and that one takes no answer.
    let isOpen = true;
    // Takes the place of the earlier handler: closing the sheet now stops nothing, as the charge
    // goes on, and only keeps `end` from answering it.
    sheet.oncancel = () => (isOpen = false);
    const end = (isPaid: boolean) => {
      this.giveUp();
      const { STATUS_SUCCESS, STATUS_FAILURE } = ApplePaySession;
      if (isOpen) sheet.completePayment(isPaid ? STATUS_SUCCESS : STATUS_FAILURE);
    };
    if (session) this.payClickCallback?.(this.chargedOnSheet({ session }, end));
    else end(false);
  }

  /**
   * A cancelled sheet is not passed to `fail`; the guest is simply free to press again.
   */
  private giveUp(): void {
    this.isPaying = false;
    this.dialogService.superloading(false);
  }
}
