import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { SignInFrameComponent } from '../kit/frame/sign-in-frame.component';
import { CodeResetPage } from '../kit/reset/code-reset-page';
import { LoginResetRequests } from '../kit/reset/login-reset-requests';
import { newPasswordForm } from '../kit/reset/new-password-form';
import { showResetSuccess } from '../kit/reset/reset-alerts';
import { ResetAccountComponent } from '../kit/reset/reset-account.component';
import { ResetCodeComponent } from '../kit/reset/reset-code.component';
import { ResetPasswordComponent } from '../kit/reset/reset-password.component';
import { WITHOUT_ACCOUNT } from '../kit/reset/without-account';

/** Sets a forgotten password: the account, the code that went there, the new password. */
@Component({
  selector: 'app-reset-page',
  imports: [
    ResetAccountComponent,
    ResetCodeComponent,
    ResetPasswordComponent,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './login-reset-page.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginResetPageComponent extends CodeResetPage {
  protected readonly requests = inject(LoginResetRequests);
  readonly passwordForm = newPasswordForm();

  protected override passwordChanged(): void {
    showResetSuccess(this);
    this.routingService.goLogin({}, WITHOUT_ACCOUNT);
  }
}
