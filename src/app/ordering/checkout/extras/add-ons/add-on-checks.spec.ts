/*
 * Pins the order in which `addOnRefusal` weighs its facts: most cases fail several at once and
 * expect only the earliest reason.
 */
import { type AddOnFacts, addOnRefusal } from './add-on-checks';

/**
 * Nothing here speaks against the add-on, so a case names only the facts that differ.
 */
const FINE: AddOnFacts = {
  thresholdReached: true,
  hasMainItem: true,
  inStock: true,
  withinLimits: true,
  orderFull: false,
};

describe('addOnRefusal', () => {
  it.each<[Partial<AddOnFacts>, string | undefined]>([
    [{}, undefined],
    [{ thresholdReached: false, hasMainItem: false, inStock: false }, 'addOnLocked'],
    [{ hasMainItem: false, inStock: false }, 'addOnAlone'],
    [{ inStock: false, withinLimits: false }, 'stock'],
    [{ withinLimits: false, orderFull: true }, 'itemMax'],
    [{ orderFull: true }, 'orderFull'],
  ])('gives the first reason of %o: %s', (facts, refusal) => {
    expect(addOnRefusal({ ...FINE, ...facts })).toBe(refusal);
  });
});
