import { Refusal } from '../../area.ts';
import { sumOf } from '../money.ts';
import type { Customer, Discount, Offer, OrderRecord, Promotion } from '../records.ts';
import type { Basket } from './basket.ts';
import { worthOf } from './benefits.ts';
import { applies, honours, knowsCode } from './conditions.ts';

/** The discounts of a store, or of a food court, with the basket that they meet there. */
export interface Counter {
  discounts: Discount[];
  basket: Basket;
}

/** The codes and offers with which the guest asks for discounts. */
export function claimsOf(record: OrderRecord, member?: Customer): Pick<Basket, 'codes' | 'offers'> {
  const chosen = (record.offers ?? []).map(({ id }) => Number(id));
  return {
    codes: [record.promoCode, ...(record.promoCodes ?? [])].filter((code) => !!code) as string[],
    offers: member?.offers.filter(({ id }) => chosen.includes(id)) ?? [],
  };
}

export function applyDiscounts({ discounts, basket }: Counter) {
  const promotions: Promotion[] = discounts
    .filter((discount) => applies(discount, basket))
    .map((discount) => ({ ...discount, amount: worthOf(discount, basket) }));
  const fullDiscount = sumOf(promotions, ({ amount }) => amount);
  return { promotions, fullDiscount, discount: Math.min(fullDiscount, basket.total) };
}

/** Of the guest's codes those that were applied. One that no counter knows is refused. */
export function echoCodes(record: OrderRecord, counters: Counter[], promotions: Promotion[]) {
  const known = counters.flatMap(({ discounts }) => discounts);
  const { codes } = claimsOf(record);
  if (codes.some((code) => !known.some((discount) => knowsCode(discount, code)))) {
    throw new Refusal(464, 'INVALID_PROMO_CODE', 'This code is not valid.');
  }
  const conditions = promotions.flatMap((promotion) => promotion.conditions ?? []);
  const applied = (code: string) => conditions.some((c) => c.type === 'code' && c.code === code);
  return {
    promoCode: record.promoCode && applied(record.promoCode) ? record.promoCode : undefined,
    promoCodes: record.promoCodes?.filter(applied),
  };
}

/** The chosen offers that were applied, and all the member's by whether they would be. */
export function sortOffers(record: OrderRecord, counters: Counter[], member?: Customer) {
  if (!member || member.guest) return { offers: undefined };
  const isAvailable = (offer: Offer) =>
    counters.some(({ discounts, basket }) =>
      discounts.some((one) => honours(one, offer) && applies(one, { ...basket, offers: [offer] })),
    );
  return {
    offers: claimsOf(record, member).offers.filter(isAvailable),
    availableOffers: member.offers.filter(isAvailable),
    unavailableOffers: member.offers.filter((offer) => !isAvailable(offer)),
  };
}
