import type { Injector } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { TabbarQrCodeDisplayComponent } from './tabbar-qr-code-display.component';

/** Load this file on use: it brings the bottom sheet and the drawing of QR codes. */
export function showMemberCode(injector: Injector): void {
  injector.get(MatBottomSheet).open(TabbarQrCodeDisplayComponent);
}
