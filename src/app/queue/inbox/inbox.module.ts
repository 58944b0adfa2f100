/*
 * Maps the inbox's addresses to its two pages, the list at the empty path and one entry at a type
 * and an id, both behind `MemberRouteGuard`. The entry's page reads the parameters by the names
 * `type` and `msgId`.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { InboxPageComponent } from './inbox-page.component';
import { MessageDetailPageComponent } from './message-detail-page.component';

const SIZE = { width: '900px', height: '900px' };

const ROUTES: Routes = [
  {
    path: '',
    component: InboxPageComponent,
    canActivate: [MemberRouteGuard],
    data: { modal: true, ...SIZE, ownSize: SIZE },
  },
  {
    path: ':type/:msgId',
    component: MessageDetailPageComponent,
    canActivate: [MemberRouteGuard],
  },
];

/** The member area's inbox. Whoever mounts it says whether it needs a member. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class InboxModule {}
