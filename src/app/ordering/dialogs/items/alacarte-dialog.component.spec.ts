/*
 * Drives the single-item dialog against a test bistro and reads the order's lines back as short
 * summaries such as '2 steak'. The helpers open the dialog, set a quantity and press add, and can
 * play the part of the modifiers dialog by answering with a finished line. The cases cover when
 * lines merge, when modifiers are asked for, and when adding is refused.
 */
import { TestBed } from '@angular/core/testing';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { showItemDialog } from '@test/records/item-dialog';
import type { ItemDialogInput } from '../../../engine/selection/item-dialog-input';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { OrderItem } from '../../../model/order/order-item';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { AlacarteDialogComponent } from './alacarte-dialog.component';

function setUp(options?: BistroOptions) {
  const bistro = openBistro(options);
  const show = (id: string, input?: ItemDialogInput) =>
    showItemDialog(AlacarteDialogComponent, bistro, id, input);
  return {
    ...bistro,
    show,
    // Returns the spy on the dialog's answer, so a test can tell an added item from a refused one.
    order(id: string, totalQty: number, input?: ItemDialogInput) {
      const { dialog, answered } = show(id, input);
      dialog.quantity.totalQty = totalQty;
      dialog.addToCartClicked();
      return answered;
    },
    /** Confirms the open modifiers dialog with the steak well done. */
    chooseWellDone() {
      // The modifiers dialog must be the last one opened, because its input holds the line that
      // the item dialog has built.
      const orderItem = bistro.opened.at(-1)!.input['orderItem'] as OrderItem;
      const [group] = bistro.place('steak').item.mgroups!;
      const modifiers = new ModifierBuilder(bistro.store, orderItem);
      modifiers.plus(orderItem.items[0], group, group.items[1]);
      // The answer has the shape that modifierClicked reads: an object with the new line under
      // orderItem.
      bistro.answer({ orderItem: modifiers.build() });
    },
  };
}

describe('the single-item dialog', () => {
  // The plain rice line grows from 2 to 3, while two noodles of type coupon become two lines of 1.
  it('grows the plain line of an item, and gives each coupon a line of its own', () => {
    const { order, summary } = setUp({ items: { noodles: { type: 'coupon' } } });
    order('rice', 2);
    expect(order('rice', 1)).toHaveBeenCalledWith({});
    order('noodles', 2);
    expect(summary()).toEqual(['3 rice', '1 noodles', '1 noodles']);
  });

  it('asks for required modifiers, and then adds one line', () => {
    const { show, chooseWellDone, summary, orders } = setUp({ items: { well: { price: 5 } } });
    const { dialog } = show('steak');
    dialog.quantity.changeTotalQty('add');
    dialog.addToCartClicked();
    expect(summary()).toEqual([]);
    chooseWellDone();
    dialog.addToCartClicked();
    expect(summary()).toEqual(['2 steak']);
    // The modifier's price counts for both steaks: 2 × 95 = 190, of which 5 each is for the
    // modifier.
    expect(orders.order!.total).toBe(190);
  });

  // A baseQty of 1 already fills the required group, so the first press adds the steak and opens
  // nothing.
  it('does not ask for a required modifier that the item includes', () => {
    const { order, opened, summary } = setUp({ items: { rare: { baseQty: 1 } } });
    order('steak', 1);
    expect([opened, summary()]).toEqual([[], ['1 steak']]);
  });

  it.each([true, false])(
    'never changes a line of the order (prompt: %s)',
    (alwaysPromptModifier) => {
      const bistro = setUp({ settings: { menu: { alwaysPromptModifier } } });
      // With a minimum of 0 the modifier is optional, so only the setting decides whether the
      // dialog asks.
      bistro.place('steak').item.mgroups![0].min = 0;
      const plain = bistro.add('steak');
      const { dialog } = bistro.show('steak');
      dialog.addToCartClicked();
      if (alwaysPromptModifier) {
        bistro.chooseWellDone();
        dialog.addToCartClicked();
      }
      // The choice must land on the dialog's own line. The plain line in the order keeps null
      // modifier groups, even when its quantity grows to 2.
      expect(plain.groups[0].items[0].mgroups).toBeNull();
      expect(bistro.summary()).toEqual(alwaysPromptModifier ? ['1 steak', '1 steak'] : ['2 steak']);
    },
  );

  // One case for each early return of addToCartClicked. With a stock of 3 and one rice already
  // ordered only 2 are left, so 3 more are too many.
  it.each<[string, number, ItemDialogInput, 'alert' | 'toast']>([
    ['beyond the stock', 3, {}, 'alert'],
    ['of none', 0, {}, 'alert'],
    ['that its opener refuses', 1, { opt: { validateCanAddQty: () => false } }, 'toast'],
  ])('says why it adds no quantity %s', (_case, quantity, input, notice) => {
    const bistro = setUp();
    bistro.setStock({ rice: 3 });
    bistro.add('rice');
    expect(bistro.order('rice', quantity, input)).not.toHaveBeenCalled();
    expect(bistro[notice]).toHaveBeenCalledOnce();
    expect(bistro.summary()).toEqual(['1 rice']);
  });

  it('offers only the way to the modifiers on a menu that is just to look at', () => {
    const { show, context } = setUp();
    context.viewMode = true;
    const footer = (id: string) =>
      (show(id).fixture.nativeElement as HTMLElement).querySelectorAll('.foot-bar button').length;
    expect([footer('steak'), footer('rice')]).toEqual([1, 0]);
  });

  it('closes itself without a group, but never a dialog above it', () => {
    const { show, closed } = setUp();
    const { dialog } = show('rice', { mainItemGroup: undefined });
    expect(closed).toEqual(['one']);

    // A different id on top stands for a dialog opened above this one. Running ngOnInit again must
    // then leave the list of closed dialogs as it was.
    vi.mocked(TestBed.inject(RoutingService).getAuxProfile).mockReturnValue({ id: 2 });
    dialog.ngOnInit();
    expect(closed).toEqual(['one']);
  });
});
