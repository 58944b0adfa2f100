import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { CrmDialogService } from '../dialogs/crm-dialog.service';

/** Asks a limited member to complete the profile. */
@Injectable({ providedIn: 'root' })
export class ProfilePrompt {
  private readonly t = inject(TranslateService);
  private readonly dialogs = inject(CrmDialogService);
  private readonly routingService = inject(CrmRoutingService);

  ask(declined?: () => void): void {
    const message = this.t.instant('crm.reward.need-fill-profile-msg');
    const okText = this.t.instant('crm.reward.fill-profile-btn');
    this.dialogs.showConfirm('', message, { okText }).subscribe((answer) => {
      if (answer === 'confirm') this.routingService.goFillProfile();
      else declined?.();
    });
  }
}
