/*
 * Checks which cards enter the totals and how a missing size is counted.
 */
import { stampTotals } from './stamp-totals';

it('the open cards count, also one whose size is not known', () => {
  const cards = [
    { enabled: true, stamps: 3, template: { max: 10 } },
    { enabled: true, stamps: 2 },
    { enabled: true, completed: true, stamps: 10, template: { max: 10 } },
    { enabled: true, expired: true, stamps: 4, template: { max: 10 } },
    { enabled: false, stamps: 4, template: { max: 10 } },
  ];
  // 3 + 2 stamps are collected; the second card has no template and adds 0 to the 10.
  expect(stampTotals(cards)).toEqual({ collected: 5, needed: 10 });
});
