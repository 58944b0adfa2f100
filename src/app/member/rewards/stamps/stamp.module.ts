/*
 * Registers one route, at the path where the module is mounted, which shows the stamp page once
 * `MemberRouteGuard` lets the navigation through.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../../shared/member/member-route-guard';
import { StampPageComponent } from './stamp-page.component';

const ROUTES: Routes = [
  { path: '', component: StampPageComponent, canActivate: [MemberRouteGuard] },
];

/** The member's stamp cards. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class StampModule {}
