/*
 * Declares the routes of the e-wallet below one root component and loads the code of each page
 * when its route is opened. The guard for members is added to the pages as the routes are built,
 * so an entry in the list does not name it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { staysWhilePosting } from '../buying/stays-while-posting';
import { CrmRootComponent } from '../crm-root.component';

/**
 * Spread last over a page, so this canActivate would replace one that the page brings; a
 * canDeactivate is kept.
 */
const guarded = { canActivate: [MemberRouteGuard] };

/**
 * The checkout leads back by the relative path "../top-up", so these two must stay side by side.
 */
const PAGES: Routes = [
  {
    path: 'details',
    loadComponent: async () =>
      (await import('./details/ewallet-detail-page.component')).EwalletDetailPageComponent,
    data: { reuse: false },
  },
  {
    path: 'top-up',
    loadComponent: async () =>
      (await import('./top-up/ewallet-top-up-page.component')).EwalletTopUpPageComponent,
    // Back from paying, the amounts are as they were left.
    data: { reuse: true },
  },
  {
    path: 'top-up-checkout',
    loadComponent: async () =>
      (await import('./top-up/ewallet-checkout-page.component')).EwalletCheckoutPageComponent,
    data: { reuse: false },
    canDeactivate: [staysWhilePosting],
  },
  {
    path: 'top-up-status',
    loadComponent: async () =>
      (await import('./top-up/ewallet-top-up-status-page.component'))
        .EwalletTopUpStatusPageComponent,
    data: { reuse: false },
  },
];

const ROUTES: Routes = [
  {
    path: '',
    component: CrmRootComponent,
    children: PAGES.map((page) => ({ ...page, ...guarded })),
  },
];

/** The member's stored money: what there is, what came and went, and topping it up. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class EwalletModule {}
