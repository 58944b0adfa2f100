/*
 * Opens the wallet sheets of Stripe through the shell's bridge and turns the plugin's answer into
 * a short outcome. Both create methods ask their availability first, then create the sheet,
 * present it and read its result.
 */
import { inject, Injectable } from '@angular/core';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import type { Store } from '../../../model/store/store';

const OUTCOMES = ['Completed', 'Canceled', 'Failed'] as const;

export type SheetOutcome = (typeof OUTCOMES)[number] | 'Unknown';

type SheetOrder = [
  clientSecret: string,
  amount: number,
  store: Pick<Store, 'country' | 'currency'> | null | undefined,
  merchant: { id?: string } | null | undefined,
];

/** Stripe's wallet sheets in the phone app. No shell offers them, so the availability says no. */
@Injectable({ providedIn: 'root' })
export class NativeStripeExpressPaymentService {
  private readonly bridge = inject(ShellBridge);

  /**
   * A missing or empty key rejects before the bridge is touched.
   */
  async initialize(publishableKey: string | undefined): Promise<void> {
    if (publishableKey) return this.bridge.stripe.initialize({ publishableKey });
    console.warn('missing publishableKey');
    throw new Error('missing publishableKey');
  }

  async isApplePayAvailable(): Promise<boolean> {
    return false;
  }

  async isGooglePayAvailable(): Promise<boolean> {
    return false;
  }

  /**
   * Rejects while the availability says no, so the bridge gets no call. The sheet must be created
   * before it is presented, as presenting takes no options.
   */
  async createApplePay(...order: SheetOrder): Promise<SheetOutcome> {
    if (!(await this.isApplePayAvailable())) throw new Error('Apple Pay is not available');
    await this.bridge.stripe.createApplePay(sheetOptions(...order));
    return outcomeOf('applePay', await this.bridge.stripe.presentApplePay());
  }

  async createGooglePay(...order: SheetOrder): Promise<SheetOutcome> {
    if (!(await this.isGooglePayAvailable())) throw new Error('Google Pay is not available');
    await this.bridge.stripe.createGooglePay(sheetOptions(...order));
    return outcomeOf('googlePay', await this.bridge.stripe.presentGooglePay());
  }
}

/**
 * A null store or merchant leaves its members undefined instead of throwing.
 */
function sheetOptions(...[clientSecret, amount, store, merchant]: SheetOrder): object {
  return {
    paymentIntentClientSecret: clientSecret,
    paymentSummaryItems: [{ label: 'items', amount }],
    merchantIdentifier: merchant?.id,
    countryCode: store?.country,
    currency: store?.currency,
  };
}

/**
 * The result is the wallet's name followed by the outcome: 'applePayCanceled' gives 'Canceled'. A
 * missing result, or one that begins with another wallet's name, gives 'Unknown'.
 */
function outcomeOf(wallet: string, { paymentResult }: { paymentResult?: string }): SheetOutcome {
  return OUTCOMES.find((outcome) => paymentResult === wallet + outcome) ?? 'Unknown';
}
