import { inject, Injectable } from '@angular/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { CrmDialogService } from '../../../shared/member/dialogs/crm-dialog.service';
import { CrmStoreService } from '../../../shared/member/services/crm-store.service';
import { LocatorLoginPopupComponent } from './locator-login-popup.component';

/** Asks whoever is not signed in to do so: in a small dialog where the locator wants that. */
@Injectable({ providedIn: 'root' })
export class SignInPrompt {
  private readonly storeService = inject(CrmStoreService);
  private readonly routingService = inject(CrmRoutingService);
  private readonly dialogService = inject(CrmDialogService);

  open(): void {
    if (!this.storeService.getUseLoginPopup()) return this.routingService.goLogin();
    this.dialogService.openDialog(LocatorLoginPopupComponent, {}, { panelClass: 'login-popup' });
  }
}
