import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { PlatformService } from '../../../../core/shell/platform.service';
import { Accessory2Service } from '../../../../engine/cart/accessory2.service';
import { CateringService } from '../../../../engine/menu/catering.service';
import { OrderManager } from '../../../../engine/order/order-manager';
import { PaymentHost } from '../../../../payment';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { AnalyticsService } from '../../../../platform/tracking/analytics.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../../util/delays';
import { MandatorySignIn } from '../../../base/mandatory-sign-in';
import { CartChecks } from '../../cart/cart-checks';
import { AddressCompletion } from '../../details/address-completion';
import { Fulfilment } from '../../details/fulfilment';
import { CheckoutExtras } from '../../extras/checkout-extras';
import { OrderTimerService } from '../../order-timer.service';
import { CheckoutState } from '../../page/checkout-state';
import { hasContent } from '../../page/have-order';
import { InvalidItems } from '../../page/invalid-items';
import { CheckoutPayments } from '../../pricing/checkout-payments';
import { PayButton } from '../../pricing/payments/pay-button';
import { CheckoutAgreements } from '../checkout-agreements';
import { lacksReceiptEmail } from '../payment-choice';
import {
  type AddOnFacts,
  type CheckName,
  firstFailedCheck,
  POST_CHECKS,
  type PostFacts,
  PRESS_CHECKS,
  type PressFacts,
} from './first-failed-check';

/** These stop a press before the guest has been shown what is wrong in the contact form. */
const BEFORE_THE_FORM: (CheckName | undefined)[] = ['signIn', 'addressForm', 'store', 'editing'];
/** A press that ends with one of these has passed the contact form. */
const AFTER_THE_FORM: (CheckName | undefined)[] = ['amount', 'ticks', undefined];

/** Finds what keeps an order from being placed, and points the guest to it. */
@Injectable()
export class PlacingChecks {
  private readonly t = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly settingManager = inject(SettingManager);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly platformService = inject(PlatformService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly orderManager = inject(OrderManager);
  private readonly accessory2Service = inject(Accessory2Service);
  private readonly cateringService = inject(CateringService);
  private readonly mandatorySignIn = inject(MandatorySignIn);
  private readonly cartChecks = inject(CartChecks);
  private readonly orderTimerService = inject(OrderTimerService);
  private readonly state = inject(CheckoutState);
  private readonly invalidItems = inject(InvalidItems);
  private readonly payments = inject(CheckoutPayments);
  private readonly payButton = inject(PayButton);
  private readonly paymentHost = inject(PaymentHost);
  private readonly extras = inject(CheckoutExtras);
  private readonly fulfilment = inject(Fulfilment);
  private readonly address = inject(AddressCompletion);
  private readonly agreements = inject(CheckoutAgreements);

  private readonly reactions: Record<CheckName, () => unknown> = {
    signIn: () => this.mandatorySignIn.ask(),
    addressForm: () => this.pointToAddressForm(),
    store: () => this.alert('byod.pages.checkout-page.alert-store-changed'),
    editing: () => this.extras.editCartHandle(),
    content: () => undefined,
    timer: () => this.isOrderTimeout(),
    availability: () => this.invalidItems.checkInvalidItems('checkout'),
    mainItem: () => this.extras.checkHasValidMainItem(),
    limits: () => this.dialogService.showAlert('', this.cartChecks.outsideLimits()),
    addOnMinimum: () =>
      this.alert('byod.pages.checkout-page.alert-accessory2-grand-total-not-reached'),
    addOnLimit: () => this.alert('byod.pages.base-page.item-max-message'),
    points: () => scrollTo('section-point'),
    payment: () => this.pointToPayment(),
    pickupMethod: () => this.fulfilment.editPickupMethod(),
    pickupPoint: () => this.fulfilment.editPickupPoint(),
    receiptEmail: () => this.alert('byod.pages.checkout-page.email-required'),
    amount: () => this.dialogService.showAlert('', 'Place 0 amount order is not allowed'),
    ticks: () => this.alert('byod.pages.checkout-page.require-agreement-alert'),
    table: () => this.fulfilment.openInputTableDialog(),
    addressDetails: () => this.fulfilment.onEditAddress(),
  };

  /** What is on a bill has been served; there is nothing left to check. */
  passesPress(): boolean {
    if (this.state.overrideMode) return true;
    const failed = firstFailedCheck(PRESS_CHECKS, this.pressFacts());
    if (!BEFORE_THE_FORM.includes(failed)) this.payments.paymentInstance?.touchFields();
    if (AFTER_THE_FORM.includes(failed)) this.analyticsService.trackAddContactInfo();
    // What the post asks for is asked before a card or a wallet's sheet, too.
    return this.passes(failed) && this.passesPost();
  }

  /** Whether a press would pass. The guest is told nothing. */
  findNothing(): boolean {
    if (this.state.overrideMode) return true;
    const failed = firstFailedCheck(PRESS_CHECKS, this.pressFacts());
    return !(failed ?? firstFailedCheck(POST_CHECKS, this.postFacts()));
  }

  passesPost(): boolean {
    return this.state.overrideMode || this.passes(firstFailedCheck(POST_CHECKS, this.postFacts()));
  }

  /** True when the menu that the guest has seen is too old. They are then sent to start again. */
  isOrderTimeout(): boolean {
    if (!this.isMenuTooOld()) return false;
    const startAgain = (answer: string) => {
      if (answer !== 'confirm') return;
      if (this.platformService.isSDK()) void this.routingService.finish();
      else this.routingService.goHome(this.router.url);
    };
    const message = this.t.instant('byod.pages.checkout-page.page-time-out');
    this.dialogService.showAlert('', message, startAgain, false, true);
    return true;
  }

  /** A bill has no menu. */
  private isMenuTooOld(): boolean {
    return !this.state.overrideMode && this.orderTimerService.isOrderTimeout();
  }

  private passes(failed: CheckName | undefined): boolean {
    if (failed) this.reactions[failed]();
    return !failed;
  }

  private pressFacts(): PressFacts {
    const { state, payments, orderManager } = this;
    return {
      ...this.addOnFacts(),
      // An order that is paid again has been placed.
      lacksMember: !state.repaymentMode && this.mandatorySignIn.isDue,
      isAddressIncomplete: this.address.isMissingFieldsFormIncomplete(),
      orderStoreId: orderManager.store?.id,
      chosenStoreId: this.directoryContext.state?.storeId,
      isEShop: state.isEShop,
      isEditing: state.isEditing,
      hasContent: hasContent(orderManager.order),
      isTimedOut: this.isMenuTooOld(),
      hasInvalidItems: this.invalidItems.exist(),
      isOutsideLimits: !!this.cartChecks.outsideLimits(),
      hasOnlyExtras: !orderManager.isEmpty() && !this.accessory2Service.hasValidMainItem(),
      looksDisabled: this.payButton.checkPayButtonDisable(),
      awaitsPoints: state.pointRedeemNotCompleted(),
      isPaymentValid: !!payments.paymentInstance?.isValid(),
      awaitsPickupMethod: state.showPickupMethodField && !state.pickupMethod.method,
      awaitsPickupPoint: state.showPickupPointField && !state.pickupPoint,
      lacksReceiptEmail: lacksReceiptEmail(payments.paymentInstance),
      chargeAmount: state.displayOrder?.chargeAmount ?? 0,
      isPaymentFree: payments.isPaymentFree,
      hasTickedAll: this.agreements.hasCompletedAgreementTick(),
    };
  }

  private postFacts(): PostFacts {
    const { settingManager } = this;
    const { mode } = this.state;
    const { pos, spot } = this.orderContext;
    const asksForTable = settingManager.get('menu.userTable') || !!pos?.requireSpot;
    // Catering may also be picked up.
    const isDelivered = this.cateringService.wayOf(mode) === 'delivery';
    const isPinned = isDelivered && settingManager.get('isAddressDragDropPinFlow') === true;
    const addressFields = settingManager.get('form.addressFields', []);
    return {
      ...this.addOnFacts(),
      lacksTable: asksForTable && mode === 'dinein' && !spot,
      addressFields: isPinned ? addressFields : [],
      address: this.directoryContext.state?.deliveryAddress,
    };
  }

  private addOnFacts(): AddOnFacts {
    const addOns = this.accessory2Service;
    return {
      addOnsBelowMinimum: addOns.hasAccessory2InCart() && !addOns.isGrandTotalReached(),
      addOnsOverLimit: addOns.hasAccessory2LimitExceeded(),
    };
  }

  private pointToPayment(): void {
    // Without a method there is no field to lead to.
    scrollTo('section-payment');
    this.paymentHost.showFault();
  }

  private pointToAddressForm(): void {
    const hint = this.t.instant('byod.pages.checkout-page.please-fill-address-details');
    this.dialogService.showToast(hint, DELAYS.addressToast);
    scrollTo('missing-fields-form');
  }

  private alert(key: string): void {
    this.dialogService.showAlert('', this.t.instant(key));
  }
}

function scrollTo(id: string): void {
  document.getElementById(id)?.scrollIntoView({ behavior: 'smooth' });
}
