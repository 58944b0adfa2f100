/*
 * Adds password reset, guest entry and prefilled contacts to the staged sign-in page. For a reset,
 * a click runs the captcha, whose token starts the request for a code or a mail, and the answer
 * opens the next page or an alert. A guest leaves either through GuestChoice, which may ask first,
 * or straight through the return address.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  type OnInit,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { brandOrGroup } from '../../../platform/navigation/targets/home';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { CaptchaService, type CaptchaWidget } from '../captcha/captcha.service';
import { SignInFrameComponent } from '../kit/frame/sign-in-frame.component';
import { showCodeFailure } from '../kit/reset/reset-alerts';
import { SignInFormsComponent } from '../kit/staged/sign-in-forms.component';
import { SignInIntroComponent } from '../kit/staged/sign-in-intro.component';
import type { SignInSetup, VerifiedContact } from '../kit/staged/sign-in-setup';
import { StagedSignInPage } from '../kit/staged/staged-sign-in-page';
import { waysOut } from '../kit/staged/ways-out';
import { OutsideSignInsComponent } from '../social/outside-sign-ins.component';
import { GuestChoice } from './guest-choice';

/** What a banner of the order page, or another opener, hands to the dialog. */
interface SignInInput {
  /**
   * Switches the prefill on and is handed on to registration. Without it the three contact values
   * below are not read.
   */
  quickRegBanner?: boolean;
  countryCode?: string;
  phone?: string;
  email?: string;
}

/** Sign-in with the system's own loyalty back end. */
@Component({
  selector: 'app-login-page',
  imports: [
    OutsideSignInsComponent,
    SignInFormsComponent,
    SignInFrameComponent,
    SignInIntroComponent,
    SubBarComponent,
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
  protected readonly waysOut = waysOut(this.navParams, this.settingManager);

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.input.quickRegBanner) this.prefill();
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    // Until this has run there is no widget, which is why forgotPassword calls it with a question
    // mark.
    this.captcha = this.captchaService.init(
      {
        container: 'forget-password',
        action: 'password_reset',
        callback: (token) => void this.resetPassword(token),
      },
      this.destroyRef,
    );
  }

  /** Also where sign-in cannot be closed: the number may be mistyped. */
  protected get canCorrectAccount(): boolean {
    return this.forms.stage !== 1 && !this.forms.isDirect;
  }

  protected closeClicked(): void {
    MemberContext.shareLoginHandlerToSDK();
    this.routingService.navigateCloseModal();
  }

  protected forgotPassword(): void {
    // Without a contact no captcha runs. The contact itself is read only when the token arrives,
    // in resetPassword.
    if (this.forms.hasContact()) this.captcha?.triggerReCaptcha();
  }

  protected continueAsGuest(): void {
    this.guestChoice.continueAsGuest();
  }

  protected skip(): void {
    // Sets the same flag as GuestChoice, but without its question.
    this.memberContext.continueAsGuest = true;
    this.outcome.returnAddress.return();
  }

  /** The menu loads the member's prices at once, where it is open under the dialog. */
  protected override async processAfterLogin(): Promise<void> {
    // Goes out before the inherited steps are awaited, so listeners need not wait for them.
    this.context.next('loginSuccess', true);
    await super.processAfterLogin();
  }

  protected override goRegister(verified?: VerifiedContact): void {
    const { quickRegBanner } = this.input;
    super.goRegister(verified, quickRegBanner ? { quickRegBanner } : {});
  }

  /**
   * Fills the contact forms from the opener's input or, failing that, from local storage. An empty
   * string counts as missing: with phone '' the value under tessaly-guest-phone is used. Each
   * value goes to the phone form if that has a field of the name, otherwise to the e-mail form,
   * and an unknown value leaves its field alone.
   */
  private prefill(): void {
    const { phone, email } = this.forms.contacts;
    for (const name of ['countryCode', 'phone', 'email'] as const) {
      const known =
        this.input[name] || this.configService.getLocal<string>(`tessaly-guest-${name}`);
      if (known) (phone.get(name) ?? email.get(name))?.setValue(known);
    }
  }

  /** A phone gets a code, which the next page asks for. A mail holds a link. */
  private async resetPassword(token: string): Promise<void> {
    // Reached only through the captcha's callback, as both requests carry its token.
    const { countryCode, phone, email } = this.forms.contact;
    const isPhone = this.forms.type === 'phone';
    const sent = await this.ask(
      isPhone
        ? this.loginService.requestPhoneOtp(countryCode ?? '', phone ?? '', false, token)
        : this.loginService.requestEmailOtp(email ?? '', true, token),
      (error) => showCodeFailure(this, error),
    );
    // Without a positive answer nothing more happens here: no page opens and no mail is announced.
    if (!sent) return;
    if (isPhone) {
      const path = `auth/login/${brandOrGroup(this.context)}/forgetPassword`;
      // The next page takes these from its parameters. The resetType 'phone' makes it ask for the
      // code and start its resend countdown at once, because a code has just been sent.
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
