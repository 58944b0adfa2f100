import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';
import type { Observable } from 'rxjs';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { BasePage } from '../../../ui/base-page';
import { SignInOutcome } from '../../signin/kit/outcome/sign-in-outcome';
import { underOverlay } from '../../signin/kit/under-overlay';

/** In what the direct sign-ins differ. */
export interface DirectSignInSetup {
  /** What the analytics call this way to sign in. Without it they hear nothing. */
  method?: string;
  /** Whether the phone app's push token is registered for the member. */
  registersPushToken?: boolean;
}

/** Signs in with one form and one request. */
@Directive()
export abstract class DirectSignInPage extends BasePage implements OnInit {
  protected readonly outcome = inject(SignInOutcome);
  protected readonly destroyRef = inject(DestroyRef);

  protected readonly setup: DirectSignInSetup = {};
  /** Read only once the page has been made. */
  protected abstract readonly loginForm: FormGroup;
  /** What the form sends, beside the ids of brand and group. */
  protected abstract credentials(): object;

  override ngOnInit(): void {
    super.ngOnInit();
    const returnUrl = this.navParams.get<string>('returnUrl');
    if (returnUrl) this.outcome.returnAddress.keep(returnUrl);
  }

  /** Sends whatever was typed: the back end decides. */
  protected onLogin(): void {
    this.loginForm.markAllAsTouched();
    this.outcome.returnAddress.remember();
    const { brand, group } = this.context;
    this.login({ ...this.credentials(), brandId: brand?.id, groupId: group?.id })
      .pipe(underOverlay(this.dialogService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (answer) => this.outcome.accept(answer) && this.processAfterLogin(),
        error: (error) => this.outcome.showRefusal(error),
      });
  }

  protected login(params: object): Observable<MemberRecord> {
    return this.dataService.postWithParams<MemberRecord>('/api/v1/crm/login.json', params);
  }

  protected processAfterLogin(): void {
    const { method, registersPushToken } = this.setup;
    if (registersPushToken) this.outcome.registerPushToken();
    if (method) this.analyticsService.trackLogin(method);
    this.leave();
  }

  /** Back to where sign-in was opened. */
  protected leave(): void {
    this.outcome.leave();
  }
}
