import { DestroyRef, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable } from 'rxjs';
import { MainContext } from '../../../../core/context/main-context';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import type { ContactType, Verification } from '../../../../engine/login/login-records';
import { Crm } from '../../../../model/store/crm';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import type { RegField } from '../../../../util/forms/form-definitions';
import { CodeStep } from '../../../signin/kit/code-step';
import { makeFieldForm } from '../../../signin/kit/configured/field-form';
import { Consent, type ConsentKind, type OptIn } from '../../../signin/kit/consent/consent';
import { readOpening } from '../../../signin/kit/registration/opening';
import { registrationRecord } from '../../../signin/kit/registration/registration-record';
import { newPasswordForm } from '../../../signin/kit/reset/new-password-form';
import {
  codeLength,
  usesCodesAlone,
  verifiedContact,
} from '../../../signin/kit/staged/sign-in-rules';
import { underOverlay } from '../../../signin/kit/under-overlay';
import { fieldsWithContact } from '../fields-with-contact';
import { requiredAnswer } from '../required-answer';

const CONTACT_CONTROLS: Record<ContactType, string[]> = {
  phone: ['countryCode', 'phone'],
  email: ['email'],
};

/** By the names of the form's controls, locked ones included. */
export type FormValues = Record<string, string | null | undefined>;

/** The three requests of a registration. */
export interface RegistrationRequests {
  sendCode(type: ContactType, values: FormValues): Observable<unknown>;
  checkCode(type: ContactType, values: FormValues, code: string): Observable<Verification>;
  /** @param token That of the checked code. */
  register(record: Record<string, unknown>, token?: string): Observable<MemberRecord>;
}

/** In what the flows' registrations differ. */
export interface OneFormSetup {
  fields: readonly RegField[];
  /** Whether the key table may replace the fields' own texts. */
  labels: 'translated' | 'own';
  /** What is known of the new member, beside what sign-in has left. */
  values?: Record<string, unknown>;
  /** The contact that gets the code, where the programme leaves no choice. */
  verifies?: ContactType;
  /**
   * What must be right before a code is sent: the contact that gets it, or also the e-mail address
   * and the password. With "form" the button is always on, and says that something lacks.
   */
  codeNeeds: 'contact' | 'account' | 'form';
  /** Where the programme does not say how many digits a code has; 6 unless said. */
  codeLength?: number;
  /** How long until a new code can be asked for. */
  resendSeconds: number;
  /** By the names under which they are sent. */
  optIns: Record<string, OptIn>;
  /** The code of who has recommended the programme. Without a text the form never asks for it. */
  referral?: string;
  /** The agreements on the form. */
  consents: readonly ConsentKind[];
  requests: RegistrationRequests;
}

/**
 * A registration on one form: what the brand asks, a password, a code that proves the contact, and
 * consent. Made in an injection context.
 */
export class OneForm {
  private readonly context = inject(MainContext);
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);

  private readonly crm = this.context.crm;
  readonly opening = readOpening(
    Object(history.state),
    {},
    this.context.form,
    this.setup.verifies ?? verifiedContact(this.crm),
  );
  /** The contact that gets the code. */
  readonly type = this.opening.type;
  readonly fields = fieldsWithContact(this.setup.fields, this.type, this.t);
  readonly fieldForm = makeFieldForm(this.fields, {
    values: { ...this.opening.values, ...this.setup.values },
  });
  /** Null where members sign in by one-time code alone. */
  readonly passwords = usesCodesAlone(this.crm) ? null : newPasswordForm();
  /** Null unless the programme rewards recommendations. */
  readonly referral =
    this.setup.referral !== undefined && Crm.hasFeature(this.crm, 'referral')
      ? new FormControl(this.setup.referral)
      : null;
  readonly consent = new Consent('register', this.setup.consents);
  readonly code = new CodeStep<Verification>(
    {
      length: codeLength(this.crm, this.setup.codeLength),
      seconds: this.setup.resendSeconds,
      countFrom: 'request',
      request: () => this.setup.requests.sendCode(this.type, this.values),
      check: (code) =>
        this.setup.requests.checkCode(this.type, this.values, code).pipe(
          // Nobody can register without the token.
          map((answer) => (answer?.token ? answer : null)),
          requiredAnswer(),
        ),
      lastDigit: () => this.checkCode(),
    },
    inject(DestroyRef),
  );
  /** A code was sent, and has its field. */
  isCodeAsked = false;

  constructor(readonly setup: OneFormSetup) {
    if (this.opening.verified) this.lock(CONTACT_CONTROLS[this.type]);
  }

  /** The code was right, here or on the sign-in page. */
  get isVerified(): boolean {
    return !!this.token;
  }

  get token(): string | undefined {
    return this.code.answer?.token ?? this.opening.verified?.token;
  }

  /** How the contact was proved, as the analytics know it. */
  get method(): string {
    return this.opening.verified ? 'hide' : this.type;
  }

  get canAskForCode(): boolean {
    const isReady = this.setup.codeNeeds === 'form' || this.hasWhatCodeNeeds;
    return isReady && this.code.canRequest && !this.isVerified;
  }

  get isInvalid(): boolean {
    return this.lacksEntry || (!this.isVerified && !this.code.control.value);
  }

  /** What registration sends. */
  get record(): Record<string, unknown> {
    const { opening, setup } = this;
    const optIns = Object.entries(setup.optIns).map(([name, { control }]) => [name, control.value]);
    return registrationRecord(this.fields, {
      type: this.type,
      values: { ...opening.values, ...this.fieldForm.getRawValue() },
      code: opening.verified?.verificationCode ?? this.code.control.value,
      passwords: this.passwords?.getRawValue(),
      optIns: Object.fromEntries(optIns),
      referralCode: this.referral?.value,
      socialIds: opening.socialIds,
    });
  }

  /**
   * The contact cannot change from then on, unless no code could be sent.
   * @param onLack Runs when the user has read that the form lacks something.
   */
  askForCode(onLack?: () => void): void {
    if (!this.canAskForCode) return;
    if (!this.hasWhatCodeNeeds) {
      this.touch();
      return this.tell('incomplete-profile', onLack);
    }
    const held = this.heldFields.filter((name) => this.fieldForm.get(name)?.enabled);
    this.lock(held);
    this.isCodeAsked = true;
    this.code.request().subscribe({
      error: (error) => {
        this.dialogService.showError(error);
        this.isCodeAsked = false;
        for (const name of held) this.fieldForm.get(name)?.enable();
      },
    });
  }

  /** Shows what is wrong with every field. */
  touch(): void {
    for (const form of [this.fieldForm, this.passwords, this.code.control])
      form?.markAllAsTouched();
  }

  /** @param message Its key, below that of the registration's messages. */
  tell(message: string, andThen?: () => void): void {
    const text = this.t.instant(`crm.login.register-page.msg.${message}`);
    this.dialogService.showAlert('', text, andThen);
  }

  private get values(): FormValues {
    return { ...this.fieldForm.getRawValue(), ...this.passwords?.getRawValue() };
  }

  private get lacksEntry(): boolean {
    return this.fieldForm.invalid || !!this.passwords?.invalid;
  }

  private get hasWhatCodeNeeds(): boolean {
    if (this.setup.codeNeeds === 'form') return !this.lacksEntry;
    // A locked control is not invalid.
    const isWrong = this.heldFields.some((name) => this.fieldForm.get(name)?.invalid);
    const isWrongPhone = this.type === 'phone' && this.fieldForm.hasError('phoneInvalid');
    const needsPassword = this.type === 'phone' && this.setup.codeNeeds === 'account';
    return !isWrong && !isWrongPhone && !(needsPassword && this.passwords?.invalid);
  }

  /** What the code goes to, or along with. */
  private get heldFields(): string[] {
    const contact = CONTACT_CONTROLS[this.type];
    return this.setup.codeNeeds === 'account' ? [...contact, 'email'] : contact;
  }

  /** Runs once for each code: a refused one is emptied, and the right one is locked. */
  private checkCode(): void {
    if (this.isVerified) return;
    this.code
      .checkForGood()
      .pipe(underOverlay(this.dialogService))
      .subscribe({ error: () => undefined });
  }

  private lock(names: readonly string[]): void {
    for (const name of names) this.fieldForm.get(name)?.disable();
  }
}
