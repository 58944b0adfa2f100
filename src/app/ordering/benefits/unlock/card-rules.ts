import type { UnlockType } from '../../../engine/cart/unlock/unlock-entry';
import { OrderItem } from '../../../model/order/order-item';

/** "unlock" is picked from an unlocked category; "unlockItem" is one particular item. */
export type UnlockKind = 'unlock' | 'unlockItem';

/** Which lines a card lists, and how. */
export interface CardRule {
  kinds: UnlockKind[];
  /** What the guest brought to get the discount. */
  sources: UnlockType[];
  mark: 'dot' | 'check';
  canEdit(line: OrderItem): boolean;
}

export const CARD_RULES = {
  code: {
    kinds: ['unlock', 'unlockItem'],
    sources: ['promoCode'],
    mark: 'dot',
    canEdit: OrderItem.isSet,
  },
  reward: {
    kinds: ['unlock', 'unlockItem'],
    sources: ['reward'],
    mark: 'dot',
    canEdit: () => false,
  },
  item: {
    kinds: ['unlockItem'],
    sources: ['others', 'promoCode'],
    mark: 'check',
    canEdit: (line) => OrderItem.isSet(line) || line.modifiable,
  },
  category: {
    kinds: ['unlock'],
    sources: ['others'],
    mark: 'check',
    canEdit: OrderItem.isSet,
  },
} satisfies Record<string, CardRule>;

export function standsOn({ kinds, sources }: CardRule, line: OrderItem): boolean {
  return (
    OrderItem.isUnlockOrderItem(line) &&
    kinds.some((kind) => OrderItem.isOrderItemHasCategoryType(line, kind)) &&
    sources.some((source) => source === line.unlockDiscountConditionType)
  );
}

/** Whether one of the lines was picked from a category: a choice that could be made anew. */
export function holdsPicks(lines: readonly OrderItem[]): boolean {
  return lines.some((line) => OrderItem.isOrderItemHasCategoryType(line, 'unlock'));
}
