import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  type OnInit,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { brandOrGroup } from '../../../platform/navigation/targets/home';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { CheckFieldComponent } from '../../../shared/forms/check-field.component';
import { TextFieldComponent } from '../../../shared/forms/text-field.component';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { CaptchaService, type CaptchaWidget } from '../captcha/captcha.service';
import { CodeFieldComponent } from '../kit/fields/code-field.component';
import { ContactFieldsComponent } from '../kit/fields/contact-fields.component';
import { errorTextOf } from '../kit/fields/field-errors';
import { PasswordFieldComponent } from '../kit/fields/password-field.component';
import { SignInFrameComponent } from '../kit/frame/sign-in-frame.component';
import { FocusesFirstField } from '../kit/reset/focuses-first-field.directive';
import { showCodeFailure } from '../kit/reset/reset-alerts';
import {
  type SignInSetup,
  StagedSignInPage,
  type VerifiedContact,
} from '../kit/staged/staged-sign-in-page';
import { HalcyraLoginButtonComponent } from '../oauth/halcyra-login-button.component';
import { SocialLoginButtonComponent } from '../social/social-login-button.component';
import { GuestChoice } from './guest-choice';

/** What a banner of the order page, or another opener, hands to the dialog. */
interface SignInInput {
  quickRegBanner?: boolean;
  phone?: string;
  email?: string;
}

/** Sign-in with the system's own loyalty back end. */
@Component({
  selector: 'app-login-page',
  imports: [
    ArrowKeysDirective,
    CheckFieldComponent,
    CodeFieldComponent,
    ContactFieldsComponent,
    FocusesFirstField,
    HalcyraLoginButtonComponent,
    PasswordFieldComponent,
    ReactiveFormsModule,
    SignInFrameComponent,
    SocialLoginButtonComponent,
    SubBarComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './login-page.component.html',
  styleUrl: './login-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginPageComponent extends StagedSignInPage implements OnInit, AfterViewInit {
  protected readonly setup: SignInSetup = {
    loginAddress: '/api/v1/crm/login.json',
    tabs: ['phone', 'email'],
    directTypes: ['tarnix300'],
  };

  private readonly guestChoice = inject(GuestChoice);
  private readonly captchaService = inject(CaptchaService);
  private captcha?: CaptchaWidget;

  private readonly input = this.navParams.input as SignInInput;
  protected readonly canClose = !this.navParams.get('mandatory');
  protected readonly guestBtn =
    !!this.navParams.get('guestLogin') &&
    this.getSetting('mandatoryLogin', false) === false &&
    this.getSetting('hideContinueAsGuest', false) === false;
  /** The opener lets a guest leave even half-way. */
  protected readonly allowSkip = !!Object(history.state).allowSkip;
  protected readonly displaySocialLoginBtn = this.loginService.getDisplaySocialLoginBtn();
  protected readonly errorTextOf = errorTextOf;

  /** Where a code goes. */
  protected get contactText(): string {
    const { email, countryCode, phone } = this.contact;
    return email ?? `${countryCode} ${phone}`;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.input.quickRegBanner) this.prefill();
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.captcha = this.captchaService.init(
      {
        container: 'forget-password',
        action: 'password_reset',
        callback: (token) => void this.resetPassword(token),
      },
      this.destroyRef,
    );
  }

  protected backClicked(): void {
    if (this.stage === 2 && !this.isDirect) this.show(1);
    else this.closeClicked();
  }

  protected closeClicked(): void {
    MemberContext.shareLoginHandlerToSDK();
    this.routingService.navigateCloseModal();
  }

  protected forgotPassword(): void {
    if (this.hasContact()) this.captcha?.triggerReCaptcha();
  }

  protected continueAsGuest(): void {
    this.guestChoice.continueAsGuest();
  }

  protected skip(): void {
    this.memberContext.continueAsGuest = true;
    this.outcome.returnAddress.return();
  }

  protected goRegister(verified?: VerifiedContact): void {
    const { email, countryCode, phone } = this.contact;
    const { autoFillGender } = this.options;
    const { quickRegBanner } = this.input;
    const query = { from: this.origin, ...(quickRegBanner && { quickRegBanner }) };
    const noSocialIds = [null, null, null] as const;
    this.loginService.goRegister(
      email,
      countryCode,
      phone,
      false,
      ...noSocialIds,
      autoFillGender,
      verified,
      query,
    );
  }

  private prefill(): void {
    const guest = (name: 'phone' | 'email') =>
      this.input[name] || this.configService.getLocal<string>(`tessaly-guest-${name}`);
    for (const name of ['phone', 'email'] as const) {
      const known = guest(name);
      if (known) this.contacts[name].get(name)?.setValue(known);
    }
  }

  /** A phone gets a code, which the next page asks for. A mail holds a link. */
  private async resetPassword(token: string): Promise<void> {
    const { countryCode, phone, email } = this.contact;
    const isPhone = this.loginType === 'phone';
    const sent = await this.ask(
      isPhone
        ? this.loginService.requestPhoneOtp(countryCode ?? '', phone ?? '', false, token)
        : this.loginService.requestEmailOtp(email ?? '', true, token),
      (error) => showCodeFailure(this, error),
    );
    if (!sent) return;
    if (isPhone) {
      const path = `auth/login/${brandOrGroup(this.context)}/forgetPassword`;
      this.routingService.navigateModal(path, { resetType: 'phone', countryCode, phone });
    } else {
      this.dialogService.showAlert(
        this.t.instant('crm.login.login-page.reset-password-title'),
        this.t.instant('crm.login.login-page.reset-password-message-email'),
        null,
        false,
        true,
      );
    }
  }
}
