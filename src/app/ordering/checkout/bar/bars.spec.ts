/*
 * Pins down in tables which bar an order's mode gets, which figure its button shows, when a
 * breakdown stands above it and how agreement titles are joined. The functions under test work on
 * plain data, so nothing has to be rendered or injected.
 */
import type { OrderMode } from '../../../model/order/order-mode';
import { amountOn, barOfOrder, hasBreakdown, separatorAfter } from './bars';

/**
 * The two figures differ, so a result tells which field was read.
 */
const ORDER = { chargeAmount: 89, grandTotal: 139 };

/**
 * The `!` holds because `hasLocation` is true: only a pre-order without a location has no bar.
 */
const barOf = (mode: OrderMode, fixed: boolean) => barOfOrder(mode, { fixed, hasLocation: true })!;

describe('the place-order bar', () => {
  it.each<[OrderMode, boolean, string, number | undefined, number | undefined]>([
    // mode, fixed, action, amount, amount while totals are hidden
    ['takeaway', false, 'place', 89, undefined],
    ['delivery', true, 'place', 89, 89],
    ['byod', false, 'sendToTable', 139, undefined],
    ['byod', true, 'sendToTable', 139, 139],
    ['preorder', false, 'save', undefined, undefined],
    ['preorder', true, 'save', undefined, undefined],
  ])('of a %s order (fixed: %s) does "%s" for %s', (mode, fixed, action, amount, whileHidden) => {
    const bar = barOf(mode, fixed);
    expect(bar).toMatchObject({ fixed, action });
    expect([amountOn(bar, ORDER, false), amountOn(bar, ORDER, true)]).toEqual([
      amount,
      whileHidden,
    ]);
  });

  it('is missing from a pre-order at a store without an address', () => {
    expect(barOfOrder('preorder', { fixed: true, hasLocation: false })).toBeUndefined();
  });

  it('names no amount when there is nothing to charge, but a table total of 0', () => {
    const free = { chargeAmount: 0, grandTotal: 0 };
    // A charge of 0 falls through `||` to undefined, whereas the grand total is returned as it
    // stands.
    expect(amountOn(barOf('takeaway', true), free, false)).toBeUndefined();
    expect(amountOn(barOf('byod', true), free, false)).toBe(0);
  });

  // A fixed takeaway bar needs a narrow screen for its breakdown, and a fixed table bar needs
  // `saysMore` as well. A pre-order's bar defines no breakdown, so `saysMore` changes nothing
  // there.
  it.each<[OrderMode, boolean, { desktop: boolean; saysMore: boolean }, boolean]>([
    ['takeaway', false, { desktop: true, saysMore: false }, true],
    ['takeaway', true, { desktop: false, saysMore: false }, true],
    ['takeaway', true, { desktop: true, saysMore: false }, false],
    ['byod', true, { desktop: false, saysMore: false }, false],
    ['byod', true, { desktop: false, saysMore: true }, true],
    ['byod', true, { desktop: true, saysMore: true }, false],
    ['preorder', false, { desktop: false, saysMore: true }, false],
  ])('of a %s order (fixed: %s) with %o has a breakdown: %s', (mode, fixed, facts, has) => {
    expect(hasBreakdown(barOf(mode, fixed), facts)).toBe(has);
  });

  it.each(['A', 'A & B', 'A , B & C'])('lists agreements as "%s"', (list) => {
    // The titles are taken from the expected text itself, and joining them has to restore it. For
    // 'A , B & C' the count is 3: position 0 has two titles after it and gets ' , ', position 1
    // gets ' & ' and position 2 nothing.
    const titles = list.match(/\w/g)!;
    expect(titles.map((title, at) => title + separatorAfter(at, titles.length)).join('')).toBe(
      list,
    );
  });
});
