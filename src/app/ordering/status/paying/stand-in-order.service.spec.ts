/*
 * Checks when a table's bill takes the cart's place and when the cart comes back, by navigating
 * and looking at the order that the order manager holds. Each test starts on the history page with
 * a new cart and a bill just handed over. The steps within a test build on one another, as the
 * service keeps its state between navigations.
 */
import { TestBed } from '@angular/core/testing';
import { visit } from '@test/fakes/browser-history';
import { makeStore } from '@test/records/store';
import { OrderManager } from '../../../engine/order/order-manager';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';
import { StandInOrderService } from './stand-in-order.service';

const HISTORY = '/order/brand/1/order-history';
const BILL = '/order/store/5/checkout?back=true&overrideMode=true';

describe('a table’s bill in the place of the cart', () => {
  async function start() {
    const { router } = await visit(HISTORY);
    const store = makeStore({ id: 5, menu: {} });
    const orderManager = TestBed.inject(OrderManager);
    const cart = orderManager.createOrder(store, 'byod');
    TestBed.inject(StandInOrderService).payBill({ id: 9, type: 'checkout' }, store, 'byod');
    // Compares by identity: 'cart' means the very order created above, not one that looks like it.
    const heldAt = async (address: string) => {
      await router.navigateByUrl(address);
      return orderManager.order === cart ? 'cart' : orderManager.order?.type;
    };
    return { orderManager, heldAt };
  }

  it('stands there on the way to paying, and only there', async () => {
    const { heldAt } = await start();
    expect(await heldAt(`${HISTORY}(modal:order/dialog/payment-selector)`)).toBe('checkout');
    expect(await heldAt(HISTORY)).toBe('cart');
    // The cart was back at the step before, so the service has to put the remembered bill in place
    // again.
    expect(await heldAt(BILL)).toBe('checkout');
    expect(await heldAt('/order/store/5/secure-verify')).toBe('checkout');
    expect(await heldAt('/order/store/5/mode/byod')).toBe('cart');
    // The same page as in BILL, but without overrideMode, so it is the cart's own checkout.
    expect(await heldAt('/order/store/5/checkout?back=true')).toBe('cart');
  });

  it('is where a visit begins again that was broken off on the way', async () => {
    const { orderManager } = await start();
    expect(orderManager.order?.sourceUrl).toBe(location.origin + HISTORY);
    expect(TestBed.inject(RouteGuardService).getCheckPoint()).toBe(HISTORY);
  });

  it('does not come again once it is paid', async () => {
    const { orderManager, heldAt } = await start();
    await heldAt(BILL);
    // Ends the order as paying does. The next navigation finds no cart aside and forgets the bill.
    orderManager.clear();
    expect(await heldAt('/order/store/5/order/9')).toBe('cart');
    expect(await heldAt(BILL)).toBe('cart');
  });
});
