/*
 * Renders the bar over a small test store and checks its label, when a tap gets through, and how
 * the item count is redrawn. `showBar` passes the host's inputs and listens to `checkout`, so a
 * test can tell a tap that reached the host from one that the bar handled or blocked itself. The
 * last test also plays the backend, to see a pre-order fail and then succeed.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { CartActionComponent } from './cart-action.component';

function showBar(inputs: Partial<CartActionComponent> = {}) {
  const bar = render(CartActionComponent, inputs);
  const checkout = vi.fn();
  bar.component.checkout.subscribe(checkout);
  return { ...bar, checkout };
}

it('explains the minimum instead of going on', () => {
  const { add, alert } = openBistro();
  add('rice');
  // It is `status` that blocks the tap; the bar does not compare the order with the 100 itself,
  // but merely prints it.
  const bar = showBar({ checkOrderMin: { value: 100, status: true } });
  bar.tap('Checkout');
  expect(alert).toHaveBeenCalledWith('', expect.stringContaining('$ 100'));
  expect(bar.checkout).not.toHaveBeenCalled();
});

// The order of the cases matters: a table order says "Confirm" although `cartPage` is true by
// default, and a `cart` host has no action at all outside the mode "view".
it.each([
  { mode: 'takeaway', inputs: { cartPage: false }, labels: ['\ue8a1 View cart'] },
  { mode: 'preorder', inputs: { cartPage: false }, labels: ['\ue8a1 View cart'] },
  { mode: 'preorder', inputs: {}, labels: ['\ue8a1 Save order'] },
  { mode: 'byod', inputs: {}, labels: ['Confirm'] },
  {
    mode: 'takeaway',
    inputs: { showSelectDiningPreference: true },
    labels: ['Choose how to dine'],
  },
  { mode: 'view', inputs: { cart: true }, labels: ['Choose how to dine'] },
  { mode: 'takeaway', inputs: { cart: true }, labels: [] },
])('offers $labels in mode $mode with $inputs', ({ mode, inputs, labels }) => {
  openBistro({ mode });
  expect(showBar(inputs).texts('.label')).toEqual(labels);
});

// An empty order blocks the tap unless the setting allows it, while either of the two host flags
// blocks even a filled one.
it.each([
  { filled: false, inputs: {}, settings: {}, taps: 0 },
  { filled: false, inputs: {}, settings: { allowEmptyOrderToCart: true }, taps: 1 },
  { filled: true, inputs: {}, settings: {}, taps: 1 },
  { filled: true, inputs: { disableCheckout: true }, settings: {}, taps: 0 },
  { filled: true, inputs: { notConfirmed: true }, settings: {}, taps: 0 },
])('goes on only when the order can: %j', ({ filled, inputs, settings, taps }) => {
  const { add } = openBistro({ settings });
  if (filled) add('rice');
  const bar = showBar(inputs);
  bar.tap('Checkout');
  expect(bar.checkout).toHaveBeenCalledTimes(taps);
});

it('follows the order, and pops the count on every change but its first appearance', () => {
  const { add } = openBistro();
  const bar = showBar();
  expect(bar.texts('.count, .money')).toEqual(['$ 0']);
  add('rice');
  // Going from 0 to 1 leaves `countChanges` at 0, which is the first appearance and does not pop.
  // The next two additions raise it to 1 and 2.
  expect(bar.texts('.count.still, .money')).toEqual(['1', '$ 45']);
  add('rice');
  const [second] = bar.all('.count:not(.still)');
  add('rice');
  expect(bar.texts('.count:not(.still)')).toEqual(['3']);
  // The count for 3 is a new element, not the old one with new text.
  expect(second.isConnected).toBe(false);
});

it('says that a pre-order is saved only once the store has it', async () => {
  const { add, alert } = openBistro({
    mode: 'preorder',
    settings: { preOrderSameAsPrekiosk: true },
  });
  add('rice');
  const navigate = vi.spyOn(TestBed.inject(RoutingService), 'navigate').mockImplementation(vi.fn());
  const bar = showBar();
  const saveAndHear = async (status: number) => {
    // Not awaited yet: the save stays pending until the request below is answered, so awaiting it
    // here would hang the test.
    const saving = bar.component.checkoutClicked();
    await settle();
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.includes('/menu/order.json'))
      .flush({ uuid: 'P1' }, { status, statusText: 'Answer' });
    await saving;
  };

  await saveAndHear(500);
  expect(alert).toHaveBeenCalledOnce();
  expect(navigate).not.toHaveBeenCalled();

  await saveAndHear(200);
  expect(navigate).toHaveBeenCalledWith('/order/store/5/order-saved', {
    queryParams: { back: true },
  });
  // A saved pre-order never reaches the host, as the bar emits `checkout` in its other branch.
  expect(bar.checkout).not.toHaveBeenCalled();
});
