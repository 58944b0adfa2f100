/** The reorder page is mounted by the brand's app and by the member area, which differ in this. */
import type { Id } from '../../../model/id';
import type { PlacedOrder, PlacedOrderItem } from '../../../model/order/placed-order';

const MOST_RECENT_ITEMS = 10;
/** Lines of these categories came along with others, and are not ordered by themselves. */
const SIDE_CATEGORIES = ['accessory', 'unlock', 'unlockItem'];

export interface Asker {
  locale?: string | null;
  brandId?: Id;
  groupId?: Id;
  session?: string | null;
}

export interface ReorderVariant {
  title: string;
  /** The defaults of `orderHistoryInDays` and `orderHistoryInLimits`. */
  days: number | null;
  limit: number;
  query(asker: Asker): object;
  /** The lines among which the recent items are looked for. */
  candidates(lines: PlacedOrderItem[]): PlacedOrderItem[];
  /** The buttons of the navigation bar. */
  bar(screen: {
    isDesktop: boolean;
    canBack: boolean;
  }): Record<'back' | 'user' | 'language', boolean>;
  /** The list goes while it is fetched in another language. */
  emptiesForLanguage: boolean;
}

export const BRAND_EDITION: ReorderVariant = {
  title: 'miniapp.pages.reorder.recent-order',
  days: null,
  limit: 10,
  query: ({ locale, brandId, session }) => ({
    locale,
    brandId,
    session,
    fields: 'store,brand,location',
  }),
  candidates: (lines) => lines.slice(0, MOST_RECENT_ITEMS),
  bar: ({ canBack }) => ({ back: canBack, user: true, language: false }),
  emptiesForLanguage: false,
};

export const MEMBER_AREA: ReorderVariant = {
  title: 'miniapp.pages.reorder.my-order',
  days: 30,
  limit: 50,
  query: ({ groupId, locale }) => ({ type: 'takeaway,delivery,dinein', groupId, locale }),
  candidates: (lines) =>
    lines.filter(
      ({ id, categoryType = '' }) => id !== 'noCutlery' && !SIDE_CATEGORIES.includes(categoryType),
    ),
  bar: ({ isDesktop, canBack }) => ({
    back: !isDesktop || canBack,
    user: isDesktop,
    language: true,
  }),
  emptiesForLanguage: true,
};

/** The newest line of each dish. */
export function recentItems(orders: PlacedOrder[], variant: ReorderVariant): PlacedOrderItem[] {
  const byDish = new Map<string, PlacedOrderItem>();
  for (const line of variant.candidates(orders.flatMap(({ orderitems }) => orderitems ?? []))) {
    const dish = line.itemIds?.[0]?.toString();
    if (dish && !byDish.has(dish)) byDish.set(dish, line);
  }
  return [...byDish.values()].slice(0, MOST_RECENT_ITEMS);
}
