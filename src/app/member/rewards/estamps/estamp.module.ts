/*
 * Maps the module's one child route to the e-stamp page and puts two guards before it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';
import { MemberRouteGuard } from '../../../shared/member/member-route-guard';
import { EstampPageComponent } from './estamp-page.component';

/**
 * The path is empty, so the parent route alone decides the address. Both guards have to agree
 * before the page is created.
 */
const ROUTES: Routes = [
  {
    path: '',
    component: EstampPageComponent,
    canActivate: [MemberRouteGuard, RouteGuardService],
    data: {
      reuse: true,
      auth: true,
      entry: true,
      checkpoint: true,
      home: false,
      screen: 'Estamp',
    },
  },
];

/** The member’s e-stamps. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class EstampModule {}
