/*
 * Joins a contact form to a `CodeStep`. `request` locks the contact and sends a code, the last
 * digit typed starts `check`, and the answer kept by the code step is what makes the proof
 * verified. The member is read once, when the object is made.
 */
import { DestroyRef, inject } from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { ContactType, Identity } from '../../../../engine/login/login-records';
import { LoginService } from '../../../../engine/login/login.service';
import { AnalyticsService } from '../../../../platform/tracking/analytics.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { CodeStep } from '../code-step';
import { makeContactForms } from '../fields/contact-forms';
import { type ContactRequests, requestsFor } from '../staged/contact-requests';
import { codeLength } from '../staged/sign-in-rules';
import { underOverlay } from '../under-overlay';

const RESEND_SECONDS = 60;
const ORIGIN = 'fill_profile';

/**
 * A member proves the phone number or the address by a one-time code, and adds it if the account has
 * none yet. Made in an injection context.
 */
export class ContactProof {
  private readonly context = inject(MainContext);
  private readonly member = inject(MemberContext).member;
  private readonly loginService = inject(LoginService);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);

  /**
   * Needs `type` to be assigned before the field initialisers run, as TypeScript does for
   * parameter properties with `useDefineForClassFields` off.
   */
  readonly contactForm = makeContactForms(this.context.form, this.member ?? {})[this.type];
  readonly code = new CodeStep(
    {
      length: codeLength(this.context.crm),
      seconds: RESEND_SECONDS,
      countFrom: 'request',
      // `requests` is read when the call is made, so it takes the contact as it then stands.
      request: () => this.requests.sendFirstCode({ memberId: this.member?.id }),
      check: (code) => this.requests.verify(code),
      lastDigit: () => this.check(),
    },
    inject(DestroyRef),
  );
  /** The account's own contact cannot be changed here. */
  private readonly isKnown = !!this.member?.[this.type];

  constructor(readonly type: ContactType) {
    this.lock(this.isKnown);
  }

  get isVerified(): boolean {
    return !!this.code.answer;
  }

  /**
   * Marks the fields first, so that their errors can show even when nothing is sent.
   */
  request(): void {
    this.contactForm.markAllAsTouched();
    if (!this.code.canRequest || this.contactForm.invalid) return;
    // `verify` reads the form again, so the contact must not change between sending the code and
    // checking it.
    this.lock(true);
    this.analyticsService.trackRequestOtp(this.type, ORIGIN);
    this.code.request().subscribe({
      error: (error) => {
        this.dialogService.showError(error);
        // After a failure a new contact can be corrected, while a known one stays locked.
        this.lock(this.isKnown);
      },
    });
  }

  /** Says that the code is still missing. */
  demand(): void {
    this.code.control.markAsTouched();
    // Set by hand, this error lasts until the control is next validated, as when the user types.
    this.code.control.setErrors({ codeIncorrect: true });
  }

  private check(): void {
    if (this.isVerified) return;
    this.analyticsService.trackVerifyOtp(this.type, ORIGIN);
    this.code
      .checkForGood()
      .pipe(underOverlay(this.dialogService))
      .subscribe({ error: () => undefined });
  }

  private lock(isLocked: boolean): void {
    if (isLocked) this.contactForm.disable();
    else this.contactForm.enable();
  }

  private get requests(): ContactRequests {
    // `getRawValue` includes disabled controls, so a locked contact is still read.
    const contact: Identity = this.contactForm.getRawValue();
    return requestsFor(this.type, contact, this.loginService);
  }
}
