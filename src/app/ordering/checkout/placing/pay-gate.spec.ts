/*
 * Presses the pay button of a priced checkout page and follows what stops the press: a question
 * about registration, a missing table, or a dish that has sold out. `press` does the first press
 * itself and returns helpers that read the address and the posted orders, or answer the open
 * dialog. Each test first shows that nothing was posted, or ends by showing it.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { bodyOf, type CheckoutOptions, openCheckoutPage, pass } from '@test/pages/checkout-page';
import { placeOf } from '@test/records/store';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { PayGate } from './pay-gate';

/** Presses the button of a priced order, for a guest who has filled in this much of the form. */
async function press(options: CheckoutOptions, form: { isRegistered?: boolean } = {}) {
  const page = await openCheckoutPage(options);
  await page.price();
  // Patches only the given fields, so a test names just the part of the form that matters to it.
  page.get(CheckoutPayments).paymentInstance!.guestInputForm.patchValue(form);
  const pressAgain = async () => {
    page.get(PayGate).press();
    await pass(100);
  };
  await pressAgain();
  return {
    orders: page.orders,
    pressAgain,
    isOpen: () => page.get(PayGate).isOpen(),
    // Lists the bodies of the order requests that have not been listed yet.
    posts: () => page.open('order.json').map(bodyOf),
    address: () => TestBed.inject(Router).url,
    /** Answers the dialog that is open. */
    async submit(result: object) {
      TestBed.inject(DialogService).submitAuxDialog(result);
      await pass(1000);
    },
  };
}

describe('PayGate', () => {
  it.each([
    ['continue', 1, '/order/store/5/checkout'],
    ['stay', 0, 'auth/login/brand/1/register'],
  ])('offers a new guest to register first; "%s" posts %d orders', async (action, count, end) => {
    const options = { settings: { openQuickRegFeature: true } };
    const { address, submit, posts } = await press(options, { isRegistered: false });
    // The question is open and nothing may be sent until it is answered.
    expect([address(), posts()]).toEqual([expect.stringContaining('quick-registration'), []]);
    await submit({ action });
    // 'continue' goes on with the same press and posts as a guest; 'stay' leaves for the
    // registration and posts nothing.
    expect([address(), posts().length]).toEqual([expect.stringContaining(end), count]);
  });

  it('asks for the table that the store wants to know, and sends it with the order', async () => {
    const options = { mode: 'dinein', settings: { menu: { userTable: true } } };
    const { address, submit, pressAgain, posts, isOpen } = await press(options);
    expect([address(), posts()]).toEqual([expect.stringContaining('input-table-no'), []]);
    // No wallet may open its sheet before.
    expect(isOpen()).toBe(false);
    await submit({ spot: '12' });
    // The answer removes the last obstacle but does not pay; that takes another press.
    expect(isOpen()).toBe(true);
    await pressAgain();
    expect(posts()).toEqual([expect.objectContaining({ spot: '12' })]);
  });

  it('goes back to the menu without what has sold out meanwhile, if the guest agrees', async () => {
    const { orders, posts } = await press({
      store: { items: [{ id: 'burger' }, { id: 'tart' }] },
      before: (cart) => {
        cart.addSingleItemById('tart');
        // Suspended only after it was added, as when a dish sells out while it lies in the cart.
        placeOf(cart.store!, 'tart').item.suspended = true;
      },
    });
    // The dialog can be found only once pending imports have settled.
    await vi.dynamicImportSettled();
    // Set before the dialog is answered, because the answer is what leads back.
    const back = vi.spyOn(TestBed.inject(RoutingService), 'back');
    TestBed.inject(MatDialog).openDialogs.at(-1)?.close({ action: 'yes' });
    await pass(1000);
    expect(orders.order?.orderitems.map((line) => line.groups[0].items[0].id)).toEqual(['burger']);
    expect([back.mock.calls.length, posts()]).toEqual([1, []]);
  });
});
