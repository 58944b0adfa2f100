/*
 * Covers both tabbed modifier dialogs: one that follows a single item of a set and one that shows
 * all entries of a group. Each test opens a diner with the modifier groups it needs, opens a
 * dialog for a meal with the named choices, and compares the drawn texts. What reaches the order
 * is read through meal() and the spy on the dialog's answer.
 */
import { modifier, modifierGroup, openDiner } from '@test/records/diner';
import { drawDialog } from '@test/records/sets';
import { DELAYS } from '../../../../util/delays';
import { ItemModifiersDialogComponent } from './item-modifiers-dialog.component';
import { SegmentModifiersDialogComponent } from './segment-modifiers-dialog.component';

const ONE = { min: 1, max: 1 };
/**
 * A required group that is full after one choice; mayo costs nothing and truffle adds 5.
 */
const sauce = modifierGroup('sauce', [modifier('mayo'), modifier('truffle', 5)], ONE);

describe('the modifiers of one choice', () => {
  it('fold to what is chosen once a group is full, and reach the set on confirm', () => {
    const { openForMeal, answered } = openDiner([sauce]);
    const { press, texts, meal, dialog } = openForMeal(
      ItemModifiersDialogComponent,
      'burger',
      'wrap',
    );
    // The wrap is in the meal too, but this dialog follows only the burger.
    expect(texts('[role=tab]')).toEqual(['burger']);

    press('mayo');
    expect(texts('.words')).toEqual(['mayo']);
    // The first press unfolds the full group again, the second puts truffle in the place of mayo.
    press('Options for sauce', 'truffle');
    // The choice so far lives in the builder; the meal does not change before confirming.
    expect(meal()).toEqual(['meal', 'burger', 'wrap']);

    press('Confirm');
    expect(answered).toHaveBeenCalledWith({ mdBuilder: dialog.mdBuilder });
    expect(meal()).toEqual(['meal', 'burger', 'truffle', 'wrap']);
  });

  it('never fold in a group that has no toggle', () => {
    const free = modifierGroup('free', [modifier('salt')], { max: 0 });
    const { press, texts } = openDiner([free]).openForMeal(ItemModifiersDialogComponent, 'burger');
    press('salt');
    expect(texts('.words')).toEqual(['salt']);
  });

  it('start with the only modifier of a required group, but add none to an included one', () => {
    // Only the bun is forced. The egg's group has no minimum, and the patty is already included
    // once through baseQty, so selecting it would add a unit priced at 20.
    const { openForMeal } = openDiner([
      modifierGroup('required', [modifier('bun')], ONE),
      modifierGroup('optional', [modifier('egg')], { max: 1 }),
      modifierGroup('included', [modifier('patty', 20, { baseQty: 1, max: 2 })], ONE),
    ]);
    const { texts } = openForMeal(ItemModifiersDialogComponent, 'burger');
    expect(texts('.selected .words')).toEqual(['bun']);
  });

  // An item without modes is offered in both rows. For preorder the expected one is the plate,
  // tagged byod, and not the box, though its tags name preorder: the tags are not simply compared
  // with the mode's name.
  it.each([
    ['takeaway', ['any', 'box']],
    ['preorder', ['any', 'plate']],
  ])('are those offered in the mode %s, while the menu keeps all', (mode, offered) => {
    const only = (id: string, ...modes: string[]) => modifier(id, 0, { modes });
    const items = [modifier('any'), only('box', 'takeaway', 'preorder'), only('plate', 'byod')];
    const { openForMeal, store } = openDiner([modifierGroup('serve', items)], { mode });
    expect(openForMeal(ItemModifiersDialogComponent, 'burger').texts('.words')).toEqual(offered);
    // All three stay in the store's group, so the dialog must filter a copy.
    expect(store.menu?.gmap?.['serve']?.items).toHaveLength(3);
  });
});

describe('the modifiers of all choices of a group', () => {
  it('leave an included modifier in when the guest only confirms', () => {
    // The onion is included and names its counterpart through absentId; choosing that counterpart
    // is how a guest leaves the onion out.
    const pair = [modifier('onion', 0, { baseQty: 1, absentId: 'no onion' }), modifier('no onion')];
    const onions = modifierGroup('onions', pair, { max: 1, parentItems: pair });
    const { openForMeal } = openDiner([onions]);
    const { press, meal } = openForMeal(SegmentModifiersDialogComponent, 'burger');
    press('Confirm');
    // No "no onion" line appears, so an untouched pair counts as onion kept.
    expect(meal()).toEqual(['meal', 'burger']);
  });

  it('lead to the tab that lacks a choice, and shake its header', () => {
    const { openForMeal, answered } = openDiner([sauce]);
    const { press, texts } = openForMeal(SegmentModifiersDialogComponent, 'burger', 'wrap');
    // Has to precede the press, because the shake is started by a setTimeout that the fake clock
    // must own.
    vi.useFakeTimers();
    press('mayo', 'Next');
    // One selector catches the open tab, the focused section and a shaking header. The burger has
    // its mayo, so the wrap's tab opens and its sauce section has the focus, while nothing shakes
    // yet.
    expect(texts('[aria-selected=true], :focus, .shaking')).toEqual(['wrap', 'wrap sauce']);

    vi.advanceTimersByTime(DELAYS.modifierGroupShake);
    expect(texts('.shaking')).toEqual(['Choose 1 * Required']);
    expect(answered).not.toHaveBeenCalled();
  });

  it('are dropped on close, which answers with nothing', () => {
    const { openForMeal, answered } = openDiner([sauce]);
    const { press, meal } = openForMeal(SegmentModifiersDialogComponent, 'burger');
    press('mayo', 'Close');
    // Called once and without an argument, which tells the opener that nothing was confirmed.
    expect(answered).toHaveBeenCalledExactlyOnceWith();
    expect(meal()).toEqual(['meal', 'burger']);
  });

  it('are only listed while the menu is looked at, with both halves of a pair', () => {
    const pair = [modifier('onion', 0, { absentId: 'no onion' }), modifier('no onion')];
    const { store, context, choices } = openDiner([sauce, modifierGroup('onions', pair)]);
    // In view mode initData makes no builder and shows just the item handed in, so the input below
    // needs no order line.
    context.viewMode = true;
    const input = { store, group: choices, item: choices.items[1], orderContext: context };
    const { texts } = drawDialog(SegmentModifiersDialogComponent, input);
    // The selector also asks for the next button, whose label would show up in this list if it
    // were drawn.
    expect(texts('.path, li, .chip, .next')).toEqual([
      'wrap sauce',
      'mayo',
      'truffle +$ 5',
      'wrap onions',
      'onion',
      'no onion',
    ]);
  });
});
