import type { Injector } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { MemberContext } from '../../core/context/member/member-context';
import { QrCodeDisplayComponent } from '../dialogs/member-code/qr-code-display.component';

/** Load this file on use: it brings the bottom sheet and the drawing of QR codes. */
export function showMemberCode(injector: Injector): void {
  injector.get(MatBottomSheet).open(QrCodeDisplayComponent, { data: injector.get(MemberContext) });
}
