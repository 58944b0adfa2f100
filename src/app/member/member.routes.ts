import { inject, type Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { LazyLoadService } from '../platform/container/lazy-load.service';
import type { LazyModuleName } from '../platform/container/lazy.service';
import { CrmRootComponent } from './crm-root.component';

interface MemberArea {
  path: string;
  /** A name of `root/feature-loaders.ts`, since the member area may not import later features. */
  module: LazyModuleName;
  /** What the guards of the module's pages ask for. Without it anybody may enter. */
  requireMember?: boolean;
  /** A group of brands does not have it. */
  brandOnly?: boolean;
}

/** Tried in this order; an entry counts only when its module has a route for the whole address. */
const MEMBER_AREAS: MemberArea[] = [
  { path: 'welcome', module: 'welcome', requireMember: false },
  { path: 'home', module: 'memberHome', requireMember: true },
  { path: 'inbox', module: 'inbox', requireMember: false },
  { path: 'membership', module: 'membership', requireMember: true },
  { path: 'news', module: 'news', requireMember: false },
  { path: 'locator', module: 'locator', requireMember: false },
  { path: 'store-list', module: 'storeList', requireMember: false, brandOnly: true },
  { path: 'reward', module: 'reward', requireMember: true },
  { path: 'estamps', module: 'estamps', requireMember: true, brandOnly: true },
  { path: 'promotions', module: 'promotions', requireMember: true, brandOnly: true },
  { path: 'settings', module: 'settings', requireMember: false },
  { path: 'ordering', module: 'ordering', requireMember: false },
  { path: 'ewallet', module: 'ewallet', requireMember: true },
  { path: 'payment', module: 'payment' },
  { path: 'stamp', module: 'stamp', requireMember: true },
  // The bare address; longer ones belong to the directory's dialogs.
  { path: 'directory', module: 'directoryLanding', requireMember: false, brandOnly: true },
  { path: 'directory', module: 'directory', requireMember: false, brandOnly: true },
  { path: 'help', module: 'help', requireMember: false, brandOnly: true },
];

function toRoute({ path, module, requireMember }: MemberArea): Route {
  return {
    path,
    loadChildren: () => inject(LazyLoadService).import(module) as Promise<Type<unknown>>,
    ...(requireMember !== undefined && { data: { authGurard: { requireMember } } }),
  };
}

function root(path: string, areas: MemberArea[]): Route {
  const welcome: Route = { path: '', pathMatch: 'full', redirectTo: 'welcome' };
  return { path, component: CrmRootComponent, children: [welcome, ...areas.map(toRoute)] };
}

export const MEMBER_ROUTES: Routes = [
  root('brand/:brandId', MEMBER_AREAS),
  root(
    'group/:groupId',
    MEMBER_AREAS.filter(({ brandOnly }) => !brandOnly),
  ),
];
