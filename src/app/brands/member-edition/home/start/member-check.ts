import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { sameId } from '../../../../model/id';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { MemberRefresh } from '../../../../shared/member/refresh/member-refresh.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../../ui/failure';

/** The back end answers with this member when it does not know the session any more. */
const NOBODY = 1;

/** Brings the member's record up to date, and says so when the sign-in has ended. */
@Injectable({ providedIn: 'root' })
export class MemberCheck {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);

  check(): void {
    const { brandId, crm, groupId } = this.context;
    this.memberRefresh
      .fetch({ brandId: brandId ?? crm?.brandId, groupId, fetchAllSc: false })
      .subscribe({
        next: (member) => {
          if (sameId(member?.id, NOBODY)) this.dialogService.showError({ status: 401 });
          else if (member) this.memberContextManager.updateMemberData(member);
        },
        error: (error: unknown) => this.tellFailure(error),
      });
  }

  private tellFailure(error: unknown): void {
    const { status, text } = readFailure(error);
    if (status !== 406) return this.dialogService.showError(error);
    const message = text || this.t.instant('crm.home-page.member-session-expired-msg');
    this.dialogService.showAlert('', message, async () => {
      // Sign-in is closed to a member.
      await this.memberContextManager.signOut();
      this.routingService.navigateModal(`auth/login/brand/${this.context.brandId ?? ''}`);
    });
  }
}
