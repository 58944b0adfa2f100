/*
 * Fills the shared reset page with the requests of this programme: one to ask for a code, one to
 * check it and one to set the password with the resulting token. The template and the steps come
 * from the shared kit, and this class supplies only what differs.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { Observable } from 'rxjs';
import { CodeResetPage, type ResetRequests } from '../../../signin/kit/reset/code-reset-page';
import { newPasswordForm } from '../../../signin/kit/reset/new-password-form';
import { RESET_PARTS } from '../../../signin/kit/reset/reset-parts';
import { WITHOUT_ACCOUNT } from '../../../signin/kit/reset/without-account';
import { QuadrellBasePage } from '../quadrell-base-page';

/** Sets a forgotten password. The programme takes any, so only the repetition is checked here. */
@Component({
  selector: 'app-quadrell-reset-page',
  imports: RESET_PARTS,
  templateUrl: '../../../signin/kit/reset/code-reset-page.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuadrellResetPageComponent extends QuadrellBasePage(CodeResetPage) {
  readonly passwordForm = newPasswordForm([]);

  /**
   * These are arrow functions, so the login service is looked up when a request is made and not
   * when the page is built.
   */
  protected readonly requests: ResetRequests = {
    requestCode: ({ countryCode, phone, email }, type) =>
      type === 'email'
        ? this.dantoroLoginService.requestEmailOtp(email ?? '')
        : this.dantoroLoginService.requestPhoneOtp(countryCode ?? '', phone ?? ''),
    checkCode: (account, type, code) => this.dantoroLoginService.verifyByOtp(account, type, code),
    setPassword: (token, password, confirm) => this.setPassword(token, password, confirm),
  };

  protected override keepsRefused(): boolean {
    return true;
  }

  protected override leadOn(): void {
    this.dantoroRoutingService.goLogin(false, WITHOUT_ACCOUNT);
  }

  /**
   * The token is not sent alone: the phone number and the code are read from the page at this
   * moment, so both must still hold their values when the new password is submitted.
   */
  private setPassword(token: string, password: string, confirm: string): Observable<unknown> {
    const { phone } = this.account;
    const code = this.code.control.value;
    return this.dantoroLoginService.resetByOtp(token, password, confirm, phone, code);
  }
}
