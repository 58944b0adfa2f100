/*
 * Opens the order page at the addresses by which guests reach it, answers its request for order 7,
 * and checks the effects elsewhere: on carts, the address, a host app, the e-wallet balance and
 * the choice of store. The assertions therefore read shared services, the router or the fake
 * phone, not the page's markup. A visit has to come before its answer, since the page asks for the
 * order only once it is open.
 */
import type { HttpTestingController } from '@angular/common/http/testing';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE, routerAtRest, visit } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { SubscribeService } from '../../../../core/context/bus/subscribe.service';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { OrderManager } from '../../../../engine/order/order-manager';
import { Data } from '../../../../model/data';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { Ad } from '../../../../model/store/ad';
import { HostTakeover } from '../../../../platform/container/host-takeover';
import { LazyService } from '../../../../platform/container/lazy.service';
import { NativeRoutingService } from '../../../../platform/container/native/native-routing.service';
import { EwalletService } from '../../../../shared/member/ewallet.service';
import { DELAYS } from '../../../../util/delays';
import { OrderDetailPageComponent } from './order-detail-page.component';

const routes = [{ path: 'order/:orderId', component: OrderDetailPageComponent }, ...ANY_ROUTE];

/**
 * The request may go out a while after the navigation. expectOne throws until it is there, and
 * waitFor tries again after each throw. A match also uses the request up, so opening the page a
 * second time has to bring a new one.
 */
async function answer(http: HttpTestingController, data: PlacedOrder): Promise<void> {
  const request = await vi.waitFor(() => http.expectOne(({ url }) => url.includes('order/7.json')));
  request.flush({ data });
}

describe('the page to which a guest comes back from paying', () => {
  async function start() {
    const { http, router } = await visit('/order/7?clearOrder=true&back=true', { routes });
    // Only the mark of the return is taken off the address; back=true is kept.
    expect(await routerAtRest()).toBe('/order/7?back=true');
    // With shouldAdvanceTime the faked clock still moves along with real time, so awaited work can
    // finish, while a test can jump over the long delay.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    await answer(http, { id: 7 });
    // The code stands for a cart that was restored late.
    const cart = TestBed.inject(OrderManager);
    cart.setPromoCode('PAID');
    return { router, cart };
  }

  it('clears the cart once more when the order has shown for a while', async () => {
    const { cart } = await start();
    vi.advanceTimersByTime(DELAYS.clearCartAgain);
    expect(cart.promoCode).toBeNull();
  });

  // Leaving brings the second clearing forward, and its timer must not fire afterwards: NEXT, set
  // on the menu page, outlives the full delay.
  it('clears it when the guest leaves sooner, and spares the next one', async () => {
    const { router, cart } = await start();
    await router.navigateByUrl('/menu');
    expect(cart.promoCode).toBeNull();

    cart.setPromoCode('NEXT');
    vi.advanceTimersByTime(DELAYS.clearCartAgain);
    expect(cart.promoCode).toBe('NEXT');
  });

  // The expected address holds the pop-up but no clearOrder, so the pop-up must survive the
  // cleaning of the address and not bring the old mark back.
  it('shows the brand’s pop-up, over the cleaned address', async () => {
    const context = { ads: [Data.toData(Ad, { id: 1, trigger: ['paid-popup'] })] };
    const { http } = await visit('/order/7?clearOrder=true', { routes, context });
    await answer(http, { id: 7 });
    await expect.poll(routerAtRest).toBe('/order/7(modal:directory/popup)?paidPopup=true');
  });

  // With clearOrder the order has the uuid of the stored cart PAID, so that cart goes and NEXT
  // stays. With fromPayment its uuid is BILL, which neither cart has, and both stay.
  it.each([
    ['clearOrder', ['NEXT']],
    ['fromPayment', ['PAID', 'NEXT']],
  ])(
    'with %s, hands the order to a host app that asks for it late; these carts stay: %s',
    async (mark, carts) => {
      vi.stubGlobal('isSDK', 1);
      const phone = new FakePhone();
      const { http } = await visit(`/order/7?${mark}=true&storeId=5`, { routes, phone });
      const native = TestBed.inject(NativeRoutingService);
      TestBed.inject(LazyService).setService('RoutingService', native);
      await answer(http, { id: 7, uuid: mark === 'clearOrder' ? 'PAID' : 'BILL', paid: true });
      await settle();
      const keyOf = (uuid: string) => `type=order&brand=1&cart=${uuid}`;
      // Stored only after the order has come and settled, so PAID can be removed only by what
      // happens from here on.
      for (const uuid of ['PAID', 'NEXT']) {
        phone.stored.set(keyOf(uuid), JSON.stringify({ order: { uuid } }));
      }
      // The host has not asked yet, so nothing may have been handed over, although the order is
      // already known to be paid.
      expect(phone.callsOf('core.finish')).toEqual([]);

      const member = { closedData: { toAppDetailPage: true } };
      TestBed.inject(HostTakeover).deeplinkMember = member;
      TestBed.inject(SubscribeService).next('sdkMemberContext', member);
      // Both ids are expected as text because they come from the address, not from the order,
      // whose id is the number 7.
      await expect
        .poll(() => phone.callsOf('core.finish'))
        .toMatchObject([{ closedData: { toAppDetailPage: true, orderId: '7', storeId: '5' } }]);
      const kept = ['PAID', 'NEXT'].filter((uuid) => phone.stored.has(keyOf(uuid)));
      expect(kept).toEqual(carts);
    },
  );
});

describe('the page of an order that was paid from the e-wallet', () => {
  const order: PlacedOrder = { id: 7, payment: 'empty', subpay: 'ecredit', afterEcredit: 35 };

  async function start() {
    const { http, router } = await visit('/', { routes });
    const topUpTo = (balance: number) =>
      signInMei({
        ecredit: { balance },
      });
    // Going back to the start page lets a second call open the order anew, with a request of its
    // own.
    const balanceAfterOpening = async () => {
      await router.navigateByUrl('/order/7');
      await settle();
      await answer(http, order);
      await router.navigateByUrl('/');
      return TestBed.inject(EwalletService).getMemberEwallectTotal();
    };
    topUpTo(200);
    return { topUpTo, balanceAfterOpening };
  }

  it('leaves the balance alone when the order is an old one', async () => {
    expect(await (await start()).balanceAfterOpening()).toBe(200);
  });

  it('takes the balance of the order just placed, once', async () => {
    const { topUpTo, balanceAfterOpening } = await start();
    // The copy gives this test an object of its own. The set of settled orders in order-arrival.ts
    // lives as long as its module and goes by identity, so a shared object could already count as
    // settled.
    TestBed.inject(OrderContext).completedOrder = { ...order };
    expect(await balanceAfterOpening()).toBe(35);
    // A different amount from before tells the outcomes apart: taking over the balance a second
    // time would give 35 again, not 135.
    topUpTo(135);
    expect(await balanceAfterOpening()).toBe(135);
  });
});

// The order has its address id as the text '4' while the saved addresses have numbers, so the
// match must bridge the two. If the address is gone, mode and store are still chosen.
it.each([
  ['is still saved', [{ id: 3 }, { id: 4 }], 4],
  ['is gone', [{ id: 3 }], undefined],
])('ordering a delivery again chooses its store, and its address that %s', async (_, saved, id) => {
  const { http } = await visit('/order/7', { routes });
  signInMei();
  await answer(http, { id: 7, type: 'delivery', storeId: 5, address: { id: '4' } });
  // Renders the answered order so that the footer has its button. Without it the optional call
  // could skip the click silently, and the test would fail only later, waiting for the addresses.
  TestBed.inject(ApplicationRef).tick();
  document.querySelector<HTMLElement>('footer button')?.click();
  const request = await vi.waitFor(() => http.expectOne(({ url }) => url.includes('address.json')));
  request.flush({ data: saved });

  await expect.poll(routerAtRest).toBe('/order/store/5/mode/delivery?back=true&resetTime=true');
  const { mode, storeId, deliveryAddress } = TestBed.inject(DirectoryContext).tempState;
  expect([mode, storeId, deliveryAddress?.id]).toEqual(['delivery', 5, id]);
});
