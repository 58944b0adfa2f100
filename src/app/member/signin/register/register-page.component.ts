/*
 * Takes a visitor through registration in three stages: the contact, the one-time code, and the
 * password with the consent. The page may be opened with a contact that is verified already, and
 * then the token that came along stands in for the answer of the code step. A code is requested
 * from the callback of the captcha, which stores its token first. The record sent at the end joins
 * the opening, the contact form, the code and the password, and a success hands the new member to
 * the end step.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { MemberContext } from '../../../core/context/member/member-context';
import type { AccountCheck, Identity } from '../../../engine/login/login-records';
import { LoginService } from '../../../engine/login/login.service';
import { Crm } from '../../../model/store/crm';
import { CustomRouteReuseStrategy } from '../../../platform/navigation/pages/custom-route-reuse-strategy';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { BasePage } from '../../../ui/base-page';
import { CaptchaService, type CaptchaWidget } from '../captcha/captcha.service';
import { CodeStep } from '../kit/code-step';
import { Consent } from '../kit/consent/consent';
import { ConsentComponent } from '../kit/consent/consent.component';
import { CodeEntryComponent } from '../kit/fields/code-entry.component';
import { ContactFieldsComponent } from '../kit/fields/contact-fields.component';
import { makeContactForms } from '../kit/fields/contact-forms';
import { contactText } from '../kit/fields/contact-text';
import { FocusesFirstField } from '../kit/fields/focuses-first-field.directive';
import { NewPasswordComponent } from '../kit/fields/new-password.component';
import { SignInFrameComponent } from '../kit/frame/sign-in-frame.component';
import { readOpening, type RegisterInput } from '../kit/registration/opening';
import { RegistrationEnd } from '../kit/registration/registration-end';
import { registrationRecord } from '../kit/registration/registration-record';
import { newPasswordForm } from '../kit/reset/new-password-form';
import { requestsFor } from '../kit/staged/contact-requests';
import { codeLength, stepsOf, usesCodesAlone } from '../kit/staged/sign-in-rules';
import { underOverlay } from '../kit/under-overlay';

const RESEND_SECONDS = 30;

/**
 * Makes a visitor a member: confirms the phone number, or the address, by a one-time code, then takes
 * a password. Whatever else the brand asks for comes afterwards, with the profile.
 */
@Component({
  selector: 'app-register-page',
  imports: [
    CodeEntryComponent,
    ConsentComponent,
    ContactFieldsComponent,
    FocusesFirstField,
    NewPasswordComponent,
    ReactiveFormsModule,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './register-page.component.html',
  styleUrl: './register-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RegisterPageComponent extends BasePage implements OnInit, AfterViewInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly reuseStrategy = inject(CustomRouteReuseStrategy);
  private readonly loginService = inject(LoginService);
  private readonly captchaService = inject(CaptchaService);
  private readonly end = inject(RegistrationEnd);

  private readonly crm = this.context.crm;
  /**
   * The browser's state is null for an entry made without one. `Object(null)` gives an empty
   * object, so there is an object to read in either case.
   */
  private readonly opening = readOpening(
    Object(history.state),
    this.navParams.input as RegisterInput,
    this.context.form,
    this.crm?.verificationType,
  );
  protected readonly type = this.opening.type;
  /** How the contact is verified, as the analytics know it. */
  private readonly otpType = this.opening.verified ? 'hide' : this.type;

  stage = this.opening.stage;
  /**
   * Must be built before `isConfirmed`, which takes its first value from the validity of this
   * form: a page opened with a valid contact counts as confirmed at once.
   */
  protected readonly contactForm = makeContactForms(this.context.form, this.opening.values)[
    this.type
  ];
  /** The contact has no account yet, and may get its code. */
  isConfirmed = this.contactForm.valid;
  protected readonly passwords = newPasswordForm();
  /** Members sign in by one-time code alone. */
  protected readonly hidePasswordField = usesCodesAlone(this.crm);
  protected readonly consent = new Consent('register');

  @ViewChild(CodeEntryComponent) private codeEntry?: CodeEntryComponent;
  private captcha?: CaptchaWidget;
  /**
   * Empty until the challenge has been answered. The request below reads it at the moment of the
   * call, not when the code step is made.
   */
  private captchaToken = '';
  /**
   * Both functions go through the `requests` getter, so they work with the contact as it stands
   * when they are called.
   */
  protected readonly code = new CodeStep(
    {
      length: codeLength(this.crm),
      seconds: RESEND_SECONDS,
      countFrom: 'request',
      request: () => this.requests.sendFirstCode({ captcha: this.captchaToken }),
      check: (code) => this.requests.verify(code),
    },
    this.destroyRef,
  );

  /**
   * On the desktop the title is empty at stages 0 and 1 and appears at stage 2. On other platforms
   * it shows at each stage.
   */
  protected get title(): string {
    const isShown = this.stage === 2 || !this.platformService.isDesktop();
    return isShown ? this.t.instant('crm.login.register-page.register') : '';
  }

  protected get contact(): Identity {
    // The raw value also holds controls that are disabled, which `value` would leave out.
    return this.contactForm.getRawValue();
  }

  protected get contactText(): string {
    return contactText(this.contact);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // A phone number that came with the opening goes before the one remembered for a guest.
    if (this.navParams.querys['quickRegBanner'] && !this.contact.phone) this.takeGuestPhone();
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    // The token arrives here once the challenge is answered, and only then is a code requested.
    const callback = (token: string) => this.getOtp(token);
    const challenge = { container: 'get-otp-button', action: 'signup', callback } as const;
    // Waits for the view, because the challenge is given a container of the page by name.
    this.captcha = this.captchaService.init(challenge, this.destroyRef);
  }

  /** Stage 0: asks whether the contact has an account. */
  protected checkContact(): void {
    this.contactForm.markAllAsTouched();
    if (this.contactForm.invalid) return;
    this.requests
      .check()
      .pipe(underOverlay(this.dialogService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (check) => this.follow(check),
        error: (error) => this.dialogService.showError(error),
      });
  }

  /** Has the challenge run, which then sends the code. */
  protected resetOnClick(): void {
    // Does nothing while the code step refuses another request, or before the captcha has been set
    // up.
    if (this.code.canRequest) this.captcha?.triggerReCaptcha();
  }

  /** Stage 1: the code. It counts once, so a second tap would spend it for nothing. */
  protected otpSubmit(): void {
    if (!this.code.isComplete) return;
    // Counted before the answer is known, so the analytics include failed attempts.
    this.analyticsService.trackVerifyOtp(this.otpType, 'register');
    // A failed check leaves the stage at 1 and returns the focus to the code entry. The answer of
    // a good one stays in the code step, where `token` finds it.
    this.code
      .check()
      .pipe(underOverlay(this.dialogService))
      .subscribe({ next: () => (this.stage = 2), error: () => this.codeEntry?.focus() });
  }

  /** Stage 2: the password, and what the new member agrees to. */
  protected register(): void {
    // Without a token the message is "missing-verification", whatever the passwords are. With a
    // token but invalid passwords it is "incomplete-profile". Both cases empty the password form.
    // Where members use codes alone, the passwords are not looked at.
    if (!this.token || (!this.hidePasswordField && this.passwords.invalid)) {
      this.passwords.reset();
      return this.tell(this.token ? 'incomplete-profile' : 'missing-verification');
    }
    if (!this.consent.isTicked) return this.tell('require-agreement-alert');
    // The tick alone sends nothing: the data goes out when `ask` emits.
    this.consent.ask().subscribe(() => this.sendRegisterData());
  }

  protected backClicked(): void {
    // The handler is set on the class and not on this page, so it would outlive the page if it
    // were not cleared here.
    MemberContext.setLoginHandler(null);
    this.routingService.navigateCloseModal();
  }

  private get token(): string | undefined {
    // The answer of the code step goes before the token of the opening. Undefined until one of
    // them exists, and until then `register` refuses to send.
    return this.code.answer?.token ?? this.opening.verified?.token;
  }

  private get requests() {
    // Made anew at each read, so a contact edited since the last call is the one that gets checked
    // or receives the code.
    return requestsFor(this.type, this.contact, this.loginService);
  }

  private follow(check: AccountCheck): void {
    // The profile page looks for "verify" in these steps to decide whether the contact must still
    // be proven.
    this.memberContext.loginFlow = stepsOf(check);
    const { exist } = check;
    // Compares with false itself: if `exist` is missing or its membership is undefined,
    // `isConfirmed` stays as it was.
    if (exist?.membership === false) {
      if (!this.memberContext.canRegister()) {
        this.dialogService.showAlert('', this.t.instant('crm.login.login-page.register-closed'));
        return;
      }
      this.isConfirmed = true;
    }
    // Not an alternative to the branch above. With type "phone", `{ membership: false, phone: true
    // }` confirms the contact and also offers the sign-in.
    if (exist?.[this.type]) this.offerSignIn();
  }

  private offerSignIn(): void {
    // Any answer other than "confirm" leaves the visitor on this page.
    this.dialogService
      .showConfirm(
        this.t.instant('crm.login.login-page.phone-number-used'),
        this.t.instant('crm.login.login-page.login-with-existing-account'),
      )
      .pipe(filter((answer) => answer === 'confirm'))
      .subscribe(() => this.routingService.goLogin());
  }

  private getOtp(token: string): void {
    // Stored before the request, which reads the token from this field.
    this.captchaToken = token;
    this.analyticsService.trackRequestOtp(this.otpType, 'register');
    // The stage moves on only when the request succeeds. A resend at stage 1 sets the same stage
    // again.
    this.code.request().subscribe({
      next: () => (this.stage = 1),
      error: (error) => this.dialogService.showError(error),
    });
  }

  private sendRegisterData(): void {
    const { opening, loginService, context } = this;
    // The contact form is spread last, so what was typed replaces the values of the opening. The
    // passwords are undefined where codes are used alone, and the referral is null unless the
    // programme has that feature.
    const record = registrationRecord(context.form?.regFields ?? [], {
      type: this.type,
      values: { ...opening.values, ...this.contact },
      code: opening.verified?.verificationCode ?? this.code.control.value,
      passwords: this.hidePasswordField ? undefined : this.passwords.getRawValue(),
      optIns: { marketing: this.settingManager.get('marketingDefault', true) },
      referralCode: Crm.hasFeature(this.crm, 'referral') ? this.navParams.get('referral') : null,
      joinChannel: this.platformService.getChannel(),
      socialIds: opening.socialIds,
    });
    loginService
      .register(record, this.token)
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        next: (member) => {
          this.reuseStrategy.release(this.route.snapshot);
          this.end.take(member, this.otpType, this.navParams.get<string>('from') ?? null);
        },
        error: (error) => this.dialogService.showError(error),
      });
  }

  private takeGuestPhone(): void {
    // Reads "tessaly-guest-countryCode" and "tessaly-guest-phone". A value that is not stored
    // leaves its control alone, and a form without such a control is passed over.
    for (const name of ['countryCode', 'phone']) {
      const known = this.configService.getLocal<string>(`tessaly-guest-${name}`);
      if (known) this.contactForm.get(name)?.setValue(known);
    }
    // The first value was taken before these entries were filled in, so the validity has to be
    // read again.
    this.isConfirmed = this.contactForm.valid;
  }

  private tell(message: string): void {
    this.dialogService.showAlert('', this.t.instant(`crm.login.register-page.msg.${message}`));
  }
}
