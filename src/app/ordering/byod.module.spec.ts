/*
 * Sends the ordering routes through a router to check what the module registers when it loads and
 * at which address a visit comes to rest. The first test loads the module itself; the others use
 * the route table without its pages, so that guards and route data alone decide the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE, routerAtRest, visit } from '@test/fakes/browser-history';
import { OrderContext } from '../core/context/order/order-context';
import { LazyLoadService } from '../platform/container/lazy-load.service';
import { LazyService } from '../platform/container/lazy.service';
import { LazyDialogService } from '../shared/dialogs/lazy-dialog.service';
import { ByodModule } from './byod.module';
import { BYOD_ROUTES } from './byod.routes';
import { ItemCardComponent } from './menu/grid/card/item-card.component';

/** The real guards and route data, without the pages behind them. */
const children = BYOD_ROUTES.map((route) => ({ ...route, loadComponent: undefined, children: [] }));
/**
 * The router tries routes in order, so ANY_ROUTE has to stay behind 'order'.
 */
const routes = [{ path: 'order', children }, ...ANY_ROUTE];

describe('ByodModule', () => {
  it('hands out the item card and its services by name, from the router’s instance', async () => {
    const { router } = await visit('/', {
      routes: [{ path: 'order', loadChildren: () => ByodModule }, ...ANY_ROUTE],
    });
    // No ordering route matches 'unknown', but the router must load the module to find that out,
    // and its constructor registers the services.
    await router.navigateByUrl('/order/unknown');
    expect(TestBed.inject(LazyService).getService('DialogService')).toBeInstanceOf(
      LazyDialogService,
    );
    const loaded = vi.fn();
    TestBed.inject(LazyLoadService).lazyLoad('byod', loaded);
    // Checked without waiting: the constructor has already entered the module under 'byod'.
    expect(loaded).toHaveBeenCalledOnce();
    // `map` calls the method detached from its class, which works because it names ByodModule
    // instead of using `this`.
    expect(['item-card', 'button'].map(ByodModule.getComponent)).toEqual([
      ItemCardComponent,
      undefined,
    ]);
  });

  // The refused addresses differ: the checkout's route data has no `entry`, while 'pendingOrder'
  // has it and is guarded by PostedOrderGuard alone.
  it.each([
    ['store/5/mode/byod?spot=1&key=K', true],
    ['brand/1/order/1001', true],
    ['store/5/kavrilo-auth-challenge', true],
    ['store/5/checkout', false],
    ['store/5/pendingOrder', false],
  ])('lets a visit begin at %s: %s', async (address, allowed) => {
    await visit(`/order/${address}`, { routes });
    expect((await routerAtRest()) === `/order/${address}`).toBe(allowed);
  });

  it('shows the menu in place of a cart without an order', async () => {
    const { routing } = await visit('/order/brand/1/order-history', { routes });
    // The cart's address names no mode, so the 'takeaway' expected below has to come from this
    // context.
    Object.assign(TestBed.inject(OrderContext), { storeId: 5, mode: 'takeaway' });
    routing.navigate('/order/store/5/cart');
    expect(await routerAtRest()).toBe('/order/store/5/mode/takeaway');
  });
});
