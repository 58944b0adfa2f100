import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, map, type Observable, of, switchMap } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import type { MemberRecord, MembershipRecord } from '../../../core/context/member/member-record';
import { isSignIn } from '../../../engine/login/login-records';
import { LoginService } from '../../../engine/login/login.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { Consent } from '../kit/consent/consent';
import { SignInOutcome } from '../kit/outcome/sign-in-outcome';
import { underOverlay } from '../kit/under-overlay';

/**
 * What follows a sign-in at Google or Facebook. The device takes the new session only together with
 * a membership: until then it goes along with each request, and nothing stays of a broken attempt.
 */
@Injectable({ providedIn: 'root' })
export class SocialSignIn {
  private readonly context = inject(MainContext);
  private readonly dialogService = inject(DialogService);
  private readonly loginService = inject(LoginService);
  private readonly outcome = inject(SignInOutcome);

  /** Emits once the member is signed in, and completes without a value when that fails. */
  complete(request: Observable<MemberRecord>, consent: Consent): Observable<MemberRecord> {
    const known = request.pipe(
      switchMap((member) => {
        if (!isSignIn(member)) throw new Error('The answer signs nobody in.');
        return this.loginService
          .checkMembership(String(member.sessionId))
          .pipe(map(([membership]) => ({ ...member, membership })));
      }),
      underOverlay(this.dialogService),
    );
    return known.pipe(
      switchMap((member) =>
        member.membership
          ? of(member)
          : this.join(String(member.sessionId), consent).pipe(
              map((membership) => ({ ...member, membership })),
            ),
      ),
      filter((member) => this.outcome.accept(member)),
      catchError(() => {
        this.outcome.showFailure();
        return EMPTY;
      }),
    );
  }

  private join(session: string, consent: Consent): Observable<MembershipRecord | undefined> {
    return consent.ask({ showMarketingOpt: true }).pipe(
      switchMap(({ marketing }) =>
        this.loginService
          .joinMembership(this.context.brandId, marketing, null, session)
          .pipe(underOverlay(this.dialogService)),
      ),
      map(({ membership }) => membership),
    );
  }
}
