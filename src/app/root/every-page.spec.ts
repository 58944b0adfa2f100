/*
 * Holds the route tables against the list of addresses and the hub's links, with pages emptied so
 * that routing alone is tested. The first test starts the application for each programme, collects
 * the declared pages, opens the rows and reports pages without a row and rows that lead nowhere.
 * The second opens the targets of the member area's hub, once as in the browser and once as in the
 * app.
 */
import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, Router } from '@angular/router';
import { declaredPages, emptied } from '@test/declared-pages';
import { setUpApp } from '@test/pages/app';
import { initOf } from '../../../backend/init-of';
import { World } from '../../../backend/world';
import { ADDRESSES } from '../../../e2e/whole/addresses/all';
import type { Addresses } from '../../../e2e/whole/addresses/row';
import type { InitJson } from '../core/context/init/init-document';
import { LAZY_MODULE_LOADERS } from '../platform/container/lazy-load.service';
import { hubTargets } from '../shared/member/hub/hub-targets';
import { HOME, TABS } from '../shared/member/hub/nav/nav-targets';
import { FEATURE_LOADERS, MEMBER_EDITION_LOADERS, MEMBER_FEATURE_LOADERS } from './feature-loaders';
import { RootRoutes } from './root.routes';

const LOADERS = { ...FEATURE_LOADERS, ...MEMBER_FEATURE_LOADERS, ...MEMBER_EDITION_LOADERS };

/** The whole application as the host of a brand or programme has it, with empty pages. */
function startAt(programme = 'localhost'): Router {
  const { app, crm } = initOf(new World(), `http://${programme}.localhost`);
  setUpApp({
    routes: emptied(RootRoutes),
    document: { app, crm } as Partial<InitJson>,
    providers: [{ provide: LAZY_MODULE_LOADERS, useValue: LOADERS }],
  });
  return TestBed.inject(Router);
}

/**
 * Walks the tree of active routes from the top down, so parents, children and named outlets such
 * as a modal are covered.
 */
function pagesOn(route: ActivatedRouteSnapshot): unknown[] {
  return [route.data['page'], ...route.children.flatMap(pagesOn)];
}

/**
 * Of `forwards` the keys are taken, which are the addresses one starts from, and of `nobody` the
 * lists without their names. A missing list counts as empty.
 */
function rowsOf({ everybody, members, guests, forwards = {}, nobody = {} }: Addresses): string[] {
  const lists = [everybody, members, guests, Object.keys(forwards), ...Object.values(nobody)];
  return lists.flatMap((list = []) => list);
}

/** Journeys open the rows. A page without one would be seen by nobody. */
it('every page of the route tables has a row among the addresses', async () => {
  // Keyed by page and shared by the programmes: a page declared under several of them needs a row
  // in just one.
  const declared = new Map<unknown, string>();
  const withRow = new Set<unknown>();
  const unserved: string[] = [];
  for (const addresses of ADDRESSES) {
    const router = startAt(addresses.programme);
    for (const [key, path] of await declaredPages(RootRoutes)) declared.set(key, path);
    for (const row of rowsOf(addresses)) {
      if (row.startsWith('/')) {
        // A navigation that throws counts as refused, so one bad row does not hide the rest.
        const isServed = await router.navigateByUrl(row).catch(() => false);
        // Null says that the address has been open already.
        if (isServed === false) unserved.push(row);
        // Reads where the router has arrived, so a row that redirects counts for its destination.
        for (const page of pagesOn(router.routerState.snapshot.root)) withRow.add(page);
      } else {
        // A row without a leading slash is not opened. It is compared as text with the declared
        // paths.
        for (const [key, path] of declared) if (path === row) withRow.add(key);
      }
    }
  }

  const missing = [...declared].filter(([key]) => !withRow.has(key)).map(([, path]) => path);
  // One comparison for both lists, so a failure names the pages and the rows together.
  expect({ missing, unserved }).toEqual({ missing: [], unserved: [] });
}, 120_000);

it.each(['browser', 'app'] as const)(
  'in the %s, every control of the member area’s hub leads to a page',
  async (place) => {
    const router = startAt();
    // `hubTargets` is asked with true and with false, so links that appear in one of the two cases
    // are opened as well.
    const targets = [HOME, ...TABS, ...[true, false].flatMap((e) => Object.values(hubTargets(e)))];
    const addresses = targets.flat().map((target) => {
      const { path, as } = target[place];
      // The placeholder @ becomes the id 1. A dialog's address then goes into the modal outlet
      // over the brand's home page, the others stand alone.
      const address = path.replace('@', '1');
      return as === 'dialog' ? `/app/home/brand/1(modal:${address})` : `/${address}`;
    });
    const dead: string[] = [];
    // The set drops repeated addresses. Opening one twice in a row would give null, which the
    // check below takes for a dead link.
    for (const address of new Set(addresses)) {
      if (!(await router.navigateByUrl(address).catch(() => false))) dead.push(address);
    }
    expect(dead).toEqual([]);
  },
);
