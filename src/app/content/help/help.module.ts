/*
 * Shows the help page at the root of wherever this module is mounted, once the member guard lets
 * the visit pass.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { HelpPageComponent } from './help-page.component';

const ROUTES = [{ path: '', component: HelpPageComponent, canActivate: [MemberRouteGuard] }];

/** The member area's help. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class HelpModule {}
