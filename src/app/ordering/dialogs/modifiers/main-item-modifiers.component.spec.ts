/*
 * Checks that a step draws the one group at its index and applies taps to the builder it is given,
 * not to one of its own.
 */
import { contents, modifier, modifierGroup, openDiner } from '@test/records/diner';
import { drawDialog } from '@test/records/sets';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import { MainItemModifiersComponent } from './main-item-modifiers.component';

it('a step shows one group of the main item, and works on the builder of its set', () => {
  const { build, place, store } = openDiner([
    modifierGroup('sauce', [modifier('mayo')]),
    modifierGroup('extras', [modifier('bacon')]),
  ]);
  const orderItemBuilder = build('burger');
  const mdBuilder = new ModifierBuilder(store, orderItemBuilder.build()!);
  const inputs = { orderItemBuilder, mdBuilder, index: 1, originItem: place('burger').item };
  const { dialog, press, texts } = drawDialog(MainItemModifiersComponent, {}, inputs);
  const updated = vi.fn();
  dialog.updateMdBuilder.subscribe(updated);

  // The selector would also catch section 0, so "sauce" must not be drawn at all for this to hold.
  expect(texts('#section-0, #section-1 .words')).toEqual(['bacon']);
  press('bacon');
  expect(updated).toHaveBeenCalledExactlyOnceWith(mdBuilder);
  // Building from the builder that was passed in shows that the tap reached it.
  expect(contents(mdBuilder.build()!)).toEqual(['burger', 'bacon']);
});
