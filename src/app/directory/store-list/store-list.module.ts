import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { StoreListPageComponent } from './store-list-page.component';

const ROUTES: Routes = [
  { path: '', component: StoreListPageComponent, canActivate: [MemberRouteGuard] },
  {
    path: 'details/:storeId',
    loadComponent: async () =>
      (await import('./details/store-details-page.component')).StoreDetailsPageComponent,
    canActivate: [MemberRouteGuard],
    data: { ownSize: { width: '850px', height: '605px' } },
  },
];

/** The brand's stores, for whoever only wants to know where they are. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class StoreListModule {}
