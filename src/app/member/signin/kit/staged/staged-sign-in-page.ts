import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { FormControl, type FormGroup, Validators } from '@angular/forms';
import type { Params } from '@angular/router';
import { firstValueFrom, type Observable } from 'rxjs';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { BasePage } from '../../../../core/ui/base-page';
import { Crm } from '../../../../engine/models/store/crm';
import type {
  AccountCheck,
  ContactType,
  Identity,
} from '../../../../shared/member/login/login-records';
import { LoginService } from '../../../../shared/member/login/login.service';
import { makeContactForms } from '../fields/contact-forms';
import { SignInOutcome } from '../outcome/sign-in-outcome';
import { underOverlay } from '../under-overlay';
import { type ContactRequests, requestsFor } from './contact-requests';
import type { SignInSetup, SignInStage, VerifiedContact } from './sign-in-setup';
import { hasChannel, signInOrigin, signInParams, stepAfterCheck, stepsOf } from './sign-in-rules';

/** Signs in by stages. A flow says where the way leads to a new password. */
@Directive()
export abstract class StagedSignInPage extends BasePage implements OnInit {
  protected readonly loginService = inject(LoginService);
  protected readonly outcome = inject(SignInOutcome);
  protected readonly destroyRef = inject(DestroyRef);

  /** A flow's own, so it is read only once the page has been made. */
  protected abstract readonly setup: SignInSetup;

  protected readonly crm = this.context.crm;
  protected readonly usesCode = hasChannel(this.crm, 'otp');
  protected readonly usesPassword = hasChannel(this.crm, 'tessaly') && !this.usesCode;
  protected readonly usesOAuth = hasChannel(this.crm, 'oauth');
  protected readonly takesReferral = Crm.hasFeature(this.crm, 'referral');

  stage: SignInStage = 1;
  loginType: ContactType = 'phone';
  protected tabs: readonly ContactType[] = [];
  protected options = { hideLoginTabbar: false, autoFillGender: false };
  /** The account exists, but is no member of this programme: signing in also joins it. */
  isNewMembership = false;
  /** Consent to news and offers, sent when joining. */
  protected readonly recieveBrandInfo = new FormControl(false);
  protected readonly referralCode = new FormControl('');

  // Shown from the first stage on. Locked once the account has been checked.
  protected readonly contacts = makeContactForms(this.context.form);
  protected readonly password = new FormControl('', Validators.required);
  protected readonly verificationCode = new FormControl('', Validators.required);

  /** What the back end asks of the account. The member context forgets it when it saves a guest. */
  private steps: string[] = [];
  /** Set when the sign-in has been accepted, and only joining is left to do. */
  private hasSignedIn = false;

  /** The form of the kind of contact that is chosen. */
  protected get contactForm(): FormGroup {
    return this.contacts[this.loginType];
  }

  protected get contact(): Identity {
    return this.contactForm.getRawValue();
  }

  protected get requests(): ContactRequests {
    return requestsFor(this.loginType, this.contact, this.loginService);
  }

  /** Whether the account is typed at the stage that signs in. */
  protected get isDirect(): boolean {
    return this.setup.directTypes.includes(this.crm?.type ?? '');
  }

  protected get origin(): string {
    const from = this.navParams.get<string>('from');
    return from || signInOrigin(this.routingService.getCurrentRoute());
  }

  /** What the page asks for at its stage. */
  protected get asks(): 'account' | 'everything' | 'password' | 'code' {
    if (this.stage === 1) return 'account';
    if (this.isDirect) return 'everything';
    return this.stage === 2 && this.usesPassword ? 'password' : 'code';
  }

  /** What the button of the second and the third stage does. */
  protected get action(): 'verify' | 'join' | 'login' {
    if (this.stage === 3) return 'verify';
    return this.isNewMembership ? 'join' : 'login';
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const { tabs } = this.setup;
    const settings = {
      hideLoginTabbar: this.getSetting('crm.hideLoginTabbar', false),
      initLoginType: this.getSetting<ContactType>('crm.initLoginType', tabs[0]),
      ...this.route.snapshot.data['options'],
    };
    this.options = { ...this.options, ...settings };
    this.tabs = this.openTabs();
    const { initLoginType } = settings;
    this.loginType = this.tabs.includes(initLoginType) ? initLoginType : this.tabs[0];
    if (this.isDirect) this.stage = 2;
    const returnUrl = this.navParams.get<string>('returnUrl');
    if (returnUrl) this.outcome.returnAddress.keep(returnUrl);
  }

  protected choose(tab: ContactType): void {
    this.loginType = tab;
  }

  /** Asks which account this is, and goes on from there. A code is sent where one is needed. */
  protected async checkMembership(): Promise<void> {
    if (!this.hasContact()) return;
    const check = await this.ask(this.requests.check(), (error) =>
      this.dialogService.showError(error),
    );
    if (check) this.follow(check.answer);
  }

  /** The button of the second and the third stage. */
  protected async submit(): Promise<void> {
    if (!this.hasContact() || !this.hasProof()) return;
    this.outcome.returnAddress.remember();
    if (this.stage === 3) await this.verifyCode();
    else if (this.hasSignedIn || (await this.signIn())) await this.complete();
  }

  /** After every sign-in, also one with an account of elsewhere. */
  protected async processAfterLogin(): Promise<void> {
    this.outcome.registerPushToken();
    this.analyticsService.trackLogin(this.loginType, this.origin);
    if (!(await this.outcome.offerProfile())) this.outcome.leave();
  }

  /** Opens registration with what is known of the account. */
  protected goRegister(verified?: VerifiedContact, query: Params = {}): void {
    const { email, countryCode, phone } = this.contact;
    const noSocialIds = [null, null, null] as const;
    this.loginService.goRegister(
      email,
      countryCode,
      phone,
      false,
      ...noSocialIds,
      this.options.autoFillGender,
      verified,
      { from: this.origin, ...query },
    );
  }

  /** What the sign-in sends. */
  protected signInRecord(): object {
    const { brand, group, courtId } = this.context;
    const typed = this.usesCode
      ? { code: this.verificationCode.value }
      : { password: this.password.value };
    const place = { brandId: brand?.id, groupId: group?.id, courtId };
    return signInParams(this.loginType, this.contact, typed, place);
  }

  protected signInRefused(error: unknown): void {
    this.dialogService.showError(error, false);
  }

  protected show(stage: SignInStage): void {
    this.stage = stage;
    this.hasSignedIn = false;
    this.password.reset('');
    this.verificationCode.reset('');
    for (const form of Object.values(this.contacts)) {
      if (stage === 1 || this.isDirect) form.enable();
      else form.disable();
    }
  }

  private openTabs(): readonly ContactType[] {
    const isHidden: Record<ContactType, boolean> = {
      phone: this.getSetting('hideLoginPagePhoneInput', false),
      email: this.getSetting('hideLoginPageEmailInput', false),
    };
    const open = this.setup.tabs.filter((tab) => !isHidden[tab]);
    return open.length ? open : ['email'];
  }

  private follow(check: AccountCheck): void {
    this.memberContext.loginFlow = this.steps = stepsOf(check);
    this.isNewMembership = check.exist?.membership === false;
    const step = stepAfterCheck(check, this.loginType, this.memberContext.canRegister());
    if (step === 'closed') {
      this.dialogService.showAlert('', this.t.instant('crm.login.login-page.register-closed'));
    } else if (step === 'register') {
      this.goRegister();
    } else {
      // Another code can be asked for at any time, so a failure need not be told.
      const needsCode = step === 'verify' || this.usesCode;
      if (needsCode) this.requests.sendCode().subscribe({ error: () => undefined });
      this.show(step === 'verify' ? 3 : 2);
    }
  }

  private async signIn(): Promise<boolean> {
    const signedIn = await this.ask(
      this.dataService.postWithParams<MemberRecord>(this.setup.loginAddress, this.signInRecord()),
      (error) => this.signInRefused(error),
    );
    return !!signedIn && this.outcome.accept(signedIn.answer, this.steps);
  }

  /** When joining fails the member stays signed in, and the next try only joins. */
  private async complete(): Promise<void> {
    this.hasSignedIn = true;
    const { brand, group } = this.context;
    const joining = {
      ownerId: brand?.id ?? group?.id,
      marketing: !!this.recieveBrandInfo.value,
      referral: this.takesReferral ? this.referralCode.value : null,
    };
    if (this.isNewMembership && !(await this.ask(this.outcome.join(joining)))) return;
    await this.processAfterLogin();
  }

  private async verifyCode(): Promise<void> {
    const code = this.verificationCode.value ?? '';
    const tell = () =>
      this.dialogService.showAlert(
        this.t.instant('crm.login.login-page.verify-failed'),
        this.t.instant('crm.login.login-page.verify-failed-msg'),
      );
    const verified = await this.ask(this.requests.verify(code), tell);
    const details = { verificationCode: code, otpType: this.loginType };
    if (verified) this.goRegister({ ...verified.answer, ...details });
  }

  protected hasContact(): boolean {
    this.contactForm.markAllAsTouched();
    return !this.contactForm.invalid;
  }

  private hasProof(): boolean {
    const isCode = this.stage === 3 || this.usesCode;
    const proof = isCode ? this.verificationCode : this.password;
    proof.markAsTouched();
    return proof.valid || !(isCode || this.usesPassword);
  }

  /** Covers the page meanwhile. Null when the call has failed, which the user has then been told. */
  protected async ask<T>(
    request: Observable<T>,
    tell: (error: unknown) => void = (error) => this.dialogService.showError(error, false),
  ): Promise<{ answer: T } | null> {
    try {
      const answer = await firstValueFrom(request.pipe(underOverlay(this.dialogService)));
      return this.destroyRef.destroyed ? null : { answer };
    } catch (error) {
      tell(error);
      return null;
    }
  }
}
