/*
 * Fits the shared code-reset page to this address by giving it the requests, the password form,
 * the hint and the place to go afterwards. The steps themselves run in CodeResetPage and its
 * template.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CodeResetPage } from '../kit/reset/code-reset-page';
import { LoginResetRequests } from '../kit/reset/login-reset-requests';
import { newPasswordForm } from '../kit/reset/new-password-form';
import { RESET_PARTS } from '../kit/reset/reset-parts';
import { WITHOUT_ACCOUNT } from '../kit/reset/without-account';

/** Sets a forgotten password: the account, the code that went there, the new password. */
@Component({
  selector: 'app-reset-page',
  imports: RESET_PARTS,
  templateUrl: '../kit/reset/code-reset-page.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginResetPageComponent extends CodeResetPage {
  protected readonly requests = inject(LoginResetRequests);
  readonly passwordForm = newPasswordForm();
  /**
   * A translation key, not the text itself.
   */
  protected override readonly passwordHint = 'crm.login.register-page.password-hint';

  protected override leadOn(): void {
    // Passes the same option as the other reset page does on its way to sign-in.
    this.routingService.goLogin({}, WITHOUT_ACCOUNT);
  }
}
