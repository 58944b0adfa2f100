/*
 * Runs the host app's Apple sign-in and, when that succeeds, ties the resulting ID to the member.
 * The token goes to the backend first; only if its answer names Apple as the source is the ID
 * saved to the profile. Both ways end in one text for the member, where an empty text means that
 * there is nothing to tell. Errors from any step arrive at the same handler.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { defer, map, type Observable, of, switchMap } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MemberContext } from '../../../core/context/member/member-context';
import { CrmDataService } from '../../../shared/member/services/crm-data.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { ProfileSaver } from '../../signin/kit/profile/profile-saver';
import { underOverlay } from '../../signin/kit/under-overlay';

const SIGNED_IN = 1;
/** This code and those below it are failures; above it, the member has only closed the window. */
const FAILED = -2;
/**
 * Completed by the last part of a key: 'link-success' becomes
 * 'crm.membership.edit-profile.link-success'.
 */
const TEXTS = 'crm.membership.edit-profile.';

/** Lets a member also sign in with an Apple ID, where a host app offers that. Provided by its page. */
@Injectable()
export class AppleLink {
  /**
   * As the page provides this service, this is the page's own, and leaving the page ends a login
   * under way.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly t = inject(TranslateService);
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MemberContext);
  private readonly dataService = inject(CrmDataService);
  private readonly dialogService = inject(DialogService);
  private readonly saver = inject(ProfileSaver);

  appleLogin(): void {
    const service = this.context.app?.signInWithAppleService;
    // Outside a host app that offers the sign-in, a call does nothing.
    if (!service) return;
    // Deferred so that the login starts on subscription, inside the pipe. An exception thrown by
    // `login()` itself then reaches the error handler too.
    defer(() => service.login())
      .pipe(
        switchMap(({ state, info, errCode = 0, errDesc = '' }) =>
          state === SIGNED_IN
            ? this.link(info?.identityToken)
            : of(errCode <= FAILED ? errDesc : ''),
        ),
        underOverlay(this.dialogService),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // The empty text is skipped: an `errCode` of -1 is above the limit and stays silent,
        // whereas -2 shows its `errDesc`.
        next: (message) => message && this.dialogService.showAlert('', message),
        error: (error) => this.dialogService.showError(error),
      });
  }

  /** Yields what to tell the member. */
  private link(token: string | undefined): Observable<string> {
    const { brandId, crm } = this.context;
    const join = { create: true, autofill: false, join: true, type: 'join' };
    // The success text is made only once the saver has answered, so a failed save is reported as
    // an error and never as a link.
    return this.dataService
      .postWithParams<{
        source?: string;
        appleId?: string;
      }>('/api/v1/store/applelogin.json', { token, brandId, crmId: crm?.id, ...join })
      .pipe(
        sameSession(this.configService),
        switchMap(({ source, appleId }) =>
          source === 'apple'
            ? this.saver.send({ appleId }).pipe(map(() => 'link-success'))
            : of('account-already-exists'),
        ),
        map((text) => this.t.instant(TEXTS + text)),
      );
  }
}
