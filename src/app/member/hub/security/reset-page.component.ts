import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { MembershipHubComponent } from '../../../shared/member/hub/membership-hub.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { errorTextOf } from '../../signin/kit/fields/field-errors';
import { NewPasswordComponent } from '../../signin/kit/fields/new-password.component';
import { PasswordFieldComponent } from '../../signin/kit/fields/password-field.component';
import { SignInFrameComponent } from '../../signin/kit/frame/sign-in-frame.component';
import { CodeResetPage, type ResetStage } from '../../signin/kit/reset/code-reset-page';
import { CrmPasswordService } from '../../signin/kit/reset/crm-password.service';
import { LoginResetRequests } from '../../signin/kit/reset/login-reset-requests';
import { newPasswordForm, STRONG_PASSWORD_ERRORS } from '../../signin/kit/reset/new-password-form';
import { showCodeFailure } from '../../signin/kit/reset/reset-alerts';
import { ResetStepsComponent } from '../../signin/kit/reset/reset-steps.component';
import { underOverlay } from '../../signin/kit/under-overlay';

/**
 * Changes the password of a signed-in member, who proves the right to it with the present one or,
 * when the page was opened without `defaultStage`, with a code.
 */
@Component({
  selector: 'app-reset-page',
  imports: [
    IconComponent,
    MembershipHubComponent,
    NavBarComponent,
    NewPasswordComponent,
    PasswordFieldComponent,
    ReactiveFormsModule,
    ResetStepsComponent,
    SignInFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './reset-page.component.html',
  styleUrl: './reset-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ResetPageComponent extends CodeResetPage {
  protected readonly requests = inject(LoginResetRequests);
  private readonly passwords = inject(CrmPasswordService);
  private readonly memberContextManager = inject(MemberContextManager);

  /** Somebody who cannot sign in comes here too, and has no dashboard. */
  protected readonly isMember = this.memberContext.isMember();
  override stage = stageOf(this.navParams.querys['defaultStage']);
  readonly passwordForm = newPasswordForm();
  /** Only has to be there: a code that stands in for it has a form of its own. */
  protected readonly currentPassword = new FormControl('', Validators.required);
  protected readonly errors = STRONG_PASSWORD_ERRORS;
  protected readonly errorTextOf = errorTextOf;

  protected get asksCurrentPassword(): boolean {
    return !this.code.answer;
  }

  protected get cantSubmit(): boolean {
    return this.passwordForm.invalid || (this.asksCurrentPassword && this.currentPassword.invalid);
  }

  protected changePasswordClicked(): void {
    if (!this.cantSubmit) this.resetPassword();
  }

  /** Has a code sent that can be typed as the present password. */
  protected forgetCurrentPassword(): void {
    const type = this.given.phone ? 'phone' : 'email';
    this.requests
      .requestCode(this.given, type)
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        next: () =>
          this.dialogService.showAlert(
            this.t.instant('crm.login.login-page.reset-password-title'),
            // By mail too: it holds a code here, and no link as that of the sign-in page.
            this.t.instant('crm.login.login-page.reset-password-message-phone'),
            null,
            false,
            true,
          ),
        error: (error) => showCodeFailure(this, error),
      });
  }

  protected override sendPassword(password: string, confirm: string): Observable<unknown> {
    return this.asksCurrentPassword
      ? this.passwords.change(this.currentPassword.value ?? '', password)
      : super.sendPassword(password, confirm);
  }

  /** The old password's session ends, wherever the member is by now. */
  protected override async passwordChanged(): Promise<void> {
    this.emptyFields();
    await this.memberContextManager.signOut();
    this.leadOn();
  }

  protected override passwordRefused(error: unknown): void {
    this.emptyFields();
    super.passwordRefused(error);
  }

  protected override leadOn(): void {
    const home = this.platformService.isApp()
      ? `app/home/brand/${this.context.brandId}`
      : this.routingService.getCrmHome();
    this.routingService.navigate(home, { queryParams: { back: null } });
  }

  private emptyFields(): void {
    this.currentPassword.reset();
    this.passwordForm.reset();
  }
}

function stageOf(text: string | undefined): ResetStage {
  const stage = Number(text);
  return stage === 1 || stage === 2 ? stage : 0;
}
