/*
 * Checks how a price level is chosen, how prices are overwritten and restored, and what a set
 * costs, on small stores from `makeStore`. The level cases read only what `pickPriceRule` returns;
 * the other tests let the manager write into the menu and then read the item. Runs in the middle
 * test share one manager and one menu, so each starts from the prices the last one left.
 */
import { dailyHours, makeStore, placeOf } from '@test/records/store';
import type { OrderMode } from '../../model/order/order-mode';
import { PriceManager } from './price-manager';

const gold = { membership: { tier: 'Gold' } };

describe('PriceManager', () => {
  // prettier-ignore
  it.each([
    ['no rules', [], 1],
    ['a rule for members only', [{ users: ['member'], level: 2 }, { priority: 1, level: 3 }], 3],
    ['a higher priority with a lower score', [{ priority: 1, modes: ['takeaway'], level: 2 }, { priority: 2, level: 3 }], 2],
    ['a higher score at equal priority', [{ level: 2 }, { modes: ['takeaway'], level: 3 }], 2],
    ['a higher score and priority', [{ level: 2 }, { modes: ['takeaway'], priority: 1, level: 3 }], 3],
    ['happy hours', [{ openings: dailyHours('08:00', '10:00'), level: 2 }, { openings: dailyHours('12:00', '14:00'), level: 3 }], 3],
    ['a tier rule', [{ tier: 'Gold', level: 3 }], 1],
  ])("picks a guest's level among %s", (_, priceRules, level) => {
    const store = makeStore({ menu: { priceRules } });
    const prices = new PriceManager();
    // Months count from zero: this is 4 March at 13:00, which only the second happy hours cover.
    prices.directoryUnixTime = new Date(2026, 2, 4, 13).getTime();
    // A later rule replaces the chosen one only with both a higher score and a higher priority, so
    // priority 2 with the lower score still loses to the takeaway rule.
    expect(prices.pickPriceRule(store.menu!, 'takeaway', null, store)).toBe(level);
  });

  it('brings prices back when a level or a tier ends', () => {
    const store = makeStore({
      items: [{ id: 'tea', price: 30, price2: 25, price3: 20, memberTier: ['Gold'] }],
      menu: {
        priceRules: [
          { tier: 'Gold', level: 3 },
          { modes: ['takeaway'], level: 2 },
        ],
      },
    });
    const prices = new PriceManager();
    const { item } = placeOf(store, 'tea');
    const run = (mode: OrderMode, member: typeof gold | null) => {
      // The base level goes first, because `memberTierPrice` rebuilds prices from the `priceLevel`
      // stored here.
      prices.updateBasePrice(store.menu!, mode, member, store);
      prices.memberTierPrice(store.menu!, mode, member, store);
      return [item.price, item.originalPrice];
    };
    expect(run('dinein', gold)).toEqual([20, 30]);
    expect(run('takeaway', gold)).toEqual([20, 25]);
    // The level stays 2, so `updateBasePrice` returns early; `memberTierPrice` alone takes the
    // price from 20 back to 25.
    expect(run('takeaway', null)).toEqual([25, undefined]);
    expect(run('dinein', null)).toEqual([30, undefined]);
  });

  it.each([
    ['the cheapest choices', { min: 2 }, [10, 15], [60, 70]],
    ['only what is for sale', {}, [-1, 30], [70, 70]],
    ['free choices', { min: 2 }, [0, 0], [undefined, undefined]],
    ['a choice that costs more', {}, [0, 20], [40, 60]],
  ])('works out what a set costs with %s', (_, members, prices, expected) => {
    const items = prices.map((price, index) => ({ id: `side ${index}`, price }));
    const steps = [{ id: 'sides', ...members, items }];
    const store = makeStore({ items: [{ id: 'set', price: 40, minPrice: 1, steps }] });
    // Two choices of 10 or 15 add 20 to 30 to the price of 40, hence 60 and 70. Free choices must
    // clear even the `minPrice` of 1 set above.
    new PriceManager().updateMinMaxPrice(store.menu!);
    const { minPrice, maxPrice } = placeOf(store, 'set').item;
    expect([minPrice, maxPrice]).toEqual(expected);
  });
});
