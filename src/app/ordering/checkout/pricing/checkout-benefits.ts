import { inject, Injectable, type OnDestroy } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { unchanged } from '../../../core/answers';
import { PlatformService } from '../../../core/shell/platform.service';
import { CartService } from '../../../engine/cart/cart.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { UnlockCategoryHandlerService } from '../../../engine/selection/unlock/unlock-category-handler.service';
import { UnlockItemHandlerService } from '../../../engine/selection/unlock/unlock-item-handler.service';
import { Data } from '../../../model/data';
import { sameId } from '../../../model/id';
import { Offer } from '../../../model/order/offer';
import type { Order } from '../../../model/order/order';
import { pathOf } from '../../../platform/navigation/address';
import { stillHere } from '../../../platform/navigation/pages/page-shown';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';
import { OfferService } from '../../benefits/offer.service';
import { CodeCheck } from '../../benefits/codes/code-check';
import { PhDiscountCardService } from '../../benefits/ph-discount-card.service';
import { Questions } from '../../menu/actions/questions';
import { CheckoutState } from '../page/checkout-state';
import { CheckoutPayments } from './checkout-payments';
import type { PricedOrder } from './price-answer';

/** What lowers the price: promo codes, offers, points, unlocks and discount cards. */
@Injectable()
export class CheckoutBenefits implements OnDestroy {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly platformService = inject(PlatformService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly orderManager = inject(OrderManager);
  private readonly cartService = inject(CartService);
  private readonly offerService = inject(OfferService);
  private readonly codeCheck = inject(CodeCheck);
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly phDiscountCardService = inject(PhDiscountCardService);
  private readonly unlockItemHandlerService = inject(UnlockItemHandlerService);
  private readonly unlockCategoryHandlerService = inject(UnlockCategoryHandlerService);
  private readonly state = inject(CheckoutState);
  private readonly payments = inject(CheckoutPayments);
  private readonly questions = new Questions();

  /** The promo-code input, while it is on the page. */
  child?: { listenCalculateResultAndModifyPromoResponse(): void };
  /** The code on which the next price decides. */
  currentPromoCode = '';
  /** One code at a time: the one whose place that code has taken. It returns if the new one fails. */
  private formerPromoCode: string | null = null;
  usablePoints = 0;
  maxUsablePoints = 0;
  usedPoints = 0;

  /** The price whose questions are being asked. A newer one takes over what is left of them. */
  private reviewed?: PricedOrder;
  private hasLostCoupon = false;

  ngOnDestroy(): void {
    this.reviewed = undefined;
  }

  // What the guest does

  applyPromoCodeDiscount(code: string): void {
    if (!this.currentPromoCode) this.formerPromoCode = this.orderManager.promoCode || null;
    this.currentPromoCode = code;
    this.cartService.offerAgain(code);
    if (this.state.multiPromoCode) this.orderManager.setPromoCodes(code);
    else this.orderManager.setPromoCode(code);
    this.analyticsService.trackApplyPromoCode(code);
    this.state.askForPrice();
  }

  promoCodeRemoveClicked(code: string): void {
    const isJudged = code !== this.currentPromoCode;
    if (this.state.multiPromoCode) this.orderManager.removeFromPromoCodes(code);
    else this.orderManager.setPromoCode(isJudged ? null : this.formerPromoCode);
    this.currentPromoCode = '';
    this.state.askForPrice({ refreshPayments: true });
  }

  redeemPointConfirmed(points: number): void {
    this.state.redeemPoints = points;
    this.state.askForPrice();
  }

  selectedOfferUpdated(): void {
    this.state.askForPrice();
  }

  phDiscountSubmitted(): void {
    this.state.askForPrice();
  }

  promptRewardDialog(preSelectTab: 'default' | 'kavrilo' = 'default'): void {
    const input = { selectedOffers: this.orderManager.selectedOffers, preSelectTab };
    const onAnswer = (answer?: { selectedOffers?: Offer[] }) => {
      this.selectOffers(answer?.selectedOffers ?? []);
      this.state.askForPrice();
    };
    this.dialogService.openAux('order/dialog/use-reward', input, {}, onAnswer);
  }

  // What a price says

  /** The order keeps only the codes and offers that the back end has applied. */
  takeApplied(data: PricedOrder, priced: Order): void {
    const { orderManager, offerService } = this;
    const available = Data.toDataArray(Offer, data.availableOffers);
    const unavailable = Data.toDataArray(Offer, data.unavailableOffers);
    this.hasLostCoupon ||= orderManager.selectedOffers.some(({ id }) =>
      unavailable.some((offer) => sameId(offer.id, id)),
    );
    const { codes } = orderManager;
    orderManager.promoCode = priced.promoCode ?? '';
    orderManager.promoCodes = [...(priced.promoCodes ?? [])];
    // The one that waits for its verdict is told of with that.
    const isLost = (code: string) =>
      code !== this.currentPromoCode && !orderManager.codes.includes(code);
    this.tellOfLost(codes.filter(isLost));
    this.selectOffers(priced.offers);
    if (data.availableOffers) offerService.availableOffersSubject.next(available);
    if (data.unavailableOffers) offerService.unavailableOffersSubject.next(unavailable);

    this.usablePoints = priced.usablePoints;
    this.maxUsablePoints = priced.maxUsablePoints ?? 0;
    this.usedPoints = this.state.redeemPoints = priced.usedPoints;
  }

  /** Asks what the price leaves to the guest, one question after the other. */
  async discountsHandle(data: PricedOrder, skipUnlock: boolean): Promise<void> {
    this.reviewed = data;
    const isCurrent = () => this.reviewed === data;
    // A question that is open would answer for the next one too.
    while (this.dialogService.currentConfirmDialog) {
      await firstValueFrom(this.dialogService.currentConfirmDialog.afterClosed());
    }
    if (!isCurrent()) return;

    const exceedsTotal = !!this.currentPromoCode && (data.fullDiscount ?? 0) > (data.total ?? 0);
    if (exceedsTotal && !(await this.showConfirmationDiscount(data))) return;
    if (!isCurrent()) return;
    this.settlePromoCode(data);
    if (this.hasLostCoupon && (await this.leavesForLostCoupon())) return;
    if (!isCurrent()) return;

    this.cartService.discountOIHandle();
    if (skipUnlock && !exceedsTotal) return;
    const items = this.unlockItemHandlerService.processUnlockItem(data);
    if (!items.length) this.unlockCategoryHandlerService.processUnlockCategory(data);
  }

  /** Drops the discount cards when none of them has earned anything. */
  checkDiscountCards({ promotions }: Order): void {
    const cards = this.phDiscountCardService;
    if (!cards.hasPhDiscountFeature() || !cards.hasPhCard()) return;
    if (cards.hasPhCardDiscount(promotions)) return;
    cards.clearPhCards();
    const notice = this.t.instant('byod.pages.checkout-page.ph-discount-not-applicable');
    this.dialogService.showToast(notice);
  }

  /** Drops the code that is waiting for its verdict, if there is one. */
  promoCodeInvalidHandle(): void {
    if (!this.currentPromoCode) return;
    this.toast('byod.pages.checkout-page.discount-code-fail');
    if (this.state.multiPromoCode) return this.promoCodeRemoveClicked(this.currentPromoCode);
    this.orderManager.setPromoCode(this.formerPromoCode);
    this.currentPromoCode = '';
    if (this.formerPromoCode) this.state.askForPrice();
  }

  /** With no code waiting it is an earlier one, or a link's; the order gets no price until it goes. */
  async dropRefusedCode(): Promise<void> {
    const { orderManager } = this;
    if (this.currentPromoCode) return this.promoCodeInvalidHandle();
    const { codes } = orderManager;
    if (!codes.length) return;
    const isHere = stillHere(this.routingService);
    const areSame = unchanged(() => orderManager.codes.join());
    const refused = await this.codeCheck.findRefused(codes);
    if (!isHere() || !areSame()) return;
    this.tellOfLost(refused);
    orderManager.setPromoCode(null);
    for (const code of refused) orderManager.removeFromPromoCodes(code);
    this.state.askForPrice();
  }

  private settlePromoCode({ promotions }: PricedOrder): void {
    const code = this.currentPromoCode;
    if (!code || !this.cartService.checkOrderHasAppliedPromoCode(code, this.state.multiPromoCode)) {
      return this.promoCodeInvalidHandle();
    }
    this.currentPromoCode = '';
    this.toast('byod.pages.checkout-page.discount-code-ok');
    for (const { extra } of promotions ?? []) {
      const vouchers = extra?.refreshPayment && extra.voucherProductCodes;
      if (vouchers) void this.payments.initPayments(vouchers);
    }
  }

  /** Whether the guest uses a code that is worth more than the order. */
  private async showConfirmationDiscount(data: PricedOrder): Promise<boolean> {
    const question = this.t.instant('byod.pages.checkout-page.discount-exceed-amt-desc');
    const answer = await firstValueFrom(
      this.dialogService.showConfirm('', question, {
        okText: this.t.instant('buttons.continue'),
        panelClass: 'custom-modal',
      }),
    );
    if (answer === 'confirm') return true;
    // A tap beside the question is no yes.
    this.promoCodeRemoveClicked(this.currentPromoCode);
    this.state.$calculateFinished.next(data);
    this.child?.listenCalculateResultAndModifyPromoResponse();
    return false;
  }

  private async leavesForLostCoupon(): Promise<boolean> {
    this.hasLostCoupon = false;
    const notice = this.t.instant('byod.pages.checkout-page.coupon-removed');
    const leaves = await this.questions.confirm('', notice, {
      okText: this.t.instant('byod.pages.checkout-page.coupon-removed-confirm'),
      cancelText: this.t.instant('byod.pages.checkout-page.coupon-removed-cancel'),
    });
    if (!leaves) return false;
    await this.backToOrder();
    return true;
  }

  /** In the phone app that is the menu, before which a narrow screen has a page for the cart. */
  private async backToOrder(): Promise<void> {
    const { routingService } = this;
    routingService.back();
    if (!this.platformService.isNative()) return;
    await routingService.historySettled();
    if (pathOf(routingService.getCurrentRoute()).endsWith('/cart')) routingService.back();
  }

  private selectOffers(offers: Offer[]): void {
    this.orderManager.selectedOffers = [...offers];
    this.digitalCouponService.setSelectedOffer();
  }

  /** They have ended since they came back with the cart, say, or another store takes none. */
  private tellOfLost(codes: string[]): void {
    if (!codes.length) return;
    this.toast('byod.pages.checkout-page.codes-lost', { codes: codes.join(', ') });
  }

  private toast(key: string, values?: Record<string, string>): void {
    this.dialogService.showToast(this.t.instant(key, values), DELAYS.toast, 'top');
  }
}
