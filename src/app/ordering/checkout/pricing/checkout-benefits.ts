import { Injectable } from '@angular/core';

/** What lowers the price: promo codes, offers, points, unlocks and discount cards. */
@Injectable()
export class CheckoutBenefits {
  /** The promo-code input, while it is on the page. */
  child?: { listenCalculateResultAndModifyPromoResponse(): void };
  currentPromoCode = '';
  usablePoints = 0;
  maxUsablePoints = 0;
  usedPoints = 0;

  applyPromoCodeDiscount(_code: string): void {}

  promoCodeRemoveClicked(_code: string): void {}

  redeemPointConfirmed(_points: number): void {}

  selectedOfferUpdated(): void {}

  phDiscountSubmitted(): void {}

  promptRewardDialog(_tab: 'default' | 'kavrilo' = 'default'): void {}
}
