import { inject } from '@angular/core';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import type { Routes } from '@angular/router';
import { RoutingService } from '../../platform/navigation/routing.service';
import { MemberQrCodeDisplayComponent } from '../../shared/member/hub/code/member-qr-code-display.component';

/** What closes the sheet leaves the page. */
function pageAsSheet(): Pick<MatBottomSheetRef, 'dismiss'> {
  const routingService = inject(RoutingService);
  return { dismiss: () => routingService.leave() };
}

/** The sheet with the member’s code, as a page. */
export const MEMBER_CODE_ROUTES: Routes = [
  {
    path: '',
    component: MemberQrCodeDisplayComponent,
    providers: [{ provide: MatBottomSheetRef, useFactory: pageAsSheet }],
  },
];
