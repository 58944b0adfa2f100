/*
 * Drives `ItemSelectionPage` through taps on a fixture menu and checks which dialogs open, what
 * reaches the cart and which dialogs close. `openPage` builds the fixture first and then the page,
 * and each test taps, answers the opened dialogs in turn and reads the recorded results. Settings,
 * stock and category types have to be in place before the tap that depends on them, because the
 * flow reads them while it runs.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro, type BistroOptions } from '@test/records/bistro';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import type { ItemSelection } from './item-dialog-input';
import { ItemSelectionPage } from './item-selection-page';

const QUICK = { menu: { quickAlacarte: true } };

function openPage(options?: BistroOptions) {
  // The page injects its services on construction, so it is created in an injection context, after
  // `openBistro` has applied the options.
  const bistro = openBistro(options);
  const page = TestBed.runInInjectionContext(() => new ItemSelectionPage());
  const tap = (id: string, more?: Partial<ItemSelection>) =>
    page.itemSelected({ ...bistro.place(id), ...more });
  const routes = () => bistro.opened.map(({ route }) => route.replace('order/dialog/', ''));
  return { ...bistro, page, tap, routes };
}

describe('a tap on an item', () => {
  // Each row gives the item, the options, the expected routes and the expected cart lines. Lunch
  // opens its combo dialog despite quick add, since sets branch off before that setting is read. A
  // minimum of 3 makes the first quick pick 3 units, not 1.
  it.each<[string, BistroOptions, string[], string[]]>([
    ['rice', { items: { rice: { setLayout: 'multi-steps' } } }, ['multi-steps-combo'], []],
    ['tea', {}, ['variations'], []],
    ['rice', { items: { rice: { inventory: 0 } } }, [], []],
    ['lunch', { settings: QUICK }, ['combo'], []],
    ['rice', {}, ['alacarte'], []],
    ['steak', { settings: QUICK }, ['all-modifiers'], []],
    ['rice', { settings: QUICK }, [], ['1 rice']],
    ['rice', { settings: QUICK, items: { rice: { min: 3 } } }, [], ['3 rice']],
  ])('%s with %j opens %j and adds %j', (id, options, dialogs, lines) => {
    const { tap, routes, summary } = openPage(options);
    tap(id);
    expect(routes()).toEqual(dialogs);
    expect(summary()).toEqual(lines);
  });

  it('lists variations by price, and waits for one that is in stock', () => {
    const { tap, opened, answer, place, routes, closed } = openPage({
      items: { tea: { inventory: 0 } },
    });
    // The tap gets through with a stock of 0 because `itemSelected` skips the stock check for an
    // item with variations. The sold-out tea is then ignored as an answer, small tea opens the
    // next dialog, and the empty answer closes everything.
    tap('tea');
    expect(opened[0].input['variationsItems']).toMatchObject([{ id: 'small tea' }, { id: 'tea' }]);
    answer({ item: place('tea').item });
    answer({ item: place('small tea').item });
    answer();
    expect(routes()).toEqual(['variations', 'alacarte']);
    expect(closed).toEqual(['all']);
  });

  it('leads from a variation that is a set back to the suggestions', () => {
    const { page, tap, answer, place, closed } = openPage({
      items: { tea: { groupIds: ['sides'] } },
    });
    // Replacing the method after construction works because the page hands its flow arrow
    // functions that look it up on each call.
    page.isCloseAllDialogAfterAddToCart = () => false;
    tap('tea');
    answer({ item: place('tea').item });
    answer();
    expect(closed).toEqual(['to first']);
  });

  it('asks by filters first, and hands the options on', () => {
    const { tap, opened, answer, place, routes } = openPage({
      items: { tea: { setLayout: 'multi-steps' } },
    });
    // The filters must be on the group before the tap, as they decide between the filter dialog
    // and going straight to the multi-step one.
    Object.assign(place('tea').itemgroup, { filters: ['size'], filters2: ['heat'] });
    tap('tea', { opt: { mandatory: true } });
    answer({ item: place('small tea').item });
    expect(routes()).toEqual(['filter-variations', 'multi-steps-combo']);
    expect(opened[1]).toMatchObject({
      input: { variationsItems: [{ id: 'small tea' }] },
      extras: { autoClose: false, queryParams: { disableClose: true } },
    });
  });

  it.each([
    ['unlockItem', { mandatory: true }],
    ['normal', null],
  ])('in a category of type %s, the chosen variation gets the options %j', (type, passedOn) => {
    const { tap, opened, answer, place } = openPage();
    // Only the type 'unlockItem' carries the tap's options over to the chosen variation; for
    // others they are replaced by null.
    place('tea').category.type = type;
    tap('tea', { opt: { mandatory: true } });
    answer({ item: place('small tea').item });
    expect(opened[1].input['opt']).toEqual(passedOn);
  });

  it('adds the line that the modifiers dialog answers', () => {
    const { tap, opened, answer, summary, closed } = openPage({
      settings: QUICK,
      items: { steak: { min: 2 } },
    });
    tap('steak');
    // The line already has its minimum of 2 as quantity when the dialog opens, so handing it back
    // unchanged adds 2 steak. One dialog closes, as no variation was asked for.
    answer({ orderItem: opened[0].input['orderItem'] });
    expect(summary()).toEqual(['2 steak']);
    expect(closed).toEqual(['one']);
  });

  it.each([
    [1, ['2 rice']],
    [3, []],
  ])('quick add with a minimum of %i sells no more than a stock of 2', (min, lines) => {
    const { tap, summary, alert, setStock } = openPage({
      settings: QUICK,
      items: { rice: { min } },
    });
    setStock({ rice: 2 });
    // With a minimum of 1 the taps ask for 1, 2 and 3 units in all, and the third is refused. With
    // a minimum of 3 the check for one unit passes, but the one for 3 fails on each tap.
    for (let taps = 0; taps < 3; taps++) tap('rice');
    expect(summary()).toEqual(lines);
    expect(alert).toHaveBeenCalledWith('', 'Sorry, we only have 2 of rice left.');
  });

  it('is queued, not added, while the mode is still to be asked', () => {
    const { tap, routes, summary } = openPage({
      settings: QUICK,
      brand: { orderModeSelection: 'onItemClick' },
    });
    const queue = vi.spyOn(TestBed.inject(DeepLinkService), 'addPendingItem');
    tap('rice');
    expect(queue).toHaveBeenCalledWith('rice', false, false);
    // Queueing overrides quick add: the single-item dialog opens even though rice needs no choice.
    expect(routes()).toEqual(['alacarte']);
    expect(summary()).toEqual([]);
  });

  it('adds nothing for a food-court store that has no order', () => {
    const { tap, context, summary } = openPage({ settings: QUICK, context: { court: { id: 4 } } });
    // No order manager exists for this store, so the tap ends before any stock check or dialog.
    context.storeId = 77;
    tap('rice');
    expect(summary()).toEqual([]);
  });
});

it('takes a paid unit off before an unlocked one, and leaves sets alone', () => {
  const { tap, add, orders } = openPage();
  add('rice').categoryType = 'unlockItem';
  add('rice');
  add('lunch');
  // Sorted, so that the expectations do not depend on the order of the lines.
  const kinds = () =>
    orders.order?.orderitems.map((line) => `${line.categoryType} ${line.items[0].id}`).sort();

  tap('lunch', { type: 'remove' });
  tap('rice', { type: 'remove' });
  expect(kinds()).toEqual(['normal lunch', 'unlockItem rice']);
  // With the paid line gone, the search falls back to the active manager, which still finds the
  // unlocked one.
  tap('rice', { type: 'remove' });
  expect(kinds()).toEqual(['normal lunch']);
});

it('counts quick picks of an unlock apart from the cart, and leaves their dialog open', () => {
  const { page, tap, cart, place, summary, closed } = openPage({
    settings: { menu: { quickAlacarte: true, alwaysPromptModifier: true } },
  });
  // Outside an unlock, a quick pick with an open dialog would close it; claiming one is open makes
  // the empty `closed` below meaningful.
  vi.spyOn(page.routingService, 'isAux').mockReturnValue(true);
  cart.createUnlockCatOrderManager([]);
  cart.unlockCatCurrent = place('tart').category;
  ['tart', 'pie', 'cola'].forEach((id) => tap(id));

  // One more unit fits under a maximum of 3, but not beside an `extra` of 1; a maximum of 0 leaves
  // no room.
  expect([page.canAddUnlockItem(3), page.canAddUnlockItem(3, 1), page.canAddUnlockItem(0)]).toEqual(
    [true, false, false],
  );
  expect(summary()).toEqual([]);
  expect(closed).toEqual([]);
});
