import { FormControl, type FormGroup, Validators } from '@angular/forms';
import type { ContextData } from '../../../../core/context/init/init-document';
import type { ContactType, Identity } from '../../../../engine/login/login-records';
import { Crm } from '../../../../model/store/crm';
import { makeContactForms } from '../fields/contact-forms';
import { type Credentials, hasChannel } from './sign-in-rules';

/** 1: which account. 2: its password or code. 3: a code that leads to registration. */
export type SignInStage = 1 | 2 | 3;

/** What a sign-in page asks for, stage by stage. */
export class SignInForms {
  private readonly crm = this.context.crm;
  private readonly usesCode = hasChannel(this.crm, 'otp');
  private readonly usesPassword = hasChannel(this.crm, 'tessaly') && !this.usesCode;

  // Shown from the first stage on. Locked once the account has been checked.
  readonly contacts = makeContactForms(this.context.form);
  readonly password = new FormControl('', Validators.required);
  readonly verificationCode = new FormControl('', Validators.required);
  /** Consent to news and offers, sent when joining. */
  readonly recieveBrandInfo = new FormControl(false);
  /** Null where the programme takes none. */
  readonly referralCode = Crm.hasFeature(this.crm, 'referral') ? new FormControl('') : null;

  stage: SignInStage = 1;
  /** What the account is named by. */
  type: ContactType = 'phone';
  /** What it may be named by. */
  tabs: readonly ContactType[] = [];
  /** The account is typed at the stage that signs in. */
  isDirect = false;
  /** The account exists, but is no member of this programme: signing in also joins it. */
  isNewMembership = false;
  /** The code that is asked for could not be sent. */
  lacksCode = false;

  constructor(private readonly context: Pick<ContextData, 'crm' | 'form'>) {}

  get contactForm(): FormGroup {
    return this.contacts[this.type];
  }

  get contact(): Identity {
    return this.contactForm.getRawValue();
  }

  get asksPassword(): boolean {
    return this.stage === 2 && this.usesPassword;
  }

  get asksCode(): boolean {
    return this.stage === 3 || (this.stage === 2 && this.usesCode);
  }

  /** What the page asks for at its stage. */
  get asks(): 'account' | 'everything' | 'password' | 'code' | 'newCode' {
    if (this.stage === 1) return 'account';
    if (this.isDirect) return 'everything';
    if (this.asksPassword) return 'password';
    return this.lacksCode ? 'newCode' : 'code';
  }

  /** What the button of the second and the third stage does. */
  get action(): 'verify' | 'join' | 'login' {
    if (this.stage === 3) return 'verify';
    return this.isNewMembership ? 'join' : 'login';
  }

  get credentials(): Credentials {
    return this.usesCode
      ? { code: this.verificationCode.value }
      : { password: this.password.value };
  }

  show(stage: SignInStage): void {
    this.stage = stage;
    this.password.reset('');
    this.verificationCode.reset('');
    for (const form of Object.values(this.contacts)) {
      if (stage === 1 || this.isDirect) form.enable();
      else form.disable();
    }
  }

  /** Says what is wrong with the account as typed. */
  hasContact(): boolean {
    this.contactForm.markAllAsTouched();
    return !this.contactForm.invalid;
  }

  /** Whether an account is named at all. The back end may know one that today's rules refuse. */
  namesAccount(): boolean {
    this.contactForm.markAllAsTouched();
    return Object.values(this.contactForm.controls).every((part) => !part.hasError('required'));
  }

  /** Says what is wrong with the password or the code. Whoever signs in elsewhere needs neither. */
  hasProof(): boolean {
    const proof = this.asksCode ? this.verificationCode : this.password;
    proof.markAsTouched();
    return proof.valid || !(this.asksCode || this.asksPassword);
  }
}
