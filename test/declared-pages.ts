import { createNgModule, Injector, runInInjectionContext, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Route, type Routes, ROUTES } from '@angular/router';
import { EmptyComponent } from '../src/app/root/empty.component';

/** What a page is known by, wherever its table is mounted: its code, and its own path. */
type PageKey = string;

const codes = new Map<unknown, number>();
const tables = new Map<unknown, Routes>();

function keyOf({ component, loadComponent, path }: Route): PageKey | undefined {
  const code = component ?? loadComponent;
  if (!code) return undefined;
  if (!codes.has(code)) codes.set(code, codes.size);
  return `${codes.get(code)} ${path}`;
}

/** The routes below this one, of a module that is loaded on use as well. */
async function childrenOf(route: Route): Promise<Routes> {
  if (!route.loadChildren) return route.children ?? [];
  const injector = TestBed.inject(Injector);
  const loaded: unknown = await runInInjectionContext(injector, route.loadChildren);
  const { default: given = loaded } = loaded as { default?: unknown };
  if (Array.isArray(given)) return given as Routes;
  const { injector: own } = createNgModule(given as Type<unknown>, injector);
  const table = tables.get(given) ?? own.get(ROUTES).flat();
  tables.set(given, table);
  return table;
}

/** Every page of the tables, with the first path that leads to it. */
export async function declaredPages(
  routes: Routes,
  above = '',
  pages = new Map<PageKey, string>(),
  walked = new Set<Routes>(),
): Promise<Map<PageKey, string>> {
  if (walked.has(routes)) return pages;
  walked.add(routes);
  for (const route of routes) {
    const own = route.outlet ? `(${route.outlet}:${route.path})` : (route.path ?? '*');
    const path = [above, own].filter(Boolean).join('/');
    const children = await childrenOf(route);
    const key = keyOf(route);
    // What has children is their frame.
    if (key && !children.length && !pages.has(key)) pages.set(key, path);
    await declaredPages(children, path, pages, walked);
  }
  return pages;
}

/** The same addresses, with empty pages that tell their key, and no guards. */
export function emptied(routes: Routes): Routes {
  return routes.map((route) => {
    const { path, pathMatch, matcher, outlet, canMatch, redirectTo, children, loadChildren } =
      route;
    return {
      ...{ path, pathMatch, matcher, outlet, canMatch, redirectTo },
      ...(keyOf(route) && { component: EmptyComponent, data: { page: keyOf(route) } }),
      ...(children && { children: emptied(children) }),
      ...(loadChildren && { loadChildren: async () => emptied(await childrenOf(route)) }),
    } as Route;
  });
}
