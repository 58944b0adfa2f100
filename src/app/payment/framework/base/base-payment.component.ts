import { Directive, inject, type OnDestroy, type OnInit } from '@angular/core';
import { Subscription } from 'rxjs';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { CardToken } from '../../../model/member/card-token';
import type { Order } from '../../../model/order/order';
import type { PlacedOrder } from '../../../model/order/placed-order';
import type { Store } from '../../../model/store/store';
import { BaseComponent } from '../../../ui/base.component';
import {
  type CardChoice,
  type CardChosen,
  type CardRemoved,
  SavedCards,
} from '../cards/saved-cards';
import { GuestContact } from '../contact/guest-contact';
import type { GuestContactInfo, GuestForm } from '../contact/guest-form';
import type { GuestInputOptions } from '../contact/guest-options';
import { QuickRegistration } from '../contact/quick-registration';
import { OrderPages } from '../host/order-pages';
import { returnTemplate } from '../methods/payment-addresses';
import type {
  PaymentFailed,
  PaymentStarted,
  PaymentStartResult,
  PostedCharge,
  PostedOrderResponse,
} from '../methods/payment-records';
import { fitsPattern, type OwnRow } from '../methods/payment-row';
import { injectSituation } from '../methods/situation';
import type { Finish, Posted } from './finish';
import { PaymentExit } from './payment-exit';
import { PaymentScope } from './payment-scope';

/**
 * The life of a way to pay. `PaymentHost` makes the component when the guest chooses it, and draws
 * heading and contact form around its fields, if it has any. The page asks `isValid`, calls
 * `startPayment` and posts the order with the charge; an order that comes back unpaid arrives at
 * `paymentUniqueHandle`.
 */
@Directive({ host: { '[style.display]': "'contents'" } })
export abstract class BasePaymentComponent extends BaseComponent implements OnInit, OnDestroy {
  readonly memberContext = inject(MemberContext);
  readonly orderContext = inject(OrderContext);
  protected readonly scope = inject(PaymentScope);
  protected readonly exit = inject(PaymentExit);
  protected readonly situation = injectSituation();
  private readonly orderPages = inject(OrderPages);

  /** Absent where the manager makes the entry by itself. */
  static readonly row?: OwnRow;

  /** The shared record, not a copy: what is written into it travels with every later charge. */
  paymentConfig!: PaymentConfig;
  /** The method's own data is complete. */
  paymentInfoIsValid = false;
  /** The key of the text above the component's fields. */
  heading = (this.constructor as typeof BasePaymentComponent).row?.heading;

  // What the page reads to draw its pay button
  mpgsV2FormLoading = false;
  /** The component has drawn a button of its own into the page's element `REQUESTBTNID`. */
  isJsCreateCheckoutBtn = false;
  isApplePayClass = false;
  readonly REQUESTBTNID = 'payment-request-button';

  // Set by the host
  payClickCallback?: (result: PaymentStartResult) => void;
  preStartPaymentCallback?: () => void;
  isReadyToPay?: () => boolean;
  secureVerifyCallback?: (html: string) => void;
  paidedCallback?: (order: PlacedOrder) => void;

  protected readonly contact = new GuestContact();
  readonly quickRegistration = new QuickRegistration(this.contact);
  protected readonly savedCards: SavedCards = new SavedCards(this);
  private answers = Subscription.EMPTY;

  constructor() {
    super();
    this.initPaymentConfig();
  }

  /** Whether the method can be offered here. */
  static isAvailable(_config: PaymentConfig): boolean | Promise<boolean> {
    return true;
  }

  /** The order that is being paid: the cart, or a page's own. */
  get order(): Order | null | undefined {
    return this.scope.order;
  }

  get store(): Store | null | undefined {
    return this.scope.store;
  }

  ngOnInit(loadSavedCards = true): void {
    if (loadSavedCards) this.savedCards.load();
    this.savedCards.offerSaving();
    this.orderJsonResponseSubscription();
  }

  ngOnDestroy(): void {
    this.unsubScribeorderJsonResponse();
  }

  /** Makes the charge. It may take long, and it may never call back. */
  abstract startPayment(success: PaymentStarted, fail: PaymentFailed): void;

  /** Finishes the payment of an order that was posted and is not paid yet. */
  abstract paymentUniqueHandle(answer: PostedOrderResponse): void;

  isValid(): boolean {
    return this.guestInputForm.valid && this.paymentInfoIsValid;
  }

  /** Lets the fields show their errors. */
  touchFields(): void {
    this.guestInputForm.markAllAsTouched();
  }

  // The guest's contact

  get guestInputOptions(): GuestInputOptions {
    return this.contact.options;
  }

  get guestInputForm(): GuestForm {
    return this.contact.form;
  }

  /** For a guest who has not given their own. */
  get guestName(): string | undefined {
    return undefined;
  }

  /** Builds the form anew, for a method that asks for other fields than the usual. */
  generateGuestInfoForm(options: GuestInputOptions): GuestForm {
    return this.contact.build(options);
  }

  getGuestInfo(): GuestContactInfo {
    return this.contact.getGuestInfo();
  }

  isShowGuestInfoForm(): boolean {
    return this.contact.isShown();
  }

  // Saved cards

  get cardsToken(): CardToken[] {
    return this.savedCards.cardsToken;
  }

  get newCardOrSavedCard(): CardChoice {
    return this.savedCards.newCardOrSavedCard;
  }

  get isSavedCard(): boolean {
    return this.savedCards.isSavedCard;
  }

  set isSavedCard(wanted: boolean) {
    this.savedCards.isSavedCard = wanted;
  }

  changeCardOrClickUseNewCard(event: CardChosen): void {
    this.savedCards.choose(event);
  }

  deleteSavedCardHandle(event: CardRemoved): void {
    this.savedCards.drop(event);
  }

  isShowCardsTokenUI(): boolean {
    return this.savedCards.isListShown();
  }

  isShowSavedCardCheckbox(): boolean {
    return this.savedCards.isSavingOffered();
  }

  // For subclasses

  /** Without a chosen configuration, takes the store's first for which this component stands. */
  protected initPaymentConfig(): void {
    const { row } = this.constructor as typeof BasePaymentComponent;
    const { currentPayment, payments } = this.orderContext;
    const fitting = row && payments.find((config) => fitsPattern(config, row));
    this.paymentConfig = currentPayment ?? fitting ?? {};
  }

  protected orderJsonResponseSubscription(): void {
    this.answers.unsubscribe();
    this.answers = this.scope
      .unpaidAnswers()
      .subscribe((answer) => this.paymentUniqueHandle(answer));
  }

  /** Clearing takes a turn, in which the next page can still read the answer. */
  protected unsubScribeorderJsonResponse(clear = true): void {
    this.answers.unsubscribe();
    if (clear) this.orderContext.clearResponsePostedOrderJson();
  }

  /** What a `FinishRule` decides by. */
  protected posted(order: PlacedOrder, charge: PostedCharge): Posted {
    const translate = (key: string): string => this.t.instant(key);
    return { order, charge, config: this.paymentConfig, situation: this.situation(), translate };
  }

  /** Goes to an address, posts a form, hands the order over to the page, or fails. */
  protected finish(finish: Finish): void {
    this.exit.carryOut(finish, this.scope);
  }

  /** Opens the order's page without the host, and without the paying page's query. */
  protected goDetailHandle(order: PlacedOrder): void {
    if (this.scope.isCart) this.orderPages.endCart(order);
    this.orderPages.goDetail(order, 'fresh');
  }

  /** The address of the order's page, with "@orderId" for the back end to fill in. */
  protected getRedirectPrefix(): string {
    return returnTemplate(this.order, location.href);
  }
}
