import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import type { Routes } from '@angular/router';
import { MemberQrCodeDisplayComponent } from '../../shared/member/hub/code/member-qr-code-display.component';

/** The sheet with the member’s code, as a page: there is nothing for it to close. */
export const MEMBER_CODE_ROUTES: Routes = [
  {
    path: '',
    component: MemberQrCodeDisplayComponent,
    providers: [{ provide: MatBottomSheetRef, useValue: { dismiss: () => undefined } }],
  },
];
