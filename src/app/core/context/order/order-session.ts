import { sameId } from '../../../model/id';
import type { Benefits } from '../../../engine/order/manager/order-choices';
import type { Category } from '../../../model/menu/category';
import type { CategoryGroup } from '../../../model/menu/menu';
import type { Order } from '../../../model/order/order';
import type { OrderMode } from '../../../model/order/order-mode';
import type { OrderData } from '../../../model/order/order-record';
import type { MemberRecord, MembershipRecord } from '../member/member-record';

/** What the back end tells when a guest starts to order at a store, or at one of its tables. */
export interface OrderSession {
  /** The store and mode that it was opened for. */
  storeId?: string | number;
  mode?: OrderMode;
  expire?: number;
  sessionId?: string;
  member?: MemberRecord;
  membership?: MembershipRecord;
  behavior?: Behavior;
  /** The `marker` of a pass's item is a user type, such as that of a buffet. */
  passes?: { item?: { marker?: string } }[];
  addresses?: unknown[];
  /** What has been ordered at the table so far. */
  order?: OrderData;
  /** That order may be paid now. */
  payable?: boolean;
  spot?: { status?: string; expire?: number; seats?: number };
  extra?: {
    /** The member who is tied to the table already. */
    bindMember?: { phone?: string };
    bindMemberId?: string | number;
    showBindMemberWarning?: boolean;
  };
}

/** What the back end knows of the guest's habits. */
export interface Behavior {
  food?: TasteProfile;
}

/** Lists of likes under any name, and how much each kind of reason counts. */
export interface TasteProfile {
  weights?: TasteWeights;
  [likes: string]: TasteLike[] | TasteWeights | undefined;
}

export type TasteWeights = Partial<
  Record<'rating' | 'popularity' | 'auto' | 'preference' | 'itemRelation', number>
>;

export interface TasteLike {
  /** A taste segment. */
  name: string;
  /** 0 to 100. */
  intensity: number;
  /** A share in per cent. */
  prop?: number;
}

/** The order as it is kept between runs. */
export interface SavedCart {
  order?: OrderData & Pick<Order, 'sent'>;
  /** A food court's order names the court and no store. */
  courtId?: string | number;
  storeId?: string | number | null;
  verified?: (string | number)[];
  /** The member who has written the order's remark, which nobody else gets to see. */
  remarkBy?: string | number;
  /** Its codes and coupons, with the member who has brought them: they are for nobody else. */
  benefits?: Benefits & { by?: string | number };
}

/** The menu's groups cut down to the available categories, and one more for those in no group. */
export function groupCategories(
  groups: readonly CategoryGroup[],
  available: readonly Category[],
): CategoryGroup[] {
  const ids = available.map(({ id }) => id);
  const reduced = groups.map((group) => ({
    ...group,
    categoryIds: (group.categoryIds ?? []).filter((id) => includesId(ids, id)),
  }));
  const ungrouped = ids.filter((id) => !reduced.some((group) => includesId(group.categoryIds, id)));
  const others = { id: 'other', name: 'Other group', categoryIds: ungrouped };
  return ungrouped.length ? [...reduced, others] : reduced;
}

export function includesId(ids: readonly (string | number)[], id: string | number): boolean {
  return ids.some((other) => sameId(other, id));
}
