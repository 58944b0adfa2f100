/*
 * Checks which price rule is picked for a whole takeaway order at 13:00 without a member, by
 * running each rule list of the table through the service and comparing the id of the result.
 */
import { TestBed } from '@angular/core/testing';
import { dailyHours, makeStore } from '@test/records/store';
import { OrderPriceRuleService } from './order-price-rule.service';
import { PriceManager } from './price-manager';

// prettier-ignore
it.each([
  ['none', undefined, undefined],
  ['none that holds', [{ id: 'members', users: ['member'] }], undefined],
  ['a better fit of a lower priority', [{ id: 'all', priority: 2 }, { id: 'takeaway', modes: ['takeaway'], priority: 1 }], 'takeaway'],
  ['the first of equals', [{ id: 'first' }, { id: 'second', priority: 1 }], 'first'],
  ["another tier's", [{ id: 'gold', tier: 'Gold', modes: ['takeaway'] }, { id: 'all' }], 'gold'],
  ['one whose hours are over', [{ id: 'early', modes: ['takeaway'], openings: dailyHours('08:00', '10:00') }, { id: 'all' }], 'all'],
])("picks a guest's rule for the whole order among %s", (_, priceRules, expected) => {
  const store = makeStore({ menu: { priceRules } });
  // Set before the pick, as the service asks this same `PriceManager` for the time. At 13:00 the
  // hours from 08:00 to 10:00 are over, so `all` wins over `early`.
  TestBed.inject(PriceManager).directoryUnixTime = new Date(2026, 2, 4, 13).getTime();
  const rules = TestBed.inject(OrderPriceRuleService);
  expect(rules.pickOrderMinMax(store.menu!, 'takeaway', null, store)?.id).toBe(expected);
});
