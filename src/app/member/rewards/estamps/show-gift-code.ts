/*
 * Shows the code of a gift, in the app through the display shared with rewards and elsewhere in a
 * dialog.
 */
import type { Injector } from '@angular/core';
import { PlatformService } from '../../../core/shell/platform.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { RewardCode } from '../common/code/reward-code.component';
import { RewardQrCodeDisplayComponent } from '../common/code/reward-qr-code-display.component';
import { showRewardCode } from '../common/code/show-reward-code';

/** Load this file on use: it brings the drawing of QR codes. */
export function showGiftCode(injector: Injector, code: RewardCode): void {
  // The injector comes in as an argument because this plain function runs after a lazy import,
  // where `inject` has no context.
  if (injector.get(PlatformService).isApp()) return showRewardCode(injector, code);
  const options = { panelClass: 'reward-qr-code-dialog' };
  injector.get(DialogService).openDialog(RewardQrCodeDisplayComponent, code, options);
}
