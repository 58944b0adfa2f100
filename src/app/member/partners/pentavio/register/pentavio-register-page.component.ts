/*
 * Leads a new member from a contact check through the details to the code. The stage field says
 * which part is shown, and a single MemberDetails object holds the answers throughout. The
 * registration request is also the request for the code: CodeStep calls back into sendDetails()
 * for it, and into checkCode() for the proof. An account that exists but still has to be verified
 * skips the details, and a failed contact check does not stop the registration.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, type Observable } from 'rxjs';
import type { AccountCheck, Identity } from '../../../../engine/login/login-records';
import { LoginService } from '../../../../engine/login/login.service';
import { CustomRouteReuseStrategy } from '../../../../platform/navigation/pages/custom-route-reuse-strategy';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { BasePage } from '../../../../ui/base-page';
import { CodeStep } from '../../../signin/kit/code-step';
import { Consent } from '../../../signin/kit/consent/consent';
import { CodeEntryComponent } from '../../../signin/kit/fields/code-entry.component';
import { ContactFieldsComponent } from '../../../signin/kit/fields/contact-fields.component';
import { makeContactForms } from '../../../signin/kit/fields/contact-forms';
import { FocusesFirstField } from '../../../signin/kit/fields/focuses-first-field.directive';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { requestsFor } from '../../../signin/kit/staged/contact-requests';
import { codeLength, stepsOf } from '../../../signin/kit/staged/sign-in-rules';
import { underOverlay } from '../../../signin/kit/under-overlay';
import { requiredAnswer } from '../../common/required-answer';
import { CodeHeadComponent } from '../code/code-head.component';
import { MemberDetails, withoutPlus } from '../details/member-details';
import { MemberDetailsComponent } from '../details/member-details.component';

/**
 * Seconds until another code may be requested; they are handed to CodeStep below.
 */
const RESEND_SECONDS = 30;

/** Registers in three stages: whether the contact is free, the details, the code that it gets. */
@Component({
  selector: 'app-register-page',
  imports: [
    CodeEntryComponent,
    CodeHeadComponent,
    ContactFieldsComponent,
    FocusesFirstField,
    MemberDetailsComponent,
    ReactiveFormsModule,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './pentavio-register-page.component.html',
  styleUrl: './pentavio-register-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PentavioRegisterPageComponent extends BasePage {
  /**
   * Kept in a field because takeUntilDestroyed() is called later, outside an injection context,
   * where it needs the reference passed in.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly reuseStrategy = inject(CustomRouteReuseStrategy);
  private readonly loginService = inject(LoginService);

  stage: 1 | 2 | 3 = 1;
  /**
   * Must stay above type and checkForm, which are derived from it while the fields are initialized
   * in order.
   */
  protected readonly details = new MemberDetails();
  protected readonly type = this.details.type;
  protected readonly checkForm = this.makeCheckForm();
  protected readonly consent = new Consent('register', ['passive']);
  protected readonly code = new CodeStep<unknown>(
    {
      length: codeLength(this.context.crm),
      seconds: RESEND_SECONDS,
      countFrom: 'answer',
      // Asking for a code sends the registration itself, with the details as they stand at that
      // moment.
      request: () => this.sendDetails(),
      check: (code) => this.checkCode(code),
      // Runs once the code is complete, so the user needs no button to confirm it.
      lastDigit: () => this.onVerifyOtp(),
    },
    this.destroyRef,
  );

  /**
   * Undefined as long as the view shows no code entry, hence the optional call in onVerifyOtp().
   */
  @ViewChild(CodeEntryComponent) private codeEntry?: CodeEntryComponent;

  protected readTerms(): void {
    this.consent.read(...this.consent.passive);
  }

  /** Stage 1: asks for consent, then whether the contact has an account. */
  protected onConfirmEmail(): void {
    // Touching the fields first makes their errors visible; otherwise an untouched, invalid form
    // would seem to ignore the tap.
    this.checkForm.markAllAsTouched();
    if (this.checkForm.invalid) return;
    this.consent.ask().subscribe(() => this.sendCheck());
  }

  /** Stage 2: registers, which sends the code. */
  protected onConfirmRegister(): void {
    this.details.touch();
    if (!this.details.isInvalid) this.registerAndOtp();
  }

  protected registerAndOtp(): void {
    // While CodeStep allows no request, the call ends silently and no second registration goes
    // out.
    if (!this.code.canRequest) return;
    this.code
      .request()
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        // The code stage opens on an answer alone. After an error the stage stays as it was and a
        // dialog tells why.
        next: () => (this.stage = 3),
        error: (error) => this.dialogService.showError(error),
      });
  }

  private makeCheckForm(): FormGroup {
    // The state of the history may be null, and destructuring null would throw. Object(null) gives
    // an empty object, so loginData is simply undefined and nothing is prefilled.
    const { loginData } = Object(history.state) as { loginData?: Identity };
    const form = makeContactForms(this.context.form, loginData)[this.type];
    form.get('email')?.addValidators(withoutPlus);
    form.get('email')?.updateValueAndValidity();
    return form;
  }

  private sendCheck(): void {
    // Read once, so the contact that gets locked later is the very one that was checked.
    const contact: Identity = this.checkForm.getRawValue();
    requestsFor(this.type, contact, this.loginService)
      .check()
      .pipe(underOverlay(this.dialogService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (check) => this.follow(check, contact),
        // The registration itself will tell.
        error: () => (this.stage = 2),
      });
  }

  private follow(check: AccountCheck, contact: Identity): void {
    // An answer without an exist entry counts as an unknown contact.
    const isKnown = !!check.exist?.[this.type];
    // A known account with no verify step left is a member already: the alert is shown and the
    // page stays at stage 1.
    if (isKnown && !stepsOf(check).includes('verify')) {
      const text = this.t.instant('crm.login.register-page.member-exists');
      this.dialogService.showAlert('', text);
      return;
    }
    // Has to come before registerAndOtp(), since the request takes the contact from the details.
    // Locked controls still count there, because the record is made of raw values.
    this.details.lockContact(contact);
    this.stage = isKnown ? 3 : 2;
    if (isKnown) this.registerAndOtp();
  }

  /** Yields nothing when the back end has taken nobody. */
  private sendDetails(): Observable<unknown> {
    const { type, context } = this;
    // The record is spread first, so the four entries that the page sets win over a brand field of
    // the same name.
    const params = {
      ...this.details.record,
      verify: 'before',
      type,
      brandId: context.brandId,
    };
    return this.dataService
      .postWithParams('/api/v1/menu/member.json', params)
      .pipe(filter(Boolean));
  }

  private checkCode(code: string): Observable<unknown> {
    // The contact comes from the details and not from checkForm, because after a failed check it
    // may have been typed anew at stage 2.
    return requestsFor(this.type, this.details.contact, this.loginService)
      .verify(code)
      .pipe(requiredAnswer());
  }

  private onVerifyOtp(): void {
    // A refused code opens no dialog here; the cursor goes back to the entry for another try.
    this.code
      .check()
      .pipe(underOverlay(this.dialogService))
      .subscribe({ next: () => this.succeed(), error: () => this.codeEntry?.focus() });
  }

  private succeed(): void {
    // The page holds the password.
    this.reuseStrategy.release(this.route.snapshot);
    const text = this.t.instant('crm.login.register-page.msg.register-success');
    this.dialogService.showAlert('', text);
    this.routingService.goLogin();
  }
}
