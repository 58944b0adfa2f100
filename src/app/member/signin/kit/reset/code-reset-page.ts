import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import type { Observable } from 'rxjs';
import type { ContactType, Identity } from '../../../../engine/login/login-records';
import { PageQuery } from '../../../../platform/navigation/page-query';
import { BasePage } from '../../../../ui/base-page';
import { readFailure } from '../../../../ui/failure';
import { countryPhoneValidator } from '../../../../util/forms/login-validators';
import { emailValidator } from '../../../../util/forms/validators';
import { CodeStep } from '../code-step';
import { codeLength, verifiedContact } from '../staged/sign-in-rules';
import { underOverlay } from '../under-overlay';
import type { NewPasswordForm } from './new-password-form';
import { showCodeFailure, showResetSuccess } from './reset-alerts';

/** What is on screen: the account, its code, the new password. */
export type ResetStage = 0 | 1 | 2;

/** The three requests of a reset. */
export interface ResetRequests {
  requestCode(account: Identity, type: ContactType): Observable<unknown>;
  /** Yields the token for the last request. */
  checkCode(account: Identity, type: ContactType, code: string): Observable<string | undefined>;
  setPassword(token: string, password: string, confirm: string): Observable<unknown>;
}

/** How long until a new code can be asked for. */
const RESEND_SECONDS = 60;

/**
 * A reset by one-time code. A flow gives its requests, what a new password must be, and what
 * follows. The account may come with the address: `type`, then `countryCode` and `phone` or `email`.
 */
@Directive()
export abstract class CodeResetPage extends BasePage implements OnInit {
  protected abstract readonly requests: ResetRequests;
  abstract readonly passwordForm: NewPasswordForm;
  /** The key of what a password must be, if anything. */
  protected readonly passwordHint: string = '';

  private readonly destroyRef = inject(DestroyRef);
  private readonly pageQuery = inject(PageQuery);

  /** The account that the page was opened for. */
  protected readonly given: Identity = {
    countryCode: this.navParams.get('countryCode'),
    phone: this.navParams.get('phone'),
    email: this.navParams.get('email'),
  };
  readonly resetType = this.typeOfAccount();
  readonly accountForm = this.resetType === 'email' ? this.emailForm() : this.phoneForm();
  readonly code = new CodeStep<string | undefined>(
    {
      length: codeLength(this.context.crm),
      seconds: RESEND_SECONDS,
      countFrom: 'request',
      keepsRefused: this.keepsRefused(),
      request: () => this.requests.requestCode(this.account, this.resetType),
      check: (code) => this.requests.checkCode(this.account, this.resetType, code),
    },
    this.destroyRef,
  );
  stage: ResetStage = 0;

  override ngOnInit(): void {
    super.ngOnInit();
    void this.pageQuery.stow('phone', 'email');
    this.analyticsService.trackClickForgotPassword(this.resetType);
  }

  get account(): Identity {
    return this.accountForm.getRawValue();
  }

  /** Stage 0: has the code sent to the account. */
  resetSubmit(): void {
    this.accountForm.markAllAsTouched();
    if (this.accountForm.invalid) return;
    this.code
      .request()
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        next: () => this.codeSent(),
        error: (error) => showCodeFailure(this, error),
      });
  }

  resendOtpCode(): void {
    if (!this.code.canRequest) return;
    this.code.request().subscribe({ error: (error) => this.dialogService.showError(error) });
  }

  /** Stage 1: trades the code for the token of the last request. */
  otpSubmit(): void {
    this.code.control.markAsTouched();
    if (!this.code.control.value) return;
    this.code
      .check()
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        next: (token) => this.codeAccepted(token),
        error: (error) => this.codeRefused(error),
      });
  }

  /** Stage 2: the last request. */
  resetPassword(): void {
    this.passwordForm.markAllAsTouched();
    if (this.passwordForm.invalid) return;
    const { password, confirm } = this.passwordForm.getRawValue();
    // Whoever steps back meanwhile is told, too: the new password may hold already.
    this.sendPassword(password, confirm)
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        next: () => {
          showResetSuccess(this);
          this.passwordChanged();
        },
        error: (error) => this.passwordRefused(error),
      });
  }

  protected codeSent(): void {
    this.stage = 1;
    this.code.startCountdown();
  }

  protected codeAccepted(_token: string | undefined): void {
    this.stage = 2;
  }

  protected codeRefused(error: unknown): void {
    this.code.startCountdown();
    if (readFailure(error).status !== 401) return this.dialogService.showError(error, false);
    const message = 'crm.login.reset-page.verification-code-incorrect';
    this.dialogService.showAlert('', this.t.instant(message));
  }

  protected sendPassword(password: string, confirm: string): Observable<unknown> {
    return this.requests.setPassword(this.code.answer ?? '', password, confirm);
  }

  /** That is told already. Whoever has left the page stays where they are. */
  protected passwordChanged(): void {
    if (!this.destroyRef.destroyed) this.leadOn();
  }

  /** To where the new password can be used. */
  protected abstract leadOn(): void;

  protected passwordRefused(error: unknown): void {
    this.dialogService.showError(error);
  }

  /** Whether a refused code stays, to be corrected. Runs while the page is being made. */
  protected keepsRefused(): boolean {
    return false;
  }

  /** Runs while the page is being made, when fields of a flow do not exist yet. */
  protected typeOfAccount(): ContactType {
    const { type } = this.navParams.querys;
    return type ? (type === 'email' ? 'email' : 'phone') : verifiedContact(this.context.crm);
  }

  private phoneForm(): FormGroup {
    const { countryCode, phone } = this.given;
    const { form } = this.context;
    return new FormGroup(
      {
        countryCode: required(countryCode || form?.countryCode),
        phone: required(phone),
      },
      countryPhoneValidator(form?.regFields ?? []),
    );
  }

  private emailForm(): FormGroup {
    return new FormGroup({ email: required(this.given.email, emailValidator) });
  }
}

function required(value?: string | null, ...checks: ValidatorFn[]): FormControl<string | null> {
  return new FormControl(value ?? '', [Validators.required, ...checks]);
}
