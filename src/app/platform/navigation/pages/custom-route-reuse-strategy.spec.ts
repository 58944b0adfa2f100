/*
 * Runs real navigations and checks when a page is kept, shown again or destroyed. The test page
 * writes its life events to a shared log, which `browse` empties before it walks through the
 * steps, waiting for the router after each. The expected texts are that log in order, so they also
 * fix whether a returning page is greeted before the one being left is destroyed.
 */
import { ChangeDetectionStrategy, Component, type OnDestroy } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterOutlet, type Routes } from '@angular/router';
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { CustomRouteReuseStrategy, type OnAttach } from './custom-route-reuse-strategy';

let life: string[];

@Component({ template: '', changeDetection: ChangeDetectionStrategy.Eager })
class MenuComponent implements OnAttach, OnDestroy {
  constructor() {
    life.push('built');
  }
  ngOnAttach(): void {
    life.push('back');
  }
  ngOnDestroy(): void {
    life.push('destroyed');
  }
}

/**
 * Its empty-path child has the same address, so keeping hosts as well as leaves would mix up the
 * two pages.
 */
@Component({
  imports: [RouterOutlet],
  template: '<router-outlet />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {}

/**
 * Holds the navigation open for 40 ms, so the backward flag must outlast the guard for a kept page
 * to be attached.
 */
const slowGuard = () => new Promise<boolean>((resolve) => setTimeout(resolve, 40, true));

/**
 * "order/:id" names its subject, so another id builds another page; "menu/:storeId" names none, so
 * menu/6 takes over the open page of menu/5.
 */
const routes: Routes = [
  {
    path: 'menu/:storeId',
    component: HostComponent,
    children: [
      { path: '', component: MenuComponent, data: { reuse: true }, canActivate: [slowGuard] },
    ],
  },
  { path: 'order/:id', component: MenuComponent, data: { reuse: true, subject: 'id' } },
  { path: '**', children: [] },
  { path: '**', outlet: 'modal', children: [] },
];

async function browse(...steps: string[]) {
  life = [];
  const app = await visit('/home', { routes });
  for (const step of steps) {
    if (step === 'back') app.routing.back();
    else app.routing.navigate(step);
    await routerAtRest();
  }
  return app;
}

describe('CustomRouteReuseStrategy', () => {
  // Leaving a second menu/5 forward destroys the first, since one page is kept per address. In the
  // longest row, going back from menu/6 destroys it, and menu/5 then returns from its own entry.
  it.each([
    ['menu/5 cart back', 'built back'],
    ['menu/5 cart back cart back', 'built back back'],
    ['menu/5 cart menu/5', 'built built'],
    ['menu/5 back menu/5', 'built destroyed built'],
    ['menu/5 cart menu/5 cart', 'built built destroyed'],
    ['menu/5 cart menu/6 cart back back back', 'built built back destroyed back'],
    ['menu/5 menu/6 back', 'built'],
    ['order/1 order/2 back', 'built built back destroyed'],
  ])('%s: the menu is %s', async (steps, expected) => {
    await browse(...steps.split(' '));
    expect(life.join(' ')).toBe(expected);
  });

  it('keeps a page that is left forward right after a dialog closed', async () => {
    const { routing } = await browse('menu/5');
    routing.navigateModal('item');
    await routerAtRest();
    // There is no wait between these two calls. Were the departure to the cart still taken for a
    // backward one, the menu would be destroyed instead of kept.
    routing.navigateCloseAllModal();
    routing.navigate('cart');
    expect(await routerAtRest()).toBe('/cart');
    expect(life).toEqual(['built']);
  });

  // On the cart the menu is already kept and goes at once; on the menu it is open and goes when
  // left. The patterns are tested against "menu/5", without a leading slash.
  it.each([
    ['cart', /^menu/, 'built back'],
    ['cart', /^order/, 'built destroyed built'],
    ['menu', /^menu/, 'built back'],
    ['menu', /^order/, 'built destroyed built'],
  ])(
    'after a sign-out on the %s that spares %s, the menu is %s',
    async (place, spared, expected) => {
      const { routing } = await browse('menu/5', ...(place === 'cart' ? ['cart'] : []));
      TestBed.inject(CustomRouteReuseStrategy).clearAll(spared);
      if (place === 'menu') {
        routing.navigate('cart');
        await routerAtRest();
      }
      routing.back();
      await routerAtRest();
      expect(life.join(' ')).toBe(expected);
    },
  );

  it('builds a forgotten page anew', async () => {
    const { routing } = await browse('menu/5', 'cart');
    TestBed.inject(CustomRouteReuseStrategy).clear('menu/5');
    routing.back();
    await routerAtRest();
    expect(life).toEqual(['built', 'destroyed', 'built']);
  });

  it('destroys a released page as soon as it is left', async () => {
    const { routing } = await browse('menu/5');
    let page = TestBed.inject(Router).routerState.snapshot.root;
    // Descends to the leaf, because the router's root is no page and only leaves are kept or
    // released.
    while (page.firstChild) page = page.firstChild;
    TestBed.inject(CustomRouteReuseStrategy).release(page);
    routing.navigate('cart');
    await routerAtRest();
    expect(life).toEqual(['built', 'destroyed']);
  });
});
