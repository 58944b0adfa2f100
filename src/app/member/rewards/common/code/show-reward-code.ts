import type { Injector } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import type { RewardCode } from './reward-code.component';
import { RewardQrCodeDisplayBottomSheetComponent } from './reward-qr-code-display-bottom-sheet.component';

/** Load this file on use: it brings the drawing of QR codes. */
export function showRewardCode(injector: Injector, data: RewardCode): void {
  injector
    .get(MatBottomSheet)
    .open(RewardQrCodeDisplayBottomSheetComponent, { data, panelClass: 'reward-qr-code-dialog' });
}
