import type { Type } from '@angular/core';
import type { Routes } from '@angular/router';
import { CrmRootComponent, MEMBER_ROUTES } from '../../../member';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';

/** The member area with another home page, which also stands at the bare address of the brand. */
export function memberHomeRoutes(home: Type<unknown>): Routes {
  const own = {
    path: 'home',
    component: home,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: true, checkpoint: true, home: true },
  };
  const bare = { path: '', pathMatch: 'full' as const, redirectTo: 'home' };
  return [
    { path: 'brand/:brandId', component: CrmRootComponent, children: [bare, own] },
    ...MEMBER_ROUTES,
  ];
}
