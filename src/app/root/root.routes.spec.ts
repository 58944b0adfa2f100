import { TestBed } from '@angular/core/testing';
import { Router, type Routes } from '@angular/router';
import { setUpApp } from '@test/pages/app';
import { EDITIONS } from '../brands/app.module';
import { EmptyComponent } from './empty.component';
import { FEATURE_LOADERS } from './feature-loaders';
import { leafOf } from './outlets/route-tree';
import { RootRoutes } from './root.routes';

const pagesOf = (owner: string, paths: string[]): Routes =>
  paths.map((path) => ({ path, component: EmptyComponent, data: { owner } }));

describe('the root routes', () => {
  afterEach(() => EDITIONS.delete('of-the-test'));

  // With a store page in the edition, '/queue/store/5' has three segments against one in the path
  // 'queue', so the edition's entry may match. '/queue' has one against one, and that entry is
  // skipped.
  it.each([
    ['/queue/store/5', ['store/:storeId'], 'edition'],
    ['/app/store/5', ['store/:storeId'], 'edition'],
    ['/app', [''], 'edition'],
    ['/queue/store/5', [], 'queue'],
    ['/queue', [], 'queue'],
    ['/app/test/camera', [], 'test'],
    ['/queue(modal:auth/login)', ['login'], 'edition'],
    ['/queue(modal:auth/login)', [], 'auth'],
  ])('%s, when the edition has %j, is served by the %s', async (address, editionPaths, owner) => {
    EDITIONS.set('of-the-test', async () => pagesOf('edition', editionPaths));
    const twins = new Map<unknown, Routes>([
      [FEATURE_LOADERS.queue, pagesOf('queue', ['', 'store/:storeId'])],
      [FEATURE_LOADERS.test, pagesOf('test', ['camera'])],
      [FEATURE_LOADERS.auth, pagesOf('auth', ['login'])],
    ]);
    // Loaders are recognised by identity. Only loadChildren is replaced in a copy, so order,
    // outlets and guards stay those of RootRoutes.
    const routes = RootRoutes.map((route) => {
      const pages = twins.get(route.loadChildren);
      return pages ? { ...route, loadChildren: () => pages } : route;
    });
    setUpApp({ routes, document: { app: { module: 'of-the-test' } } });
    const router = TestBed.inject(Router);

    await router.navigateByUrl(address);

    // The router sorts the primary outlet first, so the last child is the modal when the address
    // opens one.
    const topmost = router.routerState.snapshot.root.children.slice(-1)[0];
    expect(leafOf(topmost).data['owner']).toBe(owner);
  });
});
