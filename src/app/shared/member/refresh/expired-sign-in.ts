import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../ui/failure';

const EXPIRED = 406;

/** What a page does when the back end says that the member's sign-in has expired. */
@Injectable({ providedIn: 'root' })
export class ExpiredSignIn {
  private readonly t = inject(TranslateService);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly dialogService = inject(DialogService);

  /**
   * Ends an expired sign-in, once the member has been told. False for any other failure.
   * @param next Follows on the sign-out: sign-in is closed to a member.
   */
  end(error: unknown, next: () => unknown): boolean {
    const { status, text } = readFailure(error);
    if (status !== EXPIRED) return false;
    const message = text || this.t.instant('crm.home-page.member-session-expired-msg');
    this.dialogService.showAlert('', message, async () => {
      await this.memberContextManager.signOut({ hasExpired: true });
      await next();
    });
    return true;
  }
}
