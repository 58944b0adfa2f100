/*
 * Routes for the locator and the details of a store, to be loaded lazily below a path that the
 * parent chooses.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { LocatorStoreDetailComponent } from './panels/detail/locator-store-detail.component';
import { StoreLocatorPageComponent } from './store-locator-page.component';

/**
 * The two are siblings, so a guard on one does not cover the other; each names its own.
 */
const ROUTES: Routes = [
  { path: '', component: StoreLocatorPageComponent, canActivate: [MemberRouteGuard] },
  { path: 'store-detail', component: LocatorStoreDetailComponent, canActivate: [MemberRouteGuard] },
];

/** The member area's store locator. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class LocatorModule {}
