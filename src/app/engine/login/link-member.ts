import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { from, type Observable, switchMap, tap } from 'rxjs';
import { onlyWhile, unchanged } from '../../core/answers';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import { sameId } from '../../model/id';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { DELAYS } from '../../util/delays';

/** Signs in the member whom the link of a till or of a host app names, whoever was here before. */
@Injectable({ providedIn: 'root' })
export class LinkMember {
  private readonly translate = inject(TranslateService);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly dialogService = inject(DialogService);

  /** Whoever signs in or out by hand meanwhile is right, not the link: the stream then completes. */
  signIn(answers: Observable<MemberRecord>, greets = false): Observable<MemberRecord> {
    const { memberContext } = this;
    return from(memberContext.restored).pipe(
      switchMap(() => answers.pipe(onlyWhile(unchanged(() => memberContext.memberId)))),
      tap((member) => this.take(member, greets)),
    );
  }

  /** Nobody must order on another's account unaware of it, so the toast then has the name. */
  private take(member: MemberRecord, greets: boolean): void {
    const { memberContext } = this;
    const { memberId } = memberContext;
    const isOther = memberId !== undefined && !sameId(memberId, member.id);
    this.memberContextManager.setMemberData(member);
    if (!memberContext.isMember() || !(isOther || greets)) return;
    const name = isOther && (member.firstName || member.name);
    const text = name
      ? this.translate.instant('byod.dialogs.signedInAs', { name })
      : this.translate.instant('byod.dialogs.loginSuccess');
    this.dialogService.showToast(text, DELAYS.toast, 'top');
  }
}
