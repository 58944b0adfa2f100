import { Data } from '../../../model/data';
import type { Id } from '../../../model/id';
import { Offer } from '../../../model/order/offer';
import { pick } from '../../../model/pick';

/** What the guest has brought to pay less. */
export const BENEFITS = [
  'selectedOffers', 'bundledOffer', 'promoCode', 'promoCodes', 'couponSets', 'declined',
] as const; // prettier-ignore

export type Benefits = Pick<OrderChoices, (typeof BENEFITS)[number]>;

/** The half of `OrderManager` that holds what the checkout collects for the order as a whole. */
export abstract class OrderChoices {
  selectedOffers: Offer[] = [];
  /** Member offers attached to the order. */
  bundledOffer: Offer[] = [];
  offerIds: Id[] = [];
  /** The offer of the unlock item that is being added. */
  currentOfferId: Id = '';
  promoCode: string | null = null;
  promoCodes: string[] = [];
  /** The discount that each code of a coupon set has brought. */
  couponSets: Record<string, Id> = {};
  /** What has brought a treat that the guest doesn't want: a code, a coupon's id, or the discount itself. */
  declined: Id[] = [];
  /** Ids of the programmes that are joined with the order. */
  programs: Id[] = [];
  marketing = false;
  cutlery = false;
  contactless = false;
  alipayCnNotify = false;
  alipayCnAuthCode = '';

  /** The guest's promo codes, whether the store takes one or several. */
  get codes(): string[] {
    return [this.promoCode, ...this.promoCodes].flatMap((code) => code || []);
  }

  /** For the saved cart; nothing while the guest has brought nothing. */
  get benefits(): Benefits | undefined {
    const benefits = pick(this, BENEFITS);
    return Object.values(benefits).some((some) => some && Object.keys(some).length)
      ? benefits
      : undefined;
  }

  takeBenefits(saved: Benefits): void {
    Object.assign(this, pick(saved, BENEFITS), {
      selectedOffers: Data.toDataArray(Offer, saved.selectedOffers),
      bundledOffer: Data.toDataArray(Offer, saved.bundledOffer),
    });
  }

  setPromoCode(code: string | null): void {
    this.promoCode = code;
  }

  /** Adds one code to the list. */
  setPromoCodes(code: string): void {
    this.promoCodes.push(code);
  }

  resetPromoCodes(): void {
    this.promoCodes = [];
  }

  removeFromPromoCodes(code: string): void {
    this.promoCodes = this.promoCodes.filter((other) => other !== code);
  }

  /** "add" notes the offer's id; any other operation removes it. */
  setSelectedOffer(offerId: Id, operation: string): void {
    if (operation === 'add') this.offerIds.push(offerId);
    else this.offerIds = this.offerIds.filter((id) => id !== offerId);
  }

  clearSelectedOffer(): void {
    this.offerIds = [];
  }

  /** Whether an offer is taken that may be checked out without any item. */
  hasOfferAlone(): boolean {
    const offers = [...(this.selectedOffers ?? []), ...(this.bundledOffer ?? [])];
    return offers.some((offer) => offer.reward?.extra?.alone);
  }
}
