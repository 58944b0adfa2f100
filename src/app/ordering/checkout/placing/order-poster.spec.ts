/*
 * Drives `OrderPoster` through the real checkout page, with the back end's answers given by hand.
 * The first group runs the same expectations over three roads: an order, a table order and a
 * repayment. The later ones cover what differs by road, page state or wallet. `start` opens and
 * prices a page, and its `post` presses once and hands back the requests which that press has
 * caused. Time passes only through `pass`, so each expectation belongs to a known moment after the
 * press or the answer.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { FakePhone } from '@test/fakes/fake-phone';
import { bodyOf, type CheckoutOptions, openCheckoutPage, pass } from '@test/pages/checkout-page';
import { makeOrder } from '@test/records/order';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import type { OrderManager } from '../../../engine/order/order-manager';
import type { PaymentStartResult } from '../../../payment';
import type { WalletBridge } from '../../../platform/device/mini-program-bridge.service';
import { DELAYS } from '../../../util/delays';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { CheckoutPricing } from '../pricing/checkout-pricing';
import { AlipayCnNotify } from './alipay-cn-notify';
import { PlaceOrder } from './place-order';
import { Repayment } from './repayment';
import { TableOrder } from './table-order';

type Page = Awaited<ReturnType<typeof openCheckoutPage>>;
/**
 * The page's options, the path its post goes to, and how the post is set off.
 */
type Road = [CheckoutOptions, path: string, send: (page: Page, result: PaymentStartResult) => void];

/**
 * Shown when neither an answer nor a search for the order could settle whether it was taken.
 */
const IN_DOUBT = 'We could not confirm this. Please check before you try again.';
/**
 * The two ids make up the address that the tests wait for: /order/store/5/order/9.
 */
const PAID = { data: { id: 9, storeId: 5, paid: true } };

/**
 * The table road leaves `result` out, as `placeBYODOrder` takes none, so its payment callbacks are
 * never called.
 */
const ROADS: Record<string, Road> = {
  'an order': [{}, 'order.json', ({ get }, result) => get(PlaceOrder).placeOrder(result)],
  'a table order': [{ mode: 'byod' }, 'order.json', ({ get }) => get(TableOrder).placeBYODOrder()],
  'a repayment': [
    {
      query: 'repayment=9',
      // A repayment needs a placed order on hand before the page opens; its id is the one in the
      // query and in the call.
      before: (orders) => orders.holdPlacedOrder(makeOrder({ id: 9 }), orders.store),
    },
    'reprocesspayment.json',
    ({ get }, result) => get(Repayment).placeRepaymentOrder(9, get(CheckoutPayments), result),
  ],
};

/** Opens the page for a road. `heard` lists what the payment's callbacks were told. */
async function start([options, path, send]: Road) {
  const page = await openCheckoutPage(options);
  // Pricings that the opening has set off are answered first, so that they do not stand in the way
  // of the post.
  for (const request of page.open('calculate.json')) await page.price({}, request);
  const heard: string[] = [];
  const post = async () => {
    send(page, {
      async: false,
      charge: { gateway: 'cash' },
      successCallback: () => heard.push('success'),
      failCallback: () => heard.push('failure'),
    });
    await pass(10);
    // An empty list means that the press sent nothing. A request handed out once is not listed
    // again, even while it waits for its answer.
    return page.open(path);
  };
  return { ...page, post, heard };
}

describe.each(Object.entries(ROADS))('Posting %s', (name, road) => {
  // What the callbacks should have heard on this road: the given words, or nothing for a table
  // order.
  const told = (...words: string[]) => (name === 'a table order' ? [] : words);

  it('sends it once, and opens its page', async () => {
    const { post, heard, said, isBusy } = await start(road);
    const [request] = await post();
    // The second press comes while the first request is still open: it sends nothing, tells the
    // guest to wait, and leaves the overlay on.
    expect([await post(), said(), isBusy()]).toEqual([[], [expect.stringMatching(/3 s/)], true]);

    request.flush(PAID);
    await pass(DELAYS.afterPost);
    expect([TestBed.inject(Router).url, isBusy()]).toEqual(['/order/store/5/order/9', false]);
    // Three presses, in the order their ends were heard: the second was refused at once, then the
    // first was taken, and the third was refused because the order is placed.
    expect([await post(), heard]).toEqual([[], told('failure', 'success', 'failure')]);
  });

  it('leads to its page at the next press, when that did not open', async () => {
    const { post, said } = await start(road);
    const router = TestBed.inject(Router);
    let opens = false;
    // The guard reads `opens` at each navigation, so the page stays shut until the test sets it to
    // true.
    router.resetConfig([{ path: '**', canActivate: [() => opens], children: [] }]);
    (await post())[0].flush(PAID);
    await pass(10);
    opens = true;
    // The press sends no request and shows no message; it only repeats the navigation that failed.
    expect([await post(), said(), router.url]).toEqual([[], [], '/order/store/5/order/9']);
  });

  it.each<[string, (request: TestRequest) => unknown, string]>([
    [
      'a refusal',
      (request) =>
        request.flush({ message: 'No', summary: 'Why' }, { status: 409, statusText: '-' }),
      `${name === 'a table order' ? 'Order' : 'Payment'} failed: No. Why`,
    ],
    ['the time-out', () => pass(DELAYS.requestTimeout + DELAYS.lostAnswer), IN_DOUBT],
  ])('after %s says so, and may send the same again', async (_, end, alert) => {
    const { post, heard, said, isBusy, orders } = await start(road);
    const [first] = await post();
    await end(first);
    await pass(10);
    expect([said(), isBusy(), heard]).toEqual([[alert], false, told('failure')]);
    // The cart, or the bill, must outlast the failure, or there would be nothing to send again.
    expect(orders.order).toBeTruthy();

    // At a table, the question whether the order stands has the same path.
    const second = (await post()).at(-1)!;
    // The same uuid lets the back end recognise an order that is sent twice. A repayment carries
    // none.
    expect(bodyOf(second).uuid).toBe(name === 'a repayment' ? undefined : bodyOf(first).uuid);
  });
});

describe('Posting an order', () => {
  it.each([
    ['an order', 'history.json', ['success']],
    ['a table order', 'order.json', []],
  ])('opens the page of %s of which only the answer was lost', async (name, list, told) => {
    const { post, heard, said, open, orders } = await start(ROADS[name]);
    const [request] = await post();
    // A 504 leaves the outcome unknown, unlike the 409 of a refusal, and so makes the poster look
    // for the order.
    request.flush(null, { status: 504, statusText: '-' });
    await pass(10);
    const { uuid } = bodyOf(request);
    // The listed order has the uuid that was just sent. That match turns the lost answer into a
    // taken order: success is reported and the cart is gone.
    open(list)[0].flush({ data: [{ id: 9, storeId: 5, uuid, status: 'scheduled' }] });
    await pass(10);
    expect([said(), heard, orders.order]).toEqual([[], told, null]);
    expect(TestBed.inject(Router).url).toBe('/order/store/5/order/9');
  });

  it('keeps the overlay on through a pricing, and refuses the next for a while', async () => {
    const { post, get, price, isBusy } = await start(ROADS['an order']);
    const [request] = await post();
    get(CheckoutPricing).caculateOrder();
    await price();
    // The pricing has ended, but the post holds the overlay under its own name until it is
    // answered.
    expect(isBusy()).toBe(true);

    request.flush({ data: { id: 9, paid: false } });
    await pass(DELAYS.afterPost - 100);
    // A taken order holds back the next one for `DELAYS.afterPost`. This press comes 100 ms before
    // the end of that time, the next one 10 ms after it, since `post` itself lets 10 ms pass.
    expect(await post()).toEqual([]);
    await pass(100);
    expect(await post()).toHaveLength(1);
  });

  it('knows what the cart was sent as, also after a bill was refused', async () => {
    const [options, path, send] = ROADS['a repayment'];
    const sent = { uuid: 'u', units: {} };
    const before = (orders: OrderManager) => {
      // Marks the cart while it is still the current order; the road's own `before` then puts the
      // bill in its place.
      orders.order!.sent = sent;
      options.before!(orders);
    };
    const { post, orders } = await start([{ ...options, before }, path, send]);
    (await post())[0].flush(null, { status: 409, statusText: '-' });
    await pass(10);
    orders.takeCartBack();
    // The same object, not a copy: the refusal of a bill must not forget what is known about the
    // cart.
    expect(orders.order!.sent).toBe(sent);
  });

  it('sends nothing with a charge that comes after the guest has gone back', async () => {
    const { get, fixture, open } = await start(ROADS['an order']);
    // Fetched while the page still stands, just as a charge under way would hold on to it.
    const [placing, failCallback] = [get(PlaceOrder), vi.fn()];
    fixture.destroy();
    placing.placeOrder({ async: false, charge: { gateway: 'cash' }, failCallback });
    await pass(10);
    // Nothing is sent, yet the callback is called once, so that a wallet's sheet does not stay
    // open.
    expect([open('order.json'), failCallback.mock.calls.length]).toEqual([[], 1]);
  });

  it.each([
    ['?paid=true', '/order/9'],
    ['?cancel=true', '/checkout'],
  ])('back from a wallet app by a link with %s, shows %s', async (query, address) => {
    const phone = new FakePhone();
    const [, path, send] = ROADS['an order'];
    const before = () => (TestBed.inject(MainContext).appSchemesOrigin = 'moon://');
    const options = { before, providers: [phone.provider] };
    const { post } = await start([options, path, send]);
    (await post())[0].flush({ data: { id: 9, storeId: 5, status: 'paying' } });
    await pass(10);
    // Both links come back to an order that is still 'paying'; the query alone decides between the
    // order's page and the checkout.
    phone.emit('appUrlOpen', { url: `moon://order${query}` });
    await pass(DELAYS.appLink + 10);
    expect(TestBed.inject(Router).url).toContain(address);
  });

  it('asks for the table first, and lets a waiting sheet go', async () => {
    const [, path, send] = ROADS['an order'];
    const settings = { menu: { userTable: true } };
    const { post, heard } = await start([{ mode: 'dinein', settings }, path, send]);
    // The missing table ends the post before a request, and the failure callback closes the sheet.
    expect([await post(), heard]).toEqual([[], ['failure']]);
    expect(TestBed.inject(Router).url).toContain('input-table-no');
  });

  it('leads to another time when the slot has filled up meanwhile', async () => {
    const { post, said } = await start(ROADS['an order']);
    (await post())[0].flush({ message: 'TIMESLOT_FULL' }, { status: 409, statusText: '-' });
    await pass(10);
    expect(said()).toEqual([expect.stringContaining('fully booked')]);
    expect(TestBed.inject(Router).url).toContain('time-selection');
  });
});

describe("Inside a wallet's container", () => {
  // Spies on the getter, as `userAgent` cannot be assigned.
  const beIn = (agent: string) => vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent);

  it("enters a table's order there first, and posts nothing when that fails", async () => {
    beIn('gpay-microapps');
    const { post, said, isBusy } = await start(ROADS['a table order']);
    // Without the container's `microapps` object the order cannot be entered there: one alert, no
    // request, and the overlay is off again. The press below therefore gets through in the same
    // test.
    expect([await post(), said().length, isBusy()]).toEqual([[], 1, false]);

    vi.stubGlobal('microapps', { createOrder: async () => ({ orderId: 'G1' }) });
    const [request] = await post();
    expect(bodyOf(request)).toMatchObject({ source: 'gpaymini', extra: { gpayminiOrderId: 'G1' } });
  });

  it.each([
    ['AGREE', true],
    ['REJECT', false],
  ])('asks whether it may send messages; the answer %s is kept as %s', async (type, consent) => {
    beIn('miniprogram');
    const wallet: WalletBridge = {
      // Answers at once under the caller's own `callbackId`, which is how a reply finds its
      // question.
      postMessage: ({ callbackId }) =>
        wallet.onMessage?.({ callbackId, response: { authCode: 'A1' } }),
      createSubscribeMessage: (_, { authCode, templateIds, callback }) => ({
        requestSubscribeMessage: () =>
          callback({ success: authCode === 'A1' && templateIds.length === 4, type }),
      }),
    };
    vi.stubGlobal('my', wallet);
    vi.stubGlobal('tessalyMiniappBridgeListening', false);
    const settings = { enableAlipayCnNotificationSubscribe: true };
    const { get, orders } = await openCheckoutPage({ settings });
    get(PlatformService).setContainer('alipay-cn');
    const entry = { ...get(CheckoutPayments).selectedConfig!, gateway: 'adyen', method: 'adyen' };
    await get(AlipayCnNotify).askIfDue(entry);
    expect([orders.alipayCnNotify, orders.alipayCnAuthCode]).toEqual([consent, '']);
  });
});
