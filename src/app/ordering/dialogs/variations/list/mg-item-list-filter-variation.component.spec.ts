/*
 * Checks how the lists of one step, each standing for one unit, share a single group without
 * mixing up their choices. `openDrinks` opens the set, `enterStep` draws the step and hands out
 * `press`, and the tests then compare what the lists show as their result with what the order's
 * builder holds.
 */
import { openSetMenu } from '@test/records/sets';
import { MultiStepsPageItemDialogComponent } from '../../steps/multi-steps-page-item-dialog.component';

/**
 * The tea whose own id equals the `parentId` is the flavour itself, and counts as one of its
 * variations.
 */
const tea = (id: string, ...filters: string[]) => ({ id, parentId: 'tea', filters });
const TEAS = [tea('tea', 'hot'), tea('iced tea', 'iced'), { id: 'water' }];

/** A set whose one group is drawn by the real step, around the real dialog's builder. */
function openDrinks(members: object = {}) {
  const drinks = { id: 'drinks', items: TEAS, filters: ['hot', 'iced'], ...members };
  const others = ['bread', 'cake'].map((id) => ({ id, min: 0, items: [{ id }] }));
  const steps = [drinks, ...others];
  const menu = openSetMenu([{ id: 'lunch', setLayout: 'multi-steps', steps }]);
  const { all, dialog, texts } = menu.tapItem(MultiStepsPageItemDialogComponent, 'lunch');

  /** Builds the step anew, as when the guest returns to it from a distant one. */
  function enterStep() {
    for (const index of [3, 1]) {
      dialog.stepper.selectedIndex = index;
      all('section');
    }
    const press = (list: number, ...names: string[]) => {
      for (const name of names) {
        // Looked up anew for each name, since a tap changes which buttons are drawn. The first
        // text that starts with the name wins, so `tea` does not hit `iced tea`, and a name
        // without a button throws.
        const buttons = all(`app-mg-item-list-filter-variation:nth-of-type(${list + 1}) button`);
        buttons.find(({ textContent }) => textContent.trim().startsWith(name))!.click();
      }
    };
    return { press, all, texts, shown: () => texts('.result b') };
  }
  const chosen = () =>
    dialog.state.orderItemBuilder.findItems(1).map(({ quantity, id }) => `${quantity} ${id}`);
  return { menu, enterStep, chosen };
}

describe('the list of flavours and their tags', () => {
  const QUESTION = 'How would you like it?';

  // `restore` spreads the group's entries into units, here water and iced tea: list 0 takes the
  // first, list 1 the second, and the third list finds none and stays open.
  it.each([false, true])('shows each list its own unit on a return, repeat %s', (repeat) => {
    const { enterStep, chosen } = openDrinks({ max: 3, repeat });
    const { press } = enterStep();
    press(0, 'water');
    press(1, 'tea', 'iced');

    const { shown, texts } = enterStep();
    expect(shown()).toEqual(['water', 'iced tea']);
    expect(texts('[aria-checked=true]')).toEqual(['iced']);
    expect(chosen()).toEqual(['1 water', '1 iced tea']);
  });

  it('swaps its item for that of another tag or flavour, and ignores the chosen tag', () => {
    const { enterStep, chosen } = openDrinks({ max: 2 });
    const { press } = enterStep();
    // The second `iced` is the tag chosen already, so `onSelectFilter` returns before it reports
    // anything to the group.
    press(0, 'tea', 'hot', QUESTION, 'iced', QUESTION, 'iced');
    expect(chosen()).toEqual(['1 iced tea']);
    // Water has no variations, so it is chosen at once, after the iced tea is given back.
    press(0, 'drinks', 'water');
    expect(chosen()).toEqual(['1 water']);
  });

  it.each([{ max: 2 }, { repeat: true }])('swaps the tags of an only flavour, with %j', (rules) => {
    const { enterStep, chosen } = openDrinks({ items: TEAS.slice(0, 2), ...rules });
    enterStep().press(0, 'tea', 'hot', QUESTION, 'iced');
    expect(chosen()).toEqual(['1 iced tea']);
  });

  // Without `repeat`, `isTaken` stops the second list while the first holds the item. With it, the
  // quantity rises from 1 to 2, and both lists keep a result.
  it.each([
    ['water', false, ['1 water']],
    ['water', true, ['2 water']],
    ['tea hot', false, ['1 tea']],
    ['tea hot', true, ['2 tea']],
  ])('choosing %s in both lists, repeat %s, gives %j', (taps, repeat, expected) => {
    const { enterStep, chosen } = openDrinks({ max: 2, repeat });
    const { press, shown } = enterStep();
    for (const list of [0, 1]) press(list, ...taps.split(' '));
    expect(chosen()).toEqual(expected);
    expect(shown()).toHaveLength(repeat ? 2 : 1);
  });

  it('waits for a tag of every level, and refuses a combination that is sold out', () => {
    const items = [
      tea('tea', 'hot', 'small'),
      tea('hot pot', 'hot', 'large'),
      tea('cooler', 'iced', 'large'),
    ];
    const { menu, enterStep, chosen } = openDrinks({ items, filters2: ['small', 'large'] });
    menu.setStock({ cooler: 0 });
    const { press } = enterStep();
    // `large` alone chooses nothing, as the other level is open. With `iced` it leads to the
    // cooler, whose stock is 0. The level keeps `large`, so `hot` then completes the hot pot.
    press(0, 'tea', 'large', 'iced');
    expect(chosen()).toEqual([]);
    press(0, 'hot');
    expect(chosen()).toEqual(['1 hot pot']);
  });

  // The iced tea still names `tea` as its parent, but no such flavour is offered, so it gets a row
  // of its own.
  it('offers the variation alone where its flavour is not served in this mode', () => {
    const [hot, ...others] = TEAS;
    const { enterStep } = openDrinks({ items: [{ ...hot, modes: ['byod'] }, ...others] });
    expect(enterStep().texts('app-picture-row b')).toEqual(['iced tea', 'water']);
  });

  it('forgets its choice when another list declines the group', () => {
    const { enterStep, chosen } = openDrinks({ max: 2, optional: true });
    const { press, shown, all } = enterStep();
    press(0, 'water');
    // `ngDoCheck` then finds that the group holds no water, and clears the list's own choice.
    all('app-no-need button')[0].click();
    expect([shown(), chosen()]).toEqual([[], []]);
  });
});
