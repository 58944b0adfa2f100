import { type DestroyRef, inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, type Observable, tap, throwError } from 'rxjs';
import { sameSession } from '../../../../core/answers';
import { DataService } from '../../../../core/backend/data.service';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { type MemberRecord, programmeBrand } from '../../../../core/context/member/member-record';
import { AnalyticsService } from '../../../../platform/tracking/analytics.service';
import { MemberRefresh } from '../../../../shared/member/refresh/member-refresh.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../../ui/failure';
import { underOverlay } from '../under-overlay';

const UNKNOWN_REFERRAL = 'INVALID_REFERRAL_CODE';

export interface ProfileChanges {
  /** Whether the brand may write to the member. */
  marketing?: boolean;
  [field: string]: unknown;
}

/** Sends what a member has filled in or changed, and puts it on the member who is signed in. */
@Injectable({ providedIn: 'root' })
export class ProfileSaver {
  private readonly context = inject(MainContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);

  /**
   * Emits once the profile is saved, if the page is still there. A member who has left it meanwhile
   * gets the new profile too, and is told of a failure by `refused`, which emits nothing.
   */
  save(
    changes: ProfileChanges,
    page: DestroyRef,
    refused: (error: unknown) => void,
  ): Observable<unknown> {
    return this.outlive(page, this.send(changes), refused);
  }

  /**
   * The same for a profile that sign-in asks for.
   * @param hasProof Whether the member has proved the contact as well.
   */
  complete(profile: object, hasProof: boolean, page: DestroyRef): Observable<unknown> {
    const changes = { brandId: this.context.brandId, ...profile };
    const sending = this.send(changes, () => this.noteCompleted(hasProof));
    return this.outlive(page, sending, (error) => this.refused(error));
  }

  /** An answer that comes after a sign-out is dropped. */
  send(changes: ProfileChanges, accepted?: () => void): Observable<MemberRecord | null> {
    const { memberContext } = this;
    // A form can outlive its member's session, and must not be stored with the guest who follows.
    if (memberContext.isGuest()) return throwError(() => ({ status: 401 }));
    const params = { brandId: programmeBrand(memberContext), ...changes };
    const saving = this.dataService
      .putWithParams<MemberRecord | null>('/api/v1/crm/member.json', params)
      .pipe(
        sameSession(this.configService),
        tap((answer) => {
          accepted?.();
          this.store(answer, changes);
        }),
      );
    return this.memberRefresh.change(saving);
  }

  private outlive<T>(
    page: DestroyRef,
    request: Observable<T>,
    refused: (error: unknown) => void,
  ): Observable<T> {
    return request.pipe(
      underOverlay(this.dialogService),
      catchError((error: unknown) => {
        refused(error);
        return EMPTY;
      }),
      filter(() => !page.destroyed),
    );
  }

  /** The answer need not repeat session and membership, so it is laid over what is known. */
  private store(answer: MemberRecord | null, changes: ProfileChanges): void {
    const { member, membership } = this.memberContext;
    const { marketing = membership?.marketing } = changes;
    this.memberContextManager.updateMemberData({
      ...member,
      ...answer,
      membership: membership
        ? { ...membership, marketing, ...answer?.membership }
        : answer?.membership,
    });
  }

  private noteCompleted(hasProof: boolean): void {
    this.analyticsService.trackCompletedProfile();
    const done = ['fillprofile', ...(hasProof ? ['verify'] : [])];
    const { memberContext } = this;
    memberContext.loginFlow = memberContext.loginFlow.filter((step) => !done.includes(step));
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
