import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { type Observable, tap, timer } from 'rxjs';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { LoginService } from '../../../engine/login/login.service';
import { PageQuery } from '../../../platform/navigation/page-query';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { BasePage } from '../../../ui/base-page';
import { readFailure } from '../../../ui/failure';
import { DELAYS } from '../../../util/delays';
import { CaptchaService, type CaptchaWidget } from '../captcha/captcha.service';
import { CodeStep } from '../kit/code-step';
import { CodeEntryComponent } from '../kit/fields/code-entry.component';
import { NewPasswordComponent } from '../kit/fields/new-password.component';
import { SignInFrameComponent } from '../kit/frame/sign-in-frame.component';
import { SignInOutcome } from '../kit/outcome/sign-in-outcome';
import { CrmPasswordService } from '../kit/reset/crm-password.service';
import { newPasswordForm, STRONG_PASSWORD_ERRORS } from '../kit/reset/new-password-form';
import { showResetSuccess } from '../kit/reset/reset-alerts';
import { WITHOUT_ACCOUNT } from '../kit/reset/without-account';
import { underOverlay } from '../kit/under-overlay';

/** This code also opens the account like a password, so it is longer than the brand's others. */
const CODE_LENGTH = 8;
const RESEND_SECONDS = 30;

/** What the back end says of a wrong password; here that was a code. */
const WRONG_PASSWORD = ['Mobile no. or password incorrect', '電話號碼或密碼不正確'];

/**
 * The new password of a member who has asked for a reset: with the code of an SMS that the sign-in
 * page has sent, or from the link of an e-mail.
 */
@Component({
  selector: 'app-forget-password-page',
  imports: [
    CodeEntryComponent,
    IconComponent,
    NewPasswordComponent,
    ReactiveFormsModule,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './forget-password-page.component.html',
  styleUrl: './forget-password-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ForgetPasswordPageComponent extends BasePage implements OnInit, AfterViewInit {
  private readonly loginService = inject(LoginService);
  private readonly passwords = inject(CrmPasswordService);
  private readonly outcome = inject(SignInOutcome);
  private readonly captchaService = inject(CaptchaService);
  private readonly pageQuery = inject(PageQuery);
  private readonly destroyRef = inject(DestroyRef);
  private captcha?: CaptchaWidget;

  private readonly resetType = this.navParams.get('resetType') ?? '';
  private readonly phone = this.navParams.get('phone') ?? '';
  private readonly countryCode = this.navParams.get('countryCode') ?? '';
  private readonly token = this.navParams.get('token');

  protected readonly isByPhone = this.resetType === 'phone';
  protected readonly code = new CodeStep<MemberRecord>(
    {
      length: CODE_LENGTH,
      seconds: Number(this.navParams.get('resendTimeLeft')) || RESEND_SECONDS,
      countFrom: 'answer',
      request: () => this.loginService.requestPhoneOtp(this.countryCode, this.phone),
      check: (code) => this.signIn(code),
    },
    this.destroyRef,
  );
  protected readonly resetPasswordForm = newPasswordForm();
  protected readonly errors = STRONG_PASSWORD_ERRORS;
  protected changePasswordSuccess = false;
  /** The code that has signed the member in. It does so once, and still stands for the old password. */
  private openedWith?: string;

  override ngOnInit(): void {
    super.ngOnInit();
    void this.pageQuery.stow('token', 'phone', 'email', 'language');
    this.analyticsService.trackClickForgotPassword(this.resetType);
    // That of the mail. It counts once: the guest may choose another.
    const { language } = this.navParams.querys;
    if (language) this.setLang(language);
    if (this.isByPhone) this.code.startCountdown();
    else if (!this.token) void this.refuseLink();
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.captcha = this.captchaService.init(
      {
        // Not the button: the script would also answer its click, and run twice.
        container: 'reset-captcha',
        action: 'password_reset',
        callback: () => this.resetPasswordClicked(),
      },
      this.destroyRef,
    );
  }

  protected get cantSubmit(): boolean {
    return !this.resetPasswordForm.valid || (this.isByPhone && !this.code.isComplete);
  }

  protected resendOtpCode(): void {
    if (!this.code.canRequest) return;
    this.code.request().subscribe({ error: (error) => this.dialogService.showError(error) });
  }

  /** The reset follows once the captcha is passed. */
  protected submit(): void {
    if (!this.cantSubmit) this.captcha?.triggerReCaptcha();
  }

  private resetPasswordClicked(): void {
    if (this.cantSubmit) return;
    if (this.isByPhone) this.loginNReset();
    else this.resetPasswordByEmail();
  }

  /** The code opens the account, and then makes way for the new password. */
  private loginNReset(): void {
    const original = this.code.control.value ?? '';
    const { password } = this.resetPasswordForm.getRawValue();
    if (original === this.openedWith) return this.changePassword(original, password);
    this.sending(this.code.check()).subscribe({
      next: (member) => {
        if (!this.outcome.accept(member)) return;
        this.openedWith = original;
        this.changePassword(original, password);
      },
      error: (error) => this.dialogService.showError(this.aboutTheCode(error), false),
    });
  }

  private changePassword(original: string, password: string): void {
    this.sending(this.passwords.change(original, password)).subscribe({
      next: () => {
        showResetSuccess(this);
        timer(DELAYS.signInAfterReset)
          .pipe(takeUntilDestroyed(this.destroyRef))
          .subscribe(() => this.goLogin());
      },
      error: (error) => this.dialogService.showError(error),
    });
  }

  private resetPasswordByEmail(): void {
    const { password } = this.resetPasswordForm.getRawValue();
    this.sending(this.passwords.resetByLink(this.token ?? '', password)).subscribe({
      next: () => {
        if (this.destroyRef.destroyed) showResetSuccess(this);
        this.changePasswordSuccess = true;
      },
      error: (error) => {
        this.resetPasswordForm.reset();
        this.dialogService.showError(error);
      },
    });
  }

  /** The form rests while its request runs. Whoever leaves it meanwhile is told of a new password, too. */
  private sending<T>(request: Observable<T>): Observable<T> {
    this.resetPasswordForm.disable();
    const enable = () => this.resetPasswordForm.enable();
    return request.pipe(underOverlay(this.dialogService), tap({ next: enable, error: enable }));
  }

  private signIn(code: string): Observable<MemberRecord> {
    const { brand, courtId, group } = this.context;
    return this.dataService.postWithParams('/api/v1/crm/login.json', {
      username: this.phone,
      password: code,
      countryCode: this.countryCode,
      type: 'crm',
      brandId: brand?.id,
      courtId,
      groupId: group?.id,
    });
  }

  private aboutTheCode(error: unknown): unknown {
    const { status, text } = readFailure(error);
    if (!WRONG_PASSWORD.includes(text)) return error;
    return { status, error: this.t.instant('crm.login.reset-page.diy-login-tips') };
  }

  private async refuseLink(): Promise<void> {
    // The link may have chosen a language whose texts are still on their way.
    await this.t.getAsync('crm.login.reset-page.token-invalid').catch(() => null);
    this.dialogService.showAlert(
      this.t.instant('crm.login.reset-page.token-invalid'),
      this.t.instant('crm.login.reset-page.token-invalid-msg'),
    );
    this.goLogin();
  }

  /** Leads home when the code has signed the member in. */
  private goLogin(): void {
    this.routingService.goLogin({}, WITHOUT_ACCOUNT);
  }
}
