/*
 * Opens the payment selector on an order with prepared payment methods and checks both ways out of
 * it. Choosing a method, with its sub-payment where it has some, stores the choice in
 * `PaymentManager` and navigates to the checkout; a failed request for the aggregator's methods
 * closes the dialog with the server's message.
 */
import { TestBed } from '@angular/core/testing';
import { openOrder } from '@test/records/order-dialog';
import { PaymentManager } from '../../../payment';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { PaymentSelectorDialogComponent } from './payment-selector-dialog.component';

it("hands a method over with its sub-payment, and leads to a bill's checkout", async () => {
  const { context, show } = openOrder();
  context.payments = [
    { id: 1, gateway: 'cash', method: 'cash', label: 'Notes , Coins' },
    { id: 2, gateway: 'gcash', method: 'gcash' },
  ];
  const navigate = vi.spyOn(TestBed.inject(RoutingService), 'navigate').mockReturnValue();
  // Outside a task, the dialog's focus would let the list arrive in the midst of its first drawing.
  await Promise.resolve();
  const { tap, texts } = show(PaymentSelectorDialogComponent, { overrideMode: true });
  await vi.waitFor(() => expect(texts('.choice-box')).toEqual(['Cash', 'GCash']));

  tap('Cash');
  // The label "Notes , Coins" is split at the comma and trimmed into two buttons. Cash alone is
  // not a complete choice yet, so the other method is dimmed and no navigation happens.
  expect([texts('.dimmed'), texts('.sub-payments button')]).toEqual([
    ['GCash'],
    ['Notes', 'Coins'],
  ]);
  expect(navigate).not.toHaveBeenCalled();

  tap('Coins');
  const handedOver = { config: { id: 1 }, subPayment: 'Coins' };
  expect(TestBed.inject(PaymentManager).preSelectPayment).toMatchObject(handedOver);
  expect(navigate.mock.calls).toEqual([
    ['/order/store/5/checkout', { queryParams: { back: true, overrideMode: true } }],
  ]);
});

it('closes with the reason when the aggregator names no methods', async () => {
  const { context, show, backend, closed, alert } = openOrder();
  context.payments = [{ id: 1, gateway: 'bizforest' }];
  // The list of this gateway's methods comes from the backend, so the failure leaves nothing to
  // choose from.
  backend.faults.fail('pay/config', { status: 500, message: 'No courier is free' });
  show(PaymentSelectorDialogComponent);
  await vi.waitFor(() => expect(alert.mock.lastCall?.[1]).toBe('No courier is free'));
  expect(closed).toEqual(['one']);
});
