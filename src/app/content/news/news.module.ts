/*
 * Shows the news page at the root of wherever this module is mounted, with the member guard asked
 * before it opens.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { NewsPageComponent } from './news-page.component';

const ROUTES: Routes = [
  { path: '', component: NewsPageComponent, canActivate: [MemberRouteGuard] },
];

/** The member area's news. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class NewsModule {}
