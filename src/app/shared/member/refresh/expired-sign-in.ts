import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../ui/failure';

/** Whether the back end says that the member's sign-in has expired. */
export function isExpiry(error: unknown): boolean {
  return readFailure(error).status === 406;
}

/** What a page does when the back end says so. */
@Injectable({ providedIn: 'root' })
export class ExpiredSignIn {
  private readonly t = inject(TranslateService);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly dialogService = inject(DialogService);

  /**
   * Tells the member, and then signs him out. Resolves with false when a member is here all the same:
   * the wallet around the page may have signed him in anew, and the page serves him.
   */
  async end(error: unknown): Promise<boolean> {
    const message =
      readFailure(error).text || this.t.instant('crm.home-page.member-session-expired-msg');
    await new Promise((closed) => this.dialogService.showAlert('', message, closed));
    return this.memberContextManager.endSession(error);
  }
}
