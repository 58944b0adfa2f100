/*
 * Gives four paths their pages and sets a guard before each. Three of them also admit whoever goes
 * on as a guest, while the history asks the member guard. Each page is imported on demand.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { MemberOrGuestGuard } from './member-or-guest.guard';

/**
 * An empty path is a prefix of every address, so the first entry asks for a full match and leaves
 * the longer paths to the entries below.
 */
const ROUTES: Routes = [
  {
    path: '',
    pathMatch: 'full',
    canActivate: [MemberOrGuestGuard],
    loadComponent: async () =>
      (await import('./entry/crm-ordering-page.component')).CrmOrderingPageComponent,
  },
  {
    path: 'dinein',
    canActivate: [MemberOrGuestGuard],
    loadComponent: async () =>
      (await import('./entry/qr-ordering-page.component')).QrOrderingPageComponent,
  },
  {
    path: 'byod',
    canActivate: [MemberOrGuestGuard],
    loadComponent: async () => (await import('./framed/byod-page.component')).ByodPageComponent,
  },
  {
    path: 'history',
    canActivate: [MemberRouteGuard],
    loadComponent: async () =>
      (await import('./framed/crm-order-history-page.component')).CrmOrderHistoryPageComponent,
  },
];

/** The member area's own way into ordering, and what it has ordered before. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class OrderingModule {}
