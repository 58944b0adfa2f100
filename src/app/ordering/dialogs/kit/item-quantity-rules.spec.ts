/*
 * Tests the quantity rules through the real stepper, by clicking its buttons and reading the
 * quantity that results. `panelFor` opens a bare `Panel` with only the state and the rules, on a
 * bistro whose stock, order and limits were set up before. The first table covers ordinary items,
 * the second picks that an offer unlocks.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { showItemDialog } from '@test/records/item-dialog';
import type { UnlockEntry } from '../../../engine/cart/unlock/unlock-entry';
import type {
  ItemDialogInput,
  ItemSelectionOpt,
} from '../../../engine/selection/item-dialog-input';
import { QuantityStepperComponent } from '../parts/foot/quantity-stepper.component';
import { ItemDialogState } from './item-dialog-state';
import { ItemQuantityRules } from './item-quantity-rules';

@Component({
  imports: [QuantityStepperComponent],
  template: '<app-quantity-stepper />',
  providers: [ItemDialogState, ItemQuantityRules],
  changeDetection: ChangeDetectionStrategy.Eager,
})
class Panel {
  readonly rules = inject(ItemQuantityRules);

  constructor() {
    const state = inject(ItemDialogState);
    // The item has to be in place before `start`, which reads its minimum to find the first
    // quantity.
    state.mainItem = state.input.mainItem!;
    this.rules.start();
  }
}

function panelFor(bistro: ReturnType<typeof openBistro>, id: string, input?: ItemDialogInput) {
  const { dialog, fixture } = showItemDialog(Panel, bistro, id, input);
  // Relies on minus being the stepper's first button and plus its second.
  const [minus, add] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  return { rules: dialog.rules, buttons: { minus, add } };
}

interface Case extends BistroOptions {
  opt?: ItemSelectionOpt;
  rice?: object;
  /**
   * Units of the item that are in the order before the panel opens.
   */
  ordered?: number;
  stock?: number;
}

/**
 * Stands in for the opener's check, which gets the whole quantity wanted and not just the
 * increase.
 */
const upTo = (most: number) => (_item: unknown, units: number) => units <= most;

describe('the quantity panel', () => {
  // Where it starts, the least that minus reaches, the most after five taps on plus, who says why.
  it.each<[string, Case, string]>([
    ['no limits', {}, '1 1 6'],
    ['a fixed quantity', { opt: { canModifyQty: false, maxQty: 2 } }, '2 2 2'],
    [
      "the opener's limit",
      { opt: { validateCanAddQty: upTo(3) }, rice: { min: 3 }, ordered: 1 },
      '2 1 3 toast',
    ],
    [
      "the opener's cap",
      { opt: { validateCanAddQty: upTo(9), maxQty: 1 }, rice: { min: 3 } },
      '1 1 6',
    ],
    ["the item's minimum", { settings: { checkItemMin: true }, rice: { min: 2 } }, '2 2 7'],
    [
      "the item's maximum",
      { settings: { checkItemMax: true }, rice: { max: 3 }, ordered: 2 },
      '1 1 1',
    ],
    ["a table order's limit", { mode: 'byod', menu: { maxItems: 4 }, ordered: 2 }, '1 1 2'],
    ['that limit on takeaway', { menu: { maxItems: 4 }, ordered: 2 }, '1 1 6'],
    ['the stock', { stock: 3, ordered: 2 }, '1 1 1 alert'],
  ])('with %s', (_name, { opt, rice = {}, ordered = 0, stock = -1, ...options }, expected) => {
    const bistro = openBistro({ ...options, items: { rice } });
    // The default of -1 sets no bound here: rows without a stock rise freely to 6 or 7.
    bistro.setStock({ rice: stock });
    for (let unit = 0; unit < ordered; unit++) bistro.add('rice');
    const { rules, buttons } = panelFor(bistro, 'rice', { opt });
    // Minus is pressed first, so plus starts from the lowest quantity. With a minimum of 2 that
    // gives 2, 2 and 7.
    const afterFive = (action: 'add' | 'minus') => {
      for (let tap = 0; tap < 5; tap++) buttons[action].click();
      return rules.totalQty;
    };

    // In the opener's row the start is the minimum of 3 less the one ordered, so 2. Minus still
    // reaches 1, because `checkItemMin` is off, and plus stops at 3 with a toast.
    const seen = [rules.totalQty, afterFive('minus'), afterFive('add')].join(' ');
    // Names each kind of message once, however many taps caused it.
    const told = (['toast', 'alert'] as const).filter((kind) => bistro[kind].mock.calls.length);
    expect([seen, ...told].join(' ')).toBe(expected);
  });

  it.each([
    ['units', 3, {}, 2],
    ['weight', 9, { itemCountType: 'weighting', repeat: true, maxItemWeighting: 8 }, 3],
  ])('counts earlier picks against the %s of an unlock', (_name, max, limits, most) => {
    const bistro = openBistro({ items: { tart: { weighting: 2 }, pie: { weighting: 2 } } });
    const { cart, store, toast } = bistro;
    const { category } = bistro.place('tart');
    // The weight limit applies only to a group that repeats, hence `repeat` in the second row.
    Object.assign(category.groups[0], limits);
    const picks = cart.createUnlockCatOrderManager([
      { store, unlockDiscount: { id: 1 } } as UnlockEntry,
    ]);
    Object.assign(cart, { unlockItemsMaxAmount: max, unlockCatCurrent: category });
    // The pie goes into the separate order of the picks, where it uses up part of the offer.
    bistro.add('pie', picks);

    const { rules, buttons } = panelFor(bistro, 'tart', { isUnlockItem: true });
    for (let tap = 0; tap < 5; tap++) buttons.add.click();
    // By units, one pie and two tarts fill the 3. By weight, the pie's 2 and three tarts at 2
    // reach the 8, while the limit of 9 units is still far off.
    expect(rules.totalQty).toBe(most);
    expect(toast).toHaveBeenCalledWith(`You can choose up to ${max} with this offer.`, 2000, 'top');
  });
});
