import { TestBed } from '@angular/core/testing';
import type { Route, Routes } from '@angular/router';
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { RouteGuardService, type GuardedRouteData } from './route-guard.service';

const guarded = (path: string, data: GuardedRouteData): Route => ({
  path,
  data,
  canActivate: [RouteGuardService],
  children: [],
});

const routes: Routes = [
  guarded('app/home/brand/:id', { entry: true, home: true }),
  guarded('menu/:name', { entry: true, checkpoint: true }),
  guarded('cart', {}),
  guarded('favorites', { auth: true }),
  { path: 'search', outlet: 'modal', children: [] },
];

/** A new visit on a device that remembers the checkpoint. */
function comeBackTo(address: string, checkpoint?: string) {
  if (checkpoint) localStorage.setItem('lastCheckpoint', checkpoint);
  return visit(address, { routes, keepStorage: true });
}

describe('RouteGuardService', () => {
  it.each([
    ['/cart', '/menu/a', '/menu/a'],
    [
      '/cart?a=1&cancel=true&error=No%20money',
      '/menu/a?b=2',
      '/menu/a?b=2&cancel=true&error=No%20money',
    ],
    ['/cart', undefined, '/app/home/brand/1'],
    ['/cart', '/cart', '/app/home/brand/1'],
    ['/menu/a(modal:search)?x=(1)', undefined, '/menu/a?x=(1)'],
  ])('a visit to %s with the checkpoint %s begins at %s', async (address, checkpoint, first) => {
    const { router, routing } = await comeBackTo(address, checkpoint);
    expect(router.url).toBe(first);
    expect(history.length).toBe(routing.rootIndexInHistory);
    expect(await router.navigateByUrl('/cart')).toBe(true);
  });

  it('stores a checkpoint readably, and opens the same address from it', async () => {
    const address = '/menu/%E8%8C%B6%20%28L%29?note=a%26b%23c%2Bd%2541';
    await visit(`${address}&token=T&email=a@b.example`, { routes });
    expect(localStorage.getItem('lastCheckpoint')).toContain('茶');
    expect((await comeBackTo('/cart')).router.url).toBe(address);
  });

  it('remembers home only as the first page', async () => {
    const { router } = await visit('/app/home/brand/1', { routes });
    await router.navigateByUrl('/app/home/brand/2');
    expect(TestBed.inject(RouteGuardService).getHome()).toBe('/app/home/brand/1');
  });

  it.each([
    [undefined, '/menu/a'],
    ['null', '/menu/a'],
    ['"S1"', '/favorites'],
  ])('with the stored session %s a member page leads to %s', async (session, address) => {
    const { routing } = await visit('/menu/a', { routes });
    if (session) localStorage.setItem('session', session);
    routing.navigate('favorites');
    expect(await routerAtRest()).toBe(address);
  });
});
