import { NgModule } from '@angular/core';
import { MAT_BOTTOM_SHEET_DATA, MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { RouterModule, type Routes } from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { RewardPageComponent } from './list/reward-page.component';

const QUESTION_SIZE = { ownSize: { width: '420px', height: 'auto' } };

const ROUTES: Routes = [
  {
    path: '',
    component: RewardPageComponent,
    canActivate: [MemberRouteGuard, RouteGuardService],
    data: {
      reuse: true,
      // The lists themselves wait for a session. On a first visit the device is still getting one.
      auth: false,
      entry: true,
      checkpoint: true,
      home: false,
      screen: 'Reward',
    },
  },
  {
    path: 'detail',
    loadComponent: async () =>
      (await import('./detail/reward-detail-page.component')).RewardDetailPageComponent,
    canActivate: [MemberRouteGuard],
  },
  {
    path: 'shareConfirm',
    loadComponent: async () =>
      (await import('./sharing/coupon/reward-share-confirm-page.component'))
        .RewardShareConfirmPageComponent,
    canActivate: [MemberRouteGuard],
    data: QUESTION_SIZE,
  },
  {
    path: 'shareSuccess',
    loadComponent: async () =>
      (await import('./sharing/coupon/reward-share-success-page.component'))
        .RewardShareSuccessPageComponent,
    canActivate: [MemberRouteGuard],
    data: QUESTION_SIZE,
  },
];

/** The member's coupons and rewards, with the pages on which one is given to a friend. */
@NgModule({
  imports: [RouterModule.forChild(ROUTES)],
  providers: [
    // Two of the pages are sheets, too. As routes they find these.
    { provide: MatBottomSheetRef, useValue: {} },
    { provide: MAT_BOTTOM_SHEET_DATA, useValue: {} },
  ],
})
export class RewardModule {}
