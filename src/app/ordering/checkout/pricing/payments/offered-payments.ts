import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { PaymentConfig } from '../../../../core/context/init/init-document';
import { MainContext } from '../../../../core/context/main-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { injectLater } from '../../../../core/inject-later';
import { listsFeature } from '../../../../model/features';
import { EwalletComponent, type PaymentEntry, PaymentManager } from '../../../../payment';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../../ui/failure';
import { CheckoutOrderContext } from '../../page/checkout-order-context';
import { CheckoutState } from '../../page/checkout-state';
import { PricingAlerts } from '../pricing-alerts';

/** These statuses of the aggregator speak to the guest, whatever their text. */
const SPOKEN_REFUSALS = [490, 492];

/** The list of the ways to pay for this order. */
@Injectable()
export class OfferedPayments {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly checkoutContext = injectLater(CheckoutOrderContext);
  private readonly dialogService = inject(DialogService);
  private readonly paymentManager = inject(PaymentManager);
  private readonly state = inject(CheckoutState);
  private readonly alerts = inject(PricingAlerts);
  private readonly destroyRef = inject(DestroyRef);

  supportedConfigs: PaymentEntry[] = [];
  private loads = 0;

  /** An aggregator works its entries out for each order, so a retry must ask for them again. */
  get isInitPaymentWithCalOrder(): boolean {
    return !!this.paymentManager.getSpecialPayment(this.paymentConfigs, 'bizforest');
  }

  private get paymentConfigs(): PaymentConfig[] {
    return (this.state.overrideMode ? this.checkoutContext() : this.orderContext).payments;
  }

  /** What is chosen before the guest does. A guest has no balance, so only a tap chooses the e-wallet. */
  get usual(): PaymentEntry | null {
    const canUseEwallet = this.context.isSignedIn();
    return this.supportedConfigs.find((entry) => canUseEwallet || !isEwallet(entry)) ?? null;
  }

  /** It cannot pay again for an order that stands. */
  offersEwallet(): boolean {
    const isPossible = !this.state.isTableOrder && !this.state.repaymentMode;
    return isPossible && listsFeature(this.context.crm, 'ecredit') && !!this.context.member;
  }

  /** Puts the e-wallet first, or takes it out, as suits who is ordering now. */
  listEwallet(): void {
    const others = this.supportedConfigs.filter((entry) => !isEwallet(entry));
    const offersIt = others.length > 0 && this.offersEwallet();
    this.supportedConfigs = offersIt
      ? [this.paymentManager.initEwalletPayment(), ...others]
      : others;
  }

  /** With none, the guest has been told. Outdated: the list was asked for again meanwhile. */
  async load(voucherProductCodes?: string): Promise<'offered' | 'none' | 'outdated'> {
    const load = ++this.loads;
    const entries = await this.loadEntries(load, voucherProductCodes);
    if (load < this.loads) return 'outdated';
    if (!entries || this.destroyRef.destroyed) return 'none';
    this.supportedConfigs = entries;
    this.listEwallet();
    if (entries.length) return 'offered';
    this.alerts.handleInvalidPickupTime();
    return 'none';
  }

  private async loadEntries(
    load: number,
    voucherProductCodes?: string,
  ): Promise<PaymentEntry[] | null> {
    this.dialogService.superloadingPayment(true);
    try {
      return await this.paymentManager.getSupportedPayments(
        this.paymentConfigs,
        this.state.mode,
        this.state.pickupMethod.method?.code,
        voucherProductCodes,
      );
    } catch (error) {
      if (load === this.loads && !this.destroyRef.destroyed) this.tellNoEntries(error);
      return null;
    } finally {
      this.dialogService.superloadingPayment(false);
    }
  }

  private tellNoEntries(error: unknown): void {
    const { status = 0, text } = readFailure(error);
    if (text === 'INVALID_PICKUPTIME' && !SPOKEN_REFUSALS.includes(status)) {
      this.alerts.handleInvalidPickupTime();
    } else {
      this.dialogService.showAlert('', (status && text) || this.t.instant('global.network-error'));
    }
  }
}

export function isEwallet(entry: PaymentEntry | null): boolean {
  return entry?.component === EwalletComponent;
}
