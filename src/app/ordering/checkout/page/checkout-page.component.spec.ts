/*
 * Runs the checkout page through whole visits: opening, pricing, paying, saving and leaving. The
 * helper opens the page and gives access to its services, its requests and the messages shown.
 * Requests are answered by hand, so the order of the flushes and waits in a test is the order of
 * steps that the checkout must keep. Expectations are often gathered in one array, so that a
 * failure shows the address, requests and messages together.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { bodyOf, openCheckoutPage, pass } from '@test/pages/checkout-page';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { PreOrderContext } from '../../../core/context/order/pre-order-context';
import { StandInOrderService } from '../../status/paying/stand-in-order.service';
import { OrderTimerService } from '../order-timer.service';
import { PayGate } from '../placing/pay-gate';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { CheckoutState } from './checkout-state';

describe('CheckoutPageComponent', () => {
  // Each row holds a name, the options for the page and the messages expected. Only the last one
  // speaks up: the cart comes to 100, as the tests below show, and the maximum is 90.
  it.each([
    ['an empty cart', { store: { items: [] } }, []],
    ['a table order', { mode: 'byod' }, []],
    [
      'an order above the maximum',
      { store: { menu: { settings: { maxTakeawayTotal: 90 } } } },
      [expect.stringContaining('$ 90')],
    ],
  ])('does not price %s', async (_, options, alerts) => {
    // Both are checked together, since a missing price request could also come from a page that
    // stopped with an unexpected message.
    const { open, said } = await openCheckoutPage(options);
    expect([open('calculate.json'), said()]).toEqual([[], alerts]);
  });

  it('places a cart, whatever an earlier payment has left in the address', async () => {
    // Both parameters belong to other views, and neither may switch an ordinary cart away from the
    // standard one.
    const { get } = await openCheckoutPage({ query: 'repayment=9&overrideMode=true' });
    expect(get(CheckoutState).view).toBe('standard');
  });

  // The bill of 300 and the cart of 100 differ on purpose, so that the totals tell which of the
  // two was sent and which one is left at the end.
  it("pays a table's bill, and then gives the cart back", async () => {
    const payments = [{ id: 2, gateway: 'cash', method: 'cash' }];
    const { get, open, orders } = await openCheckoutPage({
      mode: 'byod',
      query: 'overrideMode=true&spot=12&key=K1',
      store: { brand: { payments } },
      before: ({ store, order }) => {
        // Takes over the items of the cart; the JSON round trip below makes a copy, so bill and
        // cart share no objects.
        const bill = { id: 0, uuid: 'bill', total: 300, orderitems: order!.orderitems };
        TestBed.inject(StandInOrderService).payBill(
          JSON.parse(JSON.stringify(bill)),
          store!,
          'byod',
        );
      },
    });
    await pass(400);
    // The menu has been seen too long ago for an order, which is nothing to a bill.
    get(OrderTimerService).maxTimestamp = Date.now() - 1;
    // The time-out counts as passed by now, yet the press has to lead to a session request.
    get(PayGate).press();
    await pass(10);
    // The bill is confirmed with its uuid and total before the payment is posted, so this answer
    // has to come first.
    open('session.json')[0].flush({ data: { order: { uuid: 'bill', total: 300 } } });
    await pass(10);
    const [post] = open('menu/checkout.json');
    // The table comes from the address of the page, not from the bill.
    expect(post.request.params.get('spot')).toBe('12');
    // The charge carries the id of the cash entry that the brand offers, which is 2.
    expect(bodyOf(post)).toMatchObject({ uuid: 'bill', total: 300, groupId: 1, charge: { id: 2 } });

    post.flush({ data: { id: 9, storeId: 5, paid: true } });
    await pass(10);
    // The answer's id 9 leads to the status page, and the running order is the cart of 100 again
    // instead of the bill of 300.
    expect([TestBed.inject(Router).url, orders.order?.total]).toEqual([
      expect.stringContaining('/order/9'),
      100,
    ]);
  });

  it('saves a pre-order before it says so, and posts nothing', async () => {
    const { get, open, price } = await openCheckoutPage({ mode: 'preorder' });
    await price();
    // Set after pricing, so the note can reach the saved order only if it is taken over at the
    // press.
    get(CheckoutState).note = 'No nuts';
    get(PayGate).press();
    await pass(100);
    expect(TestBed.inject(PreOrderContext).data?.order).toMatchObject({
      total: 100,
      note: 'No nuts',
    });
    // Arriving at the page for saved orders must not have caused an order request.
    expect([TestBed.inject(Router).url, open('order.json')]).toEqual([
      expect.stringContaining('/order-saved'),
      [],
    ]);
  });

  describe('for a guest who signs in with the press', () => {
    // Fills in the password form, presses pay and hands back the sign-in request still unanswered,
    // so that each test decides how it ends.
    async function pressWithPassword() {
      const page = await openCheckoutPage({ settings: { openQuickRegFeature: true } });
      await page.price();
      const form = page.get(CheckoutPayments).paymentInstance!.guestInputForm;
      form.patchValue({ isRegistered: true, memberPassword: 'secret12' });
      page.get(PayGate).press();
      await pass(10);
      return { ...page, form, signIn: page.open('store/login.json')[0] };
    }

    it("orders as the member, at the member's price", async () => {
      const { signIn, open, price } = await pressWithPassword();
      // After this answer come the check of the member and then a new price; the order is posted
      // only after both.
      signIn.flush({ data: { id: 7, guest: false, marketing: true, sessionId: 'S7' } });
      await pass();
      open('check.json')[0].flush({ data: { flow: 'verify' } });
      await pass(10);
      await price();
      // Member and session are those of the sign-in answer, which proves that the order no longer
      // goes out as a guest's.
      expect(bodyOf(open('order.json')[0])).toMatchObject({ memberId: 7, session: 'S7' });
      expect(TestBed.inject(MemberContext).loginFlow).toEqual(['verify']);
    });

    it('stops at a wrong password, and empties its field', async () => {
      const { signIn, open, said, isBusy, form } = await pressWithPassword();
      // The body of the failed answer is the text that the guest gets to read.
      signIn.flush('Wrong password', { status: 403, statusText: '-' });
      await pass(10);
      // The page is usable again for another try: not busy, the password emptied, and no order
      // sent.
      expect([said(), isBusy(), form.value.memberPassword, open('order.json')]).toEqual([
        ['Wrong password'],
        false,
        null,
        [],
      ]);
    });
  });

  it('lets an order with add-ons move on to its payment unasked', async () => {
    const accessories2 = [{ id: 'sweets', type: 'accessory2', items: [{ id: 'tart' }] }];
    const { fixture, orders, price, said } = await openCheckoutPage({ store: { accessories2 } });
    const [category] = TestBed.inject(OrderContext).menu!.accessories2!;
    // Puts the only add-on, the tart, into the order; it is what the question on leaving is about.
    orders.addSingleItem(category, category.groups[0], category.groups[0].items[0]);
    await price();
    const router = TestBed.inject(Router);
    // A catch-all route asks the page on every navigation, standing in for the guard of the real
    // route.
    const canActivate = [() => fixture.componentInstance.canDeactivate()];
    router.resetConfig([{ path: '**', canActivate, children: [] }]);

    // Neither the verification step nor the page of the placed order may raise the question.
    expect(await router.navigateByUrl('/order/store/5/secure-verify')).toBe(true);
    expect(await router.navigateByUrl('/order/store/5/order/7')).toBe(true);
    // Not awaited, because the navigation hangs on the answer to the question. The address
    // mentions an order only in its query, which must not pass for a move on to payment.
    void router.navigateByUrl('/order/store/5/cart?from=/pendingOrder');
    await pass();
    expect(said()).toEqual([expect.stringContaining('add-ons')]);
  });
});
