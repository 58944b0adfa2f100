/*
 * Draws modifier groups inside whole dialogs and reads the text on screen, so that the lists, the
 * tap rules and the builder are tested together. Rows are drawn in the all-modifiers dialog on a
 * burger line that is already built, chips in the segment dialog. Taps are given as button names,
 * and the outcome is read from CSS classes and texts.
 */
import { TestBed } from '@angular/core/testing';
import { modifier, modifierGroup, openDiner } from '@test/records/diner';
import { drawDialog } from '@test/records/sets';
import type { ItemSketch } from '@test/records/store';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { AllModifiersDialogComponent } from '../all-modifiers-dialog.component';
import { SegmentModifiersDialogComponent } from '../tabbed/segment-modifiers-dialog.component';

/**
 * Headings, names with their charge, and quantities are matched by one selector, so a single array
 * shows both the grouping and the order of the rows.
 */
const ROW_TEXTS = 'h4, .words, .quantity b';

/** The rows of one group, in a dialog that applies their taps. */
function showRows(modifiers: ItemSketch[], rules: object = {}) {
  const diner = openDiner([modifierGroup('extras', modifiers, rules)]);
  const orderItem = diner.build('burger').build();
  // Each call draws a new dialog on the same order line, so a test can confirm one and see what
  // the next makes of it.
  const open = () => drawDialog(AllModifiersDialogComponent, { orderItem });
  return { ...diner, open };
}

describe('the rows of a modifier group', () => {
  // Keys stand in the order of their first use: "d" joins "a" under A, and "b" moves from second
  // place to the end because it has no key.
  it('stand under their keys, those without one last', () => {
    const keyed = (id: string, mgroup: string) => modifier(id, 0, { mgroup });
    const { open } = showRows([
      keyed('a', 'A'),
      modifier('b', 2),
      keyed('c', 'B'),
      keyed('d', 'A'),
    ]);
    expect(open().texts(ROW_TEXTS)).toEqual(['A', 'a', 'd', 'B', 'c', 'b +$ 2']);
  });

  it.each([
    ['that names the other', {}, { absentId: 'x' }, 'y'],
    [
      'that is included, if each names the other',
      { absentId: 'y' },
      { absentId: 'x', baseQty: 1 },
      'y',
    ],
    ['that comes first, if neither is included', { absentId: 'y' }, { absentId: 'x' }, 'x'],
  ])('show of a pair the half %s', (_, x, y, shown) => {
    // In the first case only y names x, so x is hidden. In the second y wins by its `baseQty` of
    // 1, although x comes first.
    const { open } = showRows([modifier('x', 0, x), modifier('y', 0, y)]);
    expect(open().texts('.words')).toEqual([shown]);
  });

  it('keep a modifier that was lowered below its base when they open again', () => {
    const { open } = showRows([modifier('shots', 5, { baseQty: 2, max: 4 })]);
    open().press('One less: shots', 'Confirm');
    // The row counts from the base: one unit left of two included gives 1 - 2 = -1. The charge
    // never falls below 0, so the price of 5 is not given back.
    expect(open().texts(ROW_TEXTS)).toEqual(['shots', 'x-1']);
  });

  it('name neither half of a pair while it stands between them, except to a screen reader', () => {
    const pair = [modifier('ice', 0, { baseQty: 2, absentId: 'no ice' }), modifier('no ice')];
    const { press, texts } = showRows(pair).open();
    // This leaves 1 of 2 included units: below the base, yet not 0, where the row would take the
    // name of "no ice".
    press('One less: ice');
    expect(texts('.words .screen-reader-only')).toEqual(['ice']);
  });

  const counted = { repeat: true, max: 3, choiceLimit: 2 };
  // A full group dims what is not chosen, but without `repeat` a tap still moves the choice from a
  // to b. With `repeat` the list refuses: "a b a b" stops at 2 + 1 = 3 units, and "a b c" at two
  // kinds. A `choiceLimit` of 0 sets no limit.
  it.each([
    { rules: { max: 1 }, taps: 'a b', chosen: 'b', dimmed: 'a c' },
    { rules: counted, taps: 'a b c', chosen: 'a x1 b x1', dimmed: 'c' },
    { rules: counted, taps: 'a b a b', chosen: 'a x2 b x1', dimmed: 'c' },
    { rules: counted, taps: 'a b -b c', chosen: 'a x1 c x1', dimmed: 'b' },
    { rules: { ...counted, choiceLimit: 0 }, taps: 'a b', chosen: 'a x1 b x1', dimmed: '' },
    { rules: { repeat: true, max: 1 }, taps: 'a a', chosen: 'a x1', dimmed: 'b c' },
  ])('with $rules make "$chosen" of the taps $taps', ({ rules, taps, chosen, dimmed }) => {
    const { press, texts } = showRows(
      ['a', 'b', 'c'].map((id) => modifier(id)),
      rules,
    ).open();
    press(...taps.split(' ').map((tap) => tap.replace('-', 'One less: ')));
    expect(texts('.selected :is(.words, b)').join(' ')).toBe(chosen);
    expect(texts('.disabled .words').join(' ')).toBe(dimmed);
  });

  it('let the guest add as many kinds as allowed to those included', () => {
    const included = ['x', 'y', 'z'].map((id) => modifier(id, 0, { baseQty: 1, max: 2 }));
    const extras = ['a', 'b', 'c'].map((id) => modifier(id));
    // The limit is reached when either all kinds held or only the added ones equal it. Three
    // included kinds give 3 and 0, so a and b may come; then it is 5 and 2, and c is refused.
    const rules = { repeat: true, max: 9, choiceLimit: 2 };
    const { press, texts } = showRows([...included, ...extras], rules).open();
    press('a', 'b', 'c');
    expect(texts('.selected .words')).toEqual(['a', 'b']);
  });

  it('add nothing that is sold out, but let go of it', () => {
    const { open, setStock } = showRows([modifier('egg'), modifier('ham')]);
    const { press, texts } = open();
    press('egg');
    setStock({ egg: 0, ham: 0 });
    press('ham');
    expect(texts('.selected')).toEqual(['egg Sold out']);
    // The first tap takes the egg off, which needs no stock. The second would add it again, and is
    // refused as sold out.
    press('egg', 'egg');
    expect(texts('.selected')).toEqual([]);
  });
});

describe('the chips of a modifier group', () => {
  it('show only what is on offer at the time of the order', () => {
    const at = (hours: number) => new Date(2040, 2, 5, 12 + hours).getTime();
    const { openForMeal } = openDiner([
      modifierGroup('extras', [
        modifier('always'),
        modifier('later', 0, { start: at(1) }),
        modifier('over', 0, { end: at(-1) }),
        modifier('begun', 0, { start: at(-1) }),
        modifier('for lunch', 0, { start: at(-1), end: at(1) }),
      ]),
    ]);
    const [scheduleDate, scheduleTime] = [new Date(2040, 2, 5), { startTime: '12:00' }];
    // The offer is judged at noon of the scheduled day, not by the clock. `at` counts its hours
    // from that same noon, so "later" starts an hour after the order and "over" ended an hour
    // before.
    TestBed.inject(DirectoryContext).state = { asap: false, scheduleDate, scheduleTime };
    const { texts } = openForMeal(SegmentModifiersDialogComponent, 'burger');
    expect(texts('.chip')).toEqual(['always', 'begun', 'for lunch']);
  });

  it('count the included units too, once there are more', () => {
    const cheese = modifier('cheese', 4, { baseQty: 1, max: 3 });
    const { openForMeal } = openDiner([modifierGroup('extras', [cheese])]);
    const { press, texts } = openForMeal(SegmentModifiersDialogComponent, 'burger');
    press('cheese');
    // The chip shows the whole quantity, 1 included + 1 added, where a row would count from the
    // base. Back at 1 it shows no count.
    expect(texts('.chip')).toEqual(['cheese +$ 4 x2']);
    press('One less: cheese');
    expect(texts('.chip')).toEqual(['cheese +$ 4']);
  });
});
