import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { Accessory2Service } from '../../../engine/cart/accessory2.service';
import { DELAYS } from '../../../util/delays';
import { CheckoutCartItemsComponent } from './checkout-cart-items.component';

describe('the item list of the checkout', () => {
  it('has buttons in edit mode only, and an add-on keeps to its limits', () => {
    const { add } = openBistro({ items: { sauce: { min: 1, max: 1 } } });
    ['rice', 'sauce'].forEach((id) => add(id));
    const { all, set } = render(CheckoutCartItemsComponent);
    const disabled = () => all<HTMLButtonElement>('.round').map(({ disabled }) => disabled);
    expect(disabled()).toEqual([]);
    set({ isEdited: true });
    expect(disabled()).toEqual([false, false, true, true]);
  });

  it("lists a food court's accessories, each within the limit of its own store", () => {
    const { add, joinCourt, orders, place } = openBistro();
    place('fork').item.max = 1;
    add('fork');
    joinCourt();
    const fork = add('fork');
    const { all } = render(CheckoutCartItemsComponent);
    const isFull = () =>
      all<HTMLButtonElement>('[aria-label="One more: fork"]').map(({ disabled }) => disabled);
    expect(isFull()).toEqual([true, false]);
    orders.addExistingOrderItem(fork);
    expect(isFull()).toEqual([true, true]);
  });

  it('shows no amount where prices are hidden', () => {
    const { add } = openBistro({ settings: { menu: { hidePrice: true } } });
    add('steak').modifiable = true;
    expect(render(CheckoutCartItemsComponent).texts('app-order-line')).toEqual(['1x steak']);
  });

  it('follows what is changed elsewhere: a line, and the gifts of a price', () => {
    const { add, orders } = openBistro();
    add('rice');
    const { texts } = render(CheckoutCartItemsComponent);
    add('rice');
    expect(texts('li')).toEqual(['2x rice $ 90']);
    Object.assign(orders.order!, { gifts: [{ quantity: 2, items: [{ name: 'mint' }] }] });
    expect(texts('li')).toEqual(['2x rice $ 90', '2x mint']);
  });

  it('asks for a price when a line of a food court has changed, and not before', async () => {
    vi.useFakeTimers();
    const { add, joinCourt, setStock, summary } = openBistro();
    joinCourt();
    add('rice');
    const onCalculate = vi.fn();
    TestBed.inject(Accessory2Service).setAccessory2ChangeHandlers({ onCalculate });
    const { all } = render(CheckoutCartItemsComponent);

    for (const [stock, pricings] of [
      [1, 0],
      [2, 1],
    ]) {
      setStock({ rice: stock });
      all('[aria-label="One more: rice"]')[0].click();
      await vi.advanceTimersByTimeAsync(2 * DELAYS.addOnPricing);
      expect([summary(), onCalculate.mock.calls.length]).toEqual([[`${stock} rice`], pricings]);
    }
  });
});
