import type { Injector } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { MemberQrCodeDisplayComponent } from './member-qr-code-display.component';

/** Load this file on use: it brings the bottom sheet and the drawing of QR codes. */
export function showMemberQrCode(injector: Injector): void {
  injector.get(MatBottomSheet).open(MemberQrCodeDisplayComponent);
}
