import type { Injector } from '@angular/core';
import { DialogService } from '../../../core/ui/dialog.service';
import { PlatformService } from '../../../platform/shell/platform.service';
import type { RewardCode } from '../common/reward-code.component';
import { RewardQrCodeDisplayComponent } from '../common/reward-qr-code-display.component';
import { showRewardCode } from '../common/show-reward-code';

/** Load this file on use: it brings the drawing of QR codes. */
export function showGiftCode(injector: Injector, code: RewardCode): void {
  if (injector.get(PlatformService).isApp()) return showRewardCode(injector, code);
  const options = { panelClass: 'reward-qr-code-dialog' };
  injector.get(DialogService).openDialog(RewardQrCodeDisplayComponent, code, options);
}
