import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** For how long, in seconds, a guest is not asked again: three hours. */
const QUIET = 10_800;

/** Going on as a guest, after a word about what members get. */
@Injectable({ providedIn: 'root' })
export class GuestChoice {
  private readonly t = inject(TranslateService);
  private readonly memberContext = inject(MemberContext);
  private readonly dialogService = inject(DialogService);

  /** Answers whoever opened the sign-in dialog. */
  continueAsGuest(): void {
    const { memberContext, dialogService } = this;
    const now = Math.floor(Date.now() / 1_000);
    memberContext.returnUrl = null;
    memberContext.continueAsGuest = true;
    const askedAt = memberContext.oneTimeMessagePopupShownTimeStamp;
    if (askedAt && now - askedAt < QUIET) {
      dialogService.submitAuxDialog({ continueAsGuest: true }, true);
      return;
    }
    memberContext.oneTimeMessagePopupShownTimeStamp = null;
    const page = 'crm.login.login-page';
    dialogService
      .showConfirm('', this.t.instant(`${page}.member-benefit-dialog-msg`), {
        okText: this.t.instant(`${page}.member-benefit-dialog-ok-text`),
        cancelText: this.t.instant(`${page}.member-benefit-dialog-cancel-text`),
      })
      .subscribe((answer) => {
        const isGuest = answer === 'confirm';
        if (isGuest) memberContext.oneTimeMessagePopupShownTimeStamp = now;
        dialogService.submitAuxDialog(isGuest ? { continueAsGuest: true } : {});
      });
  }
}
