/*
 * Fetches the member's record again and sorts the outcome into three: a usable record is stored,
 * an unknown session is reported as a 401, and a failed request goes to tellFailure. There an
 * expiry ends the session first and then opens the sign-in page, while other errors are merely
 * shown.
 */
import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { programmeBrand } from '../../../../core/context/member/member-record';
import { sameId } from '../../../../model/id';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { ExpiredSignIn, isExpiry } from '../../../../shared/member/refresh/expired-sign-in';
import { MemberRefresh } from '../../../../shared/member/refresh/member-refresh.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';

/** The back end answers with this member when it does not know the session any more. */
const NOBODY = 1;

/** Brings the member's record up to date, and says so when the sign-in has ended. */
@Injectable({ providedIn: 'root' })
export class MemberCheck {
  private readonly context = inject(MainContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly expiredSignIn = inject(ExpiredSignIn);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);

  check(): void {
    const { groupId } = this.context;
    this.memberRefresh
      .fetch({ brandId: programmeBrand(this.context), groupId, fetchAllSc: false })
      .subscribe({
        next: (member) => {
          if (sameId(member?.id, NOBODY)) this.dialogService.showError({ status: 401 });
          else if (member) this.memberContextManager.updateMemberData(member);
        },
        error: (error: unknown) => void this.tellFailure(error),
      });
  }

  /**
   * In the spec a 500 takes the first exit and leaves the member signed in, whereas a 406 counts
   * as expiry.
   */
  private async tellFailure(error: unknown): Promise<void> {
    if (!isExpiry(error)) return this.dialogService.showError(error);
    // Sign-in opens after end has finished, and not at all when it gives false.
    if (!(await this.expiredSignIn.end(error))) return;
    this.routingService.navigateModal(`auth/login/brand/${this.context.brandId ?? ''}`);
  }
}
