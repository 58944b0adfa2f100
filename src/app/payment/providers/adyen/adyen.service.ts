import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { PaymentExit } from '../../framework/base/payment-exit';

/** What a payment needs next: a redirect, 3-D Secure, a QR code and the like. */
export interface AdyenAction {
  type?: string;
  paymentMethodType?: string;
  [member: string]: unknown;
}

/** The mounted drop-in, as far as others use it. */
export interface AdyenForm {
  handleAction(action: AdyenAction): unknown;
}

/** What the Adyen provider, its dialog and the drop-in inside that dialog share. */
@Injectable({ providedIn: 'root' })
export class AdyenService {
  private readonly exit = inject(PaymentExit);

  adyenForm: AdyenForm | null = null;
  /** True once Adyen's scripts have loaded. */
  readonly startInitAdyenForm$ = new BehaviorSubject(false);
  /** Where the drop-in posts the shopper's further details of the payment under way. */
  verifyUrl: string | null = null;
  /** False while the drop-in works on an action, which the guest must not walk away from. */
  adyenShowBackIcon = true;

  /** Call it as a payment starts: it has a way back, and its details are not the last order's. */
  beginPayment(): void {
    this.adyenShowBackIcon = true;
    this.clearVerifyUrl();
  }

  setAdyenFrom(form: AdyenForm | null): void {
    this.adyenForm = form;
  }

  clearAdyenFrom(): void {
    this.adyenForm = null;
  }

  /** Lets the drop-in go on with an action from the back end. */
  updateFormStatus(action: AdyenAction | null | undefined): void {
    if (!action) return;
    if (action.type === 'redirect') this.exit.isLeaving = true;
    this.adyenForm?.handleAction(action);
  }

  setStartInitAdyenForm(value: boolean): void {
    this.startInitAdyenForm$.next(value);
  }

  setVerifyUrl(url: string | null): void {
    this.verifyUrl = url;
  }

  getVerifyUrl(): string | null {
    return this.verifyUrl;
  }

  clearVerifyUrl(): void {
    this.verifyUrl = null;
  }

  clear(): void {
    this.clearAdyenFrom();
    this.clearVerifyUrl();
  }
}
