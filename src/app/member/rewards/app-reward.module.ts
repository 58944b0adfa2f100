/*
 * Declares the list of rewards at the empty path and a detail page below it, both behind the
 * member guard. The list is imported with this module, while the detail page is fetched when its
 * route is first opened.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { AppMemberRouteGuard } from '../../shared/member/member-route-guard';
import { AppRewardPageComponent } from './list/app-reward-page.component';

const ROUTES: Routes = [
  { path: '', component: AppRewardPageComponent, canActivate: [AppMemberRouteGuard] },
  {
    path: 'detail',
    loadComponent: async () =>
      (await import('./detail/app-reward-detail-page.component')).AppRewardDetailPageComponent,
    canActivate: [AppMemberRouteGuard],
    data: {
      reuse: true,
      auth: false,
      entry: true,
      checkpoint: true,
      authGurard: { requireMember: true },
      screen: 'Details',
      navbarConfig: { user: false, language: false },
    },
  },
];

/** The rewards of an edition with member pages of its own. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class AppRewardModule {}
