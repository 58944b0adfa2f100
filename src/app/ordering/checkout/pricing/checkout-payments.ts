/*
 * Holds the entry with which the guest pays and has its form put in place. A load through
 * OfferedPayments brings the list, the payment rules pick an entry from it, and MethodPlace shows
 * that entry. Taps, sign-outs and new prices then change the choice. A change to the e-wallet can
 * ask for a new price, and a new price can in turn swap the entry for the free one, so the two
 * depend on each other through CheckoutState.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Order } from '../../../model/order/order';
import {
  type BasePaymentComponent,
  freePaymentEntry,
  isSameEntry,
  type PaymentEntry,
  PaymentHost,
  PaymentManager,
} from '../../../payment';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import { CheckoutState } from '../page/checkout-state';
import { MethodPlace } from './payments/method-place';
import { isEwallet, OfferedPayments } from './payments/offered-payments';
import { entryToChoose, isFreePaymentAllowed, subPaymentOf } from './payments/payment-rules';

/** The chosen way to pay. */
@Injectable()
export class CheckoutPayments {
  private readonly context = inject(MainContext);
  private readonly orderManager = inject(OrderManager);
  private readonly settingManager = inject(SettingManager);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly paymentManager = inject(PaymentManager);
  private readonly host = inject(PaymentHost);
  private readonly state = inject(CheckoutState);
  private readonly offered = inject(OfferedPayments);
  private readonly place = inject(MethodPlace);
  private readonly destroyRef = inject(DestroyRef);

  selectedConfig: PaymentEntry | null = null;
  selectedSubPayment: string | null = null;
  paymentMethodsExpanded = true;
  /** Nothing is to be paid: the free entry is the chosen one, and the list is hidden. */
  isPaymentFree = false;

  /**
   * The result of the latest load, which an overtaken load hands on as its own.
   */
  private newestOffer = Promise.resolve(false);

  get paymentInstance(): BasePaymentComponent | undefined {
    return this.host.paymentInstance;
  }

  get isEwalletChosen(): boolean {
    return isEwallet(this.selectedConfig);
  }

  /** Loads the entries, and has the chosen one in place. False when none is offered. */
  initPayments(voucherProductCodes?: string): Promise<boolean> {
    if (this.state.isTableOrder) return Promise.resolve(false);
    this.newestOffer = this.chooseFromOffer(voucherProductCodes);
    return this.newestOffer;
  }

  paymentMethodSelected(entry: PaymentEntry): void {
    // A second tap on the chosen entry ends here, so it asks for no price and is not tracked
    // again.
    if (isSameEntry(entry, this.selectedConfig)) return;
    this.selectedConfig = entry;
    if (this.isEwalletChosen) this.state.askForPrice();
    this.place.show(entry);
    const { name, method, gateway } = entry;
    const order = this.orderManager.order ?? {};
    // Where gateway and method are equal, the method adds nothing, so the name is tracked:
    // gcash/gcash gives "GCash", while dbsmax/paynow gives "paynow".
    const label = gateway === method ? name : method;
    this.analyticsService.trackSelectedPaymentMethod(label, gateway, order);
  }

  subPaymentMethodSelected(name: string | null): void {
    this.selectedSubPayment = name;
  }

  /** After a sign-in or sign-out. The chosen method stays, unless it was the e-wallet of who has left. */
  followMember(): void {
    // The list comes first, because chooseFromList picks from it.
    this.offered.listEwallet();
    if (!this.isEwalletChosen || this.context.isSignedIn()) return;
    // Cleared so that the e-wallet is not passed to entryToChoose as the entry to keep.
    this.selectedConfig = null;
    this.chooseFromList();
    this.place.show(this.selectedConfig);
  }

  /** After a price: puts the free entry in, or the usual method back. */
  switchFreePayment(priced: Order): void {
    const isFree = isFreePaymentAllowed(priced, this.orderManager);
    // Only a change between free and not free goes on. Otherwise each price would replace the
    // entry that the guest has chosen.
    if (isFree === this.isPaymentFree) return;
    this.isPaymentFree = isFree;
    this.select(isFree ? freePaymentEntry() : this.offered.usual);
    this.place.show(this.selectedConfig);
  }

  private async chooseFromOffer(voucherProductCodes?: string): Promise<boolean> {
    const outcome = await this.offered.load(voucherProductCodes);
    // By now newestOffer is the promise of the later call, so both callers get the answer for the
    // list that stands.
    if (outcome === 'outdated') return this.newestOffer;
    if (outcome === 'none') return false;
    this.chooseFromNewList();
    await wait(DELAYS.paymentComponent);
    // Read after the wait, since a price may have come meanwhile and put the free entry in.
    if (!this.isPaymentFree) this.place.renew(this.selectedConfig);
    return !this.destroyRef.destroyed;
  }

  private chooseFromNewList(): void {
    const preselected = this.paymentManager.preSelectPayment;
    // Used up even when the order is free, so that a later list does not choose it again.
    this.paymentManager.preSelectPayment = null;
    // The free entry outlasts a new list. switchFreePayment takes the usual method from that list
    // once there is something to pay.
    if (this.isPaymentFree) return;
    if (preselected) {
      this.select(preselected.config, preselected.subPayment);
      this.paymentMethodsExpanded = false;
    } else {
      this.chooseFromList();
    }
  }

  private chooseFromList(): void {
    const guestMustChoose = this.settingManager.get('disabledefaultpayment');
    const { supportedConfigs, usual } = this.offered;
    // The present choice goes in so that it can survive a new list. The result may be null when
    // the guest must choose.
    const entry = entryToChoose(supportedConfigs, this.selectedConfig, guestMustChoose, usual);
    this.select(entry, this.selectedSubPayment);
  }

  private select(entry: PaymentEntry | null, subPayment?: string | null): void {
    // Read before selectedConfig changes, as isEwalletChosen is derived from it.
    const wasEwallet = this.isEwalletChosen;
    this.selectedConfig = entry;
    this.selectedSubPayment = subPaymentOf(entry, subPayment);
    // A price that was asked for with another method does not say what the e-wallet pays.
    const isPriced = !!this.state.displayOrder && this.context.isSignedIn();
    // Only a switch to the e-wallet needs this; going from one e-wallet entry to another does not.
    // Without a displayed price there is no figure to correct.
    if (isPriced && this.isEwalletChosen && !wasEwallet) this.state.askForPrice();
  }
}
