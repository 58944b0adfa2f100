/*
 * Exercises MenuVisit through a whole opened menu page, with prepared answers in place of the
 * server. The tests cause what the page reacts to, such as navigation, a sign-in or a return to
 * the tab, and then look at the address, the requests sent or the shared state. Reactions are
 * asynchronous, so most expectations wait for the router or are repeated until they hold.
 */
import { TestBed } from '@angular/core/testing';
import { routerAtRest } from '@test/fakes/browser-history';
import { openMenuPage, until } from '@test/pages/menu-page';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { MenuLocation } from '../../../shared/dialogs/download-app/menu-location';
import { MenuState } from '../page/state/menu-state';
import { AwaitedOrder } from './awaited-order';

describe('MenuVisit', () => {
  it('has the phone app go on at the store that is on show', async () => {
    const { routing } = await openMenuPage('takeaway');
    // Read anew at each call, because the URL is a static value that the page overwrites.
    const goesOnAt = () => new URL(MenuLocation.menuLocationUrl).pathname;
    expect(goesOnAt()).toBe('/order/store/5/mode/takeaway');

    routing.navigate('/order/store/6/mode/takeaway');
    await until(() => expect(goesOnAt()).toBe('/order/store/6/mode/takeaway'));
    routing.back();
    await routerAtRest();
    expect(goesOnAt()).toBe('/order/store/5/mode/takeaway');
  });

  it('loads anew for a sign-in on the menu, whichever page has asked for one before', async () => {
    const { page, bus, requestsTo } = await openMenuPage('takeaway');
    // A leftover request from another page must not hold back the reload: it counts only while the
    // menu is covered. The two requests expected are the first load and the one after the sign-in.
    page.deepLinkService.loginResource = 'home';
    bus.next('loginSuccess', true);
    await until(() => expect(requestsTo('menu/store/')).toHaveLength(2));
  });

  it('goes back to "as soon as possible" once, and not with each reload', async () => {
    const { get, router } = await openMenuPage('takeaway?back=true&resetTime=true');
    // Only resetTime is removed from the address, so a reload finds nothing to reset, while
    // back=true stays.
    expect(router.url).toBe('/order/store/5/mode/takeaway?back=true');
    expect(TestBed.inject(DirectoryContext).state?.asap).toBe(true);
    expect(get(MenuState).resetsTime).toBe(true);
  });

  it.each([
    ['takeaway', 'history.json'],
    ['byod?spot=12', 'menu/order.json'],
  ])('opens an order for %s whose answer was lost at the checkout', async (menu, list) => {
    // The order is looked up in a different list for each case. At a table it carries a session,
    // which must be part of that request.
    const { answers, requestsTo, router, routing } = await openMenuPage(menu);
    const orders = TestBed.inject(OrderManager);
    orders.addSingleItemById('noodles');
    const { uuid, session } = orders.order!;
    // The same uuid ties the server's order to the cart; its id, 7, is where the router has to end
    // up.
    answers[list] = [{ id: 7, storeId: 5, uuid, status: 'scheduled' }];
    await TestBed.inject(AwaitedOrder).remember();
    routing.navigate('/order/store/5/checkout');
    await routerAtRest();
    // Coming back from the checkout makes the page resume, and there it looks for the awaited
    // order.
    routing.back();
    await until(() => expect(router.url).toContain('/order/7'));
    if (session) expect(requestsTo(list)[0].urlWithParams).toContain(`session=${session}`);
  });

  it('opens an order that was placed in another tab', async () => {
    const { answers, router } = await openMenuPage('takeaway');
    const orders = TestBed.inject(OrderManager);
    orders.addSingleItemById('noodles');
    const order = orders.order!;
    answers['history.json'] = [{ id: 7, storeId: 5, uuid: order.uuid, status: 'scheduled' }];
    await TestBed.inject(AwaitedOrder).remember();
    // With the order's own note gone, openAwaitedOrder has to fall back on the locally saved one,
    // and accepts it because the uuid matches.
    order.sent = undefined;
    document.dispatchEvent(new Event('visibilitychange'));
    await until(() => expect(router.url).toContain('/order/7'));
  });
});
