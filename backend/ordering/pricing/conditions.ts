/*
 * Decides whether a discount applies to a basket, and whether a code or an offer could lead to it.
 * A table keyed by condition type holds the tests, so a new type needs an entry there before its
 * discounts can apply. The code and offer questions look at the conditions alone, without the
 * basket.
 */
import type { Condition, Discount, Offer } from '../records.ts';
import type { Basket } from './basket.ts';

interface ConditionRule {
  holds(condition: Condition, basket: Basket): boolean;
  /** The promo codes that lead to the discount. */
  codes?(condition: Condition): string[];
}

/** By the condition's type. One of another type never holds. */
const CONDITIONS: Partial<Record<string, ConditionRule>> = {
  total: { holds: ({ amount = 0 }, { total }) => total >= amount },
  code: {
    // A condition without a code falls back to '', which `claimsOf` keeps out of the guest's
    // codes, so it cannot hold by accident.
    holds: ({ code = '' }, { codes }) => codes.includes(code),
    codes: ({ code = '' }) => [code],
  },
  couponSet: {
    holds: (condition, { codes }) => codes.some((code) => !!condition.codes?.includes(code)),
    codes: ({ codes = [] }) => codes,
  },
  demo: {
    holds: ({ demos = [] }, { record }) =>
      !!record.identifications?.some(({ role }) => demos.includes(role)),
  },
  reward: { holds: (condition, { offers }) => offers.some((offer) => asksFor(condition, offer)) },
};

export function applies(discount: Discount, basket: Basket): boolean {
  const { conditions = [], modes, enabledStoreIds } = discount;
  // A missing or empty limit lets everything through. A food court's own basket has no `storeId`,
  // so a discount limited to certain stores fails there.
  const allows = (limits: unknown[] | undefined, value: unknown) =>
    !limits?.length || limits.includes(value);
  return (
    allows(modes, basket.record.type) &&
    allows(enabledStoreIds, basket.storeId) &&
    conditions.every((condition) => CONDITIONS[condition.type]?.holds(condition, basket))
  );
}

export function knowsCode({ conditions = [] }: Discount, code: string): boolean {
  return conditions.some((condition) =>
    CONDITIONS[condition.type]?.codes?.(condition).includes(code),
  );
}

/** Whether the discount is what the offer is good for. */
export function honours({ conditions = [] }: Discount, offer: Offer): boolean {
  return conditions.some((condition) => asksFor(condition, offer));
}

/**
 * A single `code` stands in for a missing `codes` list. Reward ids are compared as text: code '7'
 * matches reward 7.
 */
function asksFor({ type, code = '', codes = [code] }: Condition, { reward }: Offer): boolean {
  return type === 'reward' && codes.includes(String(reward.id));
}
