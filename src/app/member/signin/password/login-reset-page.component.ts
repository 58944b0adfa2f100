import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { loginPasswordFormatValidator } from '../../../core/util/forms/login-validators';
import { LoginService } from '../../../shared/member/login/login.service';
import { CodeResetPage, type ResetRequests } from '../kit/reset/code-reset-page';

/** Sets a forgotten password: the account, the code that went there, the new password. */
@Component({
  selector: 'app-reset-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginResetPageComponent extends CodeResetPage {
  private readonly loginService = inject(LoginService);

  protected readonly passwordRules = [loginPasswordFormatValidator];
  protected readonly requests: ResetRequests = {
    requestCode: ({ countryCode, phone, email }, type) =>
      type === 'phone'
        ? this.loginService.requestPhoneOtp(countryCode ?? '', phone ?? '')
        : this.loginService.requestEmailOtp(email ?? ''),
    checkCode: (account, type, code) => this.loginService.verifyByOtp(account, type, code),
    setPassword: (token, password, confirm) =>
      this.loginService.resetByOtp(token, password, confirm),
  };
}
