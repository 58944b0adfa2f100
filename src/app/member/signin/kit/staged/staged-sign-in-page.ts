import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import type { Params } from '@angular/router';
import { firstValueFrom, map, type Observable } from 'rxjs';
import { onlyWhile } from '../../../../core/answers';
import { isRefusal } from '../../../../core/backend/post-outcome';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import type { AccountCheck, ContactType } from '../../../../engine/login/login-records';
import { LoginService } from '../../../../engine/login/login.service';
import { BasePage } from '../../../../ui/base-page';
import { SignInOutcome } from '../outcome/sign-in-outcome';
import { showCodeFailure } from '../reset/reset-alerts';
import { underOverlay } from '../under-overlay';
import { type ContactRequests, requestsFor } from './contact-requests';
import { SignInForms, type SignInStage } from './sign-in-forms';
import { hasChannel, signInOrigin, signInParams, stepAfterCheck, stepsOf } from './sign-in-rules';
import type { SignInSetup, VerifiedContact } from './sign-in-setup';

/** Signs in by stages. A flow says where the way leads to a new password. */
@Directive()
export abstract class StagedSignInPage extends BasePage implements OnInit {
  protected readonly loginService = inject(LoginService);
  protected readonly outcome = inject(SignInOutcome);
  protected readonly destroyRef = inject(DestroyRef);

  /** A flow's own, so it is read only once the page has been made. */
  protected abstract readonly setup: SignInSetup;

  protected readonly crm = this.context.crm;
  protected readonly usesOAuth = hasChannel(this.crm, 'oauth');
  protected readonly forms = new SignInForms(this.context);
  protected options = { autoFillGender: false };

  /** What the back end asks of the account. The member context forgets it when it saves a guest. */
  private steps: string[] = [];
  /** Set when the sign-in has been accepted, and only joining is left to do. */
  private hasSignedIn = false;

  protected get requests(): ContactRequests {
    return requestsFor(this.forms.type, this.forms.contact, this.loginService);
  }

  protected get origin(): string {
    const from = this.navParams.get<string>('from');
    return from || signInOrigin(this.routingService.getCurrentRoute());
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const { tabs, directTypes } = this.setup;
    const settings = {
      hideLoginTabbar: this.settingManager.get('crm.hideLoginTabbar'),
      initLoginType: this.settingManager.get('crm.initLoginType', tabs[0]),
      ...this.route.snapshot.data['options'],
    };
    this.options = { ...this.options, ...settings };
    const open = this.openTabs();
    const { hideLoginTabbar, initLoginType } = settings;
    this.forms.tabs = hideLoginTabbar ? [] : open;
    this.forms.type = open.includes(initLoginType) ? initLoginType : open[0];
    this.forms.isDirect = directTypes.includes(this.crm?.type ?? '');
    if (this.forms.isDirect) this.forms.stage = 2;
    const returnUrl = this.navParams.get<string>('returnUrl');
    if (returnUrl) this.outcome.returnAddress.keep(returnUrl);
  }

  /** Asks which account this is, and goes on from there. A code is sent where one is needed. */
  protected async checkMembership(): Promise<void> {
    if (!this.forms.hasContact()) return;
    const check = await this.ask(this.requests.check(), (error) =>
      this.dialogService.showError(error),
    );
    if (check) await this.follow(check.answer);
  }

  /** The button of the second and the third stage. */
  protected async submit(): Promise<void> {
    if (!this.forms.namesAccount() || !this.forms.hasProof()) return;
    this.outcome.returnAddress.remember();
    if (this.forms.stage === 3) await this.verifyCode();
    else if (this.hasSignedIn || (await this.signIn())) await this.complete();
  }

  /** After every sign-in, also one with an account of elsewhere. */
  protected async processAfterLogin(): Promise<void> {
    this.outcome.registerPushToken();
    this.analyticsService.trackLogin(this.forms.type, this.origin);
    if (!(await this.outcome.offerProfile())) this.outcome.leave();
  }

  /** Opens registration with what is known of the account. */
  protected goRegister(verified?: VerifiedContact, query: Params = {}): void {
    const { email, countryCode, phone } = this.forms.contact;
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
    const { type, contact, credentials } = this.forms;
    const place = { brandId: brand?.id, groupId: group?.id, courtId };
    return signInParams(type, contact, credentials, place);
  }

  protected signInRefused(error: unknown): void {
    this.dialogService.showError(error, false);
  }

  protected show(stage: SignInStage): void {
    this.hasSignedIn = false;
    this.forms.show(stage);
  }

  private openTabs(): readonly ContactType[] {
    const isHidden: Record<ContactType, boolean> = {
      phone: this.settingManager.get('hideLoginPagePhoneInput'),
      email: this.settingManager.get('hideLoginPageEmailInput'),
    };
    const open = this.setup.tabs.filter((tab) => !isHidden[tab]);
    return open.length ? open : ['email'];
  }

  private async follow(check: AccountCheck): Promise<void> {
    this.memberContext.loginFlow = this.steps = stepsOf(check);
    this.forms.isNewMembership = check.exist?.membership === false;
    const step = stepAfterCheck(check, this.forms.type, this.memberContext.canRegister());
    if (step === 'closed') {
      this.dialogService.showAlert('', this.t.instant('crm.login.login-page.register-closed'));
    } else if (step === 'register') {
      this.goRegister();
    } else {
      const needsCode = step === 'verify' || hasChannel(this.crm, 'otp');
      const tell = (error: unknown) => showCodeFailure(this, error);
      const isReady = !needsCode || !!(await this.ask(this.requests.sendCode(), tell));
      // The field comes all the same: the back end may refuse because it has just sent a code.
      this.forms.lacksCode = !isReady;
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
    const { isNewMembership, recieveBrandInfo, referralCode } = this.forms;
    const joining = {
      ownerId: brand?.id ?? group?.id,
      marketing: !!recieveBrandInfo.value,
      referral: referralCode?.value,
    };
    if (isNewMembership && !(await this.ask(this.outcome.join(joining)))) {
      // The next try is for the account that is signed in, whatever is typed.
      this.forms.contactForm.disable();
      return;
    }
    await this.processAfterLogin();
  }

  private async verifyCode(): Promise<void> {
    const code = this.forms.verificationCode.value ?? '';
    const tell = (error: unknown) => {
      if (!isRefusal(error)) return this.dialogService.showError(error, false);
      this.dialogService.showAlert(
        this.t.instant('crm.login.login-page.verify-failed'),
        this.t.instant('crm.login.login-page.verify-failed-msg'),
      );
    };
    const verified = await this.ask(this.requests.verify(code), tell);
    const details = { verificationCode: code, otpType: this.forms.type };
    if (verified) this.goRegister({ ...verified.answer, ...details });
  }

  /**
   * Covers the page meanwhile. Null when the call has failed, which the user has then been told, and
   * when the page has been left.
   */
  protected async ask<T>(
    request: Observable<T>,
    tell: (error: unknown) => void = (error) => this.dialogService.showError(error, false),
  ): Promise<{ answer: T } | null> {
    const answers = request.pipe(
      underOverlay(this.dialogService),
      onlyWhile(() => !this.destroyRef.destroyed),
      map((answer) => ({ answer })),
    );
    try {
      return await firstValueFrom(answers, { defaultValue: null });
    } catch (error) {
      tell(error);
      return null;
    }
  }
}
