/*
 * Checks how the views sort raw activities into tabs and turn them into rows. Small records go
 * through the membership page, the history and the combined list, which differ in the types they
 * accept, in their order and in how they count points and money.
 */
import type { ActivityRecord } from './activity-record';
import { combinedRow, HISTORY_VIEW, MEMBERSHIP_VIEW } from './activity-views';

describe('the tabs', () => {
  // A bill type overrules the type in the history, while the membership page ignores it. So an
  // order with bill 5 is a redemption there, and one with bill 7, which is on neither list,
  // appears in no tab.
  it.each([
    [{ type: 'earn' }, 'in', 'in'],
    [{ type: 'order' }, 'in', 'in'],
    [{ type: 'points' }, 'none', 'in'],
    [{ type: 'redeem' }, 'out', 'out'],
    [{ type: 'rollback' }, 'none', 'none'],
    [{ type: 'redeem', billType: '14' }, 'out', 'in'],
    [{ type: 'order', billType: '5' }, 'in', 'out'],
    [{ type: 'order', billType: '7' }, 'in', 'none'],
  ])('%j: %s on the membership page, %s in the history', (record, ...expected) => {
    // One record at a time, so the tab that is not empty names its place.
    const tabs = [MEMBERSHIP_VIEW, HISTORY_VIEW].map((view) => {
      const { filteredHistories, redemptionHistories } = view.filterActivity([record]);
      if (filteredHistories.length) return 'in';
      return redemptionHistories.length ? 'out' : 'none';
    });
    expect(tabs).toEqual(expected);
  });

  it('of the history begin with the newest transaction', () => {
    const records = [1, 3, 2].map((create) => ({ type: 'order', create }));
    const times = (list: ActivityRecord[]) => list.map(({ create }) => create);
    expect(times(HISTORY_VIEW.filterActivity(records).filteredHistories)).toEqual([3, 2, 1]);
    // The membership page keeps the order in which the records came.
    expect(times(MEMBERSHIP_VIEW.filterActivity(records).filteredHistories)).toEqual([1, 3, 2]);
  });
});

// Points that were used win over points earned: 40 earned and 15 used count as -15. A rollback is
// negative whichever sign its points carry, and a type without an icon of its own gets the one for
// earning.
it.each([
  [{ type: 'order', points: 40 }, 40, 'points-earn'],
  [{ type: 'order', points: 40, usedPoints: 15 }, -15, 'points-earn'],
  [{ type: 'order', points: -40 }, -40, 'points-earn'],
  [{ type: 'redeem', points: -40, usedPoints: 40 }, -40, 'points-redeem'],
  [{ type: 'rollback', points: 40 }, -40, 'points-refund-order'],
  [{ type: 'rollback', points: -40 }, -40, 'points-refund-order'],
  [{ type: 'gift' }, 0, 'points-earn'],
])('in the combined list %j counts as %s', (record, change, icon) => {
  expect(combinedRow(record, true)).toMatchObject({ change, icon });
  // A programme without points has no change at all, which is not the same as a change of 0.
  expect(combinedRow(record, false).change).toBeUndefined();
});

it('the history shows money that was paid, and none that was given back', () => {
  const { transaction, redemption } = HISTORY_VIEW;
  const amountsOf = (amount?: number) =>
    [transaction, redemption, combinedRow].map((rowOf) => rowOf({ amount }, true).amount);
  expect(amountsOf(88)).toEqual([88, 88, 88]);
  // A missing amount is taken as 0, and only amounts above 0 are shown.
  for (const none of [-88, 0, undefined]) expect(amountsOf(none)).toEqual(Array(3).fill(undefined));
});
