import type { Dayjs } from 'dayjs';
import { modePicture } from '../../../../ordering';
import type { ActivityRecord } from './activity-record';

/** What a row shows beside date, store and time. */
export interface ActivityRow {
  /** A symbol of the sprite, or the address of a picture. */
  icon?: string;
  picture?: string;
  /** Money. */
  amount?: number;
  /** Of points: more than 0 for what the member has gained. */
  change?: number;
}

/** `hasPoints`: whether the programme has points at all. */
export type RowOf = (record: ActivityRecord, hasPoints: boolean) => ActivityRow;

export interface ActivityTabs {
  filteredHistories: ActivityRecord[];
  redemptionHistories: ActivityRecord[];
}

/** How a page looks at a member's activities. */
export interface ActivityView {
  /** Where the first range starts. */
  firstDay: (now: Dayjs) => Dayjs;
  filterActivity: (records: readonly ActivityRecord[]) => ActivityTabs;
  transaction: RowOf;
  redemption: RowOf;
  /** Whether every empty list leads into ordering, and not only that of the transactions. */
  alwaysLeadsToOrdering: boolean;
}

const EARNING_TYPES = ['earn', 'order', 'points'];
const EARNING_BILLS = ['1', '10', '13', '14', '17', '18', '22'];
const REDEMPTION_BILLS = ['2', '3', '4', '5', '6', '8', '11', '19', '20'];

const ICONS: Partial<Record<string, string>> = {
  redeem: 'points-redeem',
  rollback: 'points-refund-order',
};

export const MEMBERSHIP_VIEW: ActivityView = {
  firstDay: (now) => now.startOf('month'),
  filterActivity: (records) => ({
    filteredHistories: records.filter(({ type }) => type === 'earn' || type === 'order'),
    redemptionHistories: records.filter(({ type }) => type === 'redeem'),
  }),
  transaction: ({ order, amount, points = 0 }, hasPoints) => ({
    picture: modePicture(order?.type),
    amount,
    change: hasPoints ? points : undefined,
  }),
  redemption: (record) => ({
    picture: modePicture('delivery'),
    amount: record.amount,
    change: balanceChange(record),
  }),
  alwaysLeadsToOrdering: true,
};

export const HISTORY_VIEW: ActivityView = {
  firstDay: (now) => now.subtract(29, 'day'),
  filterActivity: (records) => ({
    filteredHistories: records
      .filter(({ billType, type = '' }) =>
        billType ? EARNING_BILLS.includes(billType) : EARNING_TYPES.includes(type),
      )
      .sort((a, b) => (b.create ?? 0) - (a.create ?? 0)),
    redemptionHistories: records.filter(({ billType, type }) =>
      billType ? REDEMPTION_BILLS.includes(billType) : type === 'redeem',
    ),
  }),
  transaction: ({ amount, points = 0 }, hasPoints) => ({
    icon: points > 0 ? 'rdvohk-points-in' : 'rdvohk-points-out',
    amount: paid(amount),
    change: hasPoints ? points : undefined,
  }),
  redemption: ({ amount, points = 0 }) => ({
    icon: 'rdvohk-points-in',
    amount: paid(amount),
    change: points,
  }),
  alwaysLeadsToOrdering: false,
};

/** A row of the one list that holds everything. */
export const combinedRow: RowOf = (record, hasPoints) => ({
  icon: ICONS[record.type ?? ''] ?? 'points-earn',
  amount: paid(record.amount),
  change: hasPoints ? balanceChange(record) : undefined,
});

/** What was spent counts, also where the same order has earned points. */
function balanceChange({ type, points = 0, usedPoints = 0 }: ActivityRecord): number {
  return usedPoints || type === 'rollback' ? -Math.abs(usedPoints || points) : points;
}

/** What was given back, or cost nothing, is no amount to show. */
function paid(amount = 0): number | undefined {
  return amount > 0 ? amount : undefined;
}
