import type { DialogService } from '../../../ui/dialogs/dialog.service';

/**
 * Switches the loading overlay on for a confirmation, during which Stripe may lay its 3-D Secure
 * frame over the page. Our dialogs stand in the browser's top layer, above every `z-index`, and the
 * guest could never reach that frame. So this overlay steps down from there: it still covers our page.
 */
export async function showConfirmingOverlay(dialogService: DialogService): Promise<void> {
  // An overlay whose code is still on its way would come up there later.
  await dialogService.prepare().catch(() => undefined);
  dialogService.superloading(true);
  for (const overlay of document.querySelectorAll('.loading-dialog')) {
    overlay.closest('[popover]')?.removeAttribute('popover');
  }
}
