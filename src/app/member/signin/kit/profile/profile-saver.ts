import { type DestroyRef, inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, type Observable, tap } from 'rxjs';
import { sameSession } from '../../../../core/answers';
import { DataService } from '../../../../core/backend/data.service';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { AnalyticsService } from '../../../../platform/tracking/analytics.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../../ui/failure';
import { underOverlay } from '../under-overlay';

const UNKNOWN_REFERRAL = 'INVALID_REFERRAL_CODE';

/** Sends what a member has filled in, and puts it on the member who is signed in. */
@Injectable({ providedIn: 'root' })
export class ProfileSaver {
  private readonly context = inject(MainContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);

  /**
   * Emits once it is saved, if the page is still there. A member who has left it meanwhile gets the
   * new profile too. A failure is told, and emits nothing.
   * @param hasProof Whether the member has proved the contact as well.
   */
  save(profile: object, hasProof: boolean, page: DestroyRef): Observable<unknown> {
    const record = { brandId: this.context.brandId, ...profile };
    return this.dataService.putWithParams<MemberRecord>('/api/v1/crm/member.json', record).pipe(
      sameSession(this.configService),
      underOverlay(this.dialogService),
      tap((changes) => this.store(changes, hasProof)),
      catchError((error: unknown) => {
        this.refused(error);
        return EMPTY;
      }),
      filter(() => !page.destroyed),
    );
  }

  private store(changes: MemberRecord, hasProof: boolean): void {
    this.analyticsService.trackCompletedProfile();
    const done = ['fillprofile', ...(hasProof ? ['verify'] : [])];
    const { memberContext } = this;
    memberContext.loginFlow = memberContext.loginFlow.filter((step) => !done.includes(step));
    this.memberContextManager.updateMemberData({ ...memberContext.member, ...changes });
  }

  private refused(error: unknown): void {
    const { body, text } = readFailure(error);
    const { errorKey, errorCode }: { errorKey?: unknown; errorCode?: unknown } = Object(body);
    if ([errorKey, errorCode, text].includes(UNKNOWN_REFERRAL)) {
      this.dialogService.showAlert('', 'The referral code is invalid');
    } else {
      this.dialogService.showError(error);
    }
  }
}
