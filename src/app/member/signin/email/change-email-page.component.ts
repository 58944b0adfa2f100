/*
 * Takes a new e-mail address, then a code sent to the member's phone, and stores the changed
 * member. `verifyEmail` moves from stage 0 to 1 and asks for the code through `CodeStep`, whose
 * options turn its request and check into calls of the login service. `changeEmail` sends the
 * address and the code together, merges the answer into the member context and closes the page.
 * The address control has to keep its value through stage 1, since the check reads it only then.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  FormControl,
  ReactiveFormsModule,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { LoginService } from '../../../engine/login/login.service';
import { TextFieldComponent } from '../../../shared/forms/text-field.component';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { DELAYS } from '../../../util/delays';
import { emailValidator } from '../../../util/forms/validators';
import { CodeStep } from '../kit/code-step';
import { CodeEntryComponent } from '../kit/fields/code-entry.component';
import { errorTextOf } from '../kit/fields/field-errors';
import { codeLength } from '../kit/staged/sign-in-rules';
import { underOverlay } from '../kit/under-overlay';

const RESEND_SECONDS = 30;

const EMAIL_ERRORS = {
  required: 'crm.login.require',
  email: 'crm.login.login-page.email-hint',
  unchanged: 'crm.login.change-email-page.please-input-email',
};

/**
 * Changes the account's e-mail address, after a code to the member's phone. It stands in a bottom
 * sheet or, on wide screens, in a dialog route, and closes as it was opened.
 */
@Component({
  selector: 'app-change-email-page',
  imports: [
    CodeEntryComponent,
    IconComponent,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './change-email-page.component.html',
  styleUrl: './change-email-page.component.scss',
  host: { '[class.on-page]': '!sheet' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChangeEmailPageComponent extends BasePage {
  /**
   * Null when a route opened the page; closing and the host class depend on it.
   */
  protected readonly sheet = inject(MatBottomSheetRef, { optional: true });
  private readonly loginService = inject(LoginService);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly destroyRef = inject(DestroyRef);

  /** 0 asks for the address, 1 for the code. */
  protected stage = this.navParams.input['stage'] === 1 ? 1 : 0;
  protected readonly isNew = this.navParams.input['mode'] === 'add';
  /**
   * The arrow keeps `this` for the method. Angular runs the validators once while this field is
   * being built, but the empty start value returns before the account is read.
   */
  protected readonly email = new FormControl('', [
    Validators.required,
    emailValidator,
    (control) => this.unchangedError(control),
  ]);
  protected readonly code = new CodeStep<MemberRecord>(
    {
      length: codeLength(this.context.crm),
      seconds: RESEND_SECONDS,
      countFrom: 'request',
      // Reads the phone at the moment of asking, so a number that changed while the page stood
      // open is used.
      request: () => this.loginService.requestPhoneOtpForChangeEmail(this.account?.phone ?? ''),
      check: (code) =>
        this.memberRefresh
          .change(this.loginService.verifySmsCodeForChangeEmail(this.email.value ?? '', code))
          .pipe(sameSession(this.configService)),
    },
    this.destroyRef,
  );

  protected get account(): MemberRecord | null | undefined {
    return this.memberContext.member;
  }

  protected get title(): string {
    if (this.stage === 1) return 'crm.login.change-email-page.verification';
    return this.isNew
      ? 'crm.membership.preview-profile-page.add-email'
      : 'crm.login.change-email-page.change-email';
  }

  /**
   * `unchanged` is tested first, so its text shows whatever `errorTextOf` decides about the other
   * errors.
   */
  protected get emailError(): string | null {
    return this.email.hasError('unchanged')
      ? EMAIL_ERRORS.unchanged
      : errorTextOf(this.email, EMAIL_ERRORS);
  }

  /** The keyboard goes first, so that the code's boxes do not jump. */
  protected verifyEmail(): void {
    // An empty, malformed or unchanged address stops here, before a code is sent.
    if (this.email.invalid) return;
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // The pause ends with the page: closed in the meantime, it sends no code.
    timer(DELAYS.codeAfterEmail)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.stage = 1;
        this.requestCode();
      });
  }

  /**
   * Does nothing while a request runs or seconds are left. After a failure `CodeStep` has set the
   * seconds back to 0, so the member can ask again without waiting.
   */
  protected requestCode(): void {
    if (!this.code.canRequest) return;
    this.code.request().subscribe({ error: (error) => this.dialogService.showError(error) });
  }

  /**
   * A code that is too short is not sent; a longer one is, because `isComplete` asks for at least
   * the set length.
   */
  protected changeEmail(): void {
    if (!this.code.isComplete) return;
    this.code
      .check()
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        next: (member) => {
          // The answer is spread last, so its fields win and those it lacks stay: { phone: '1',
          // email: 'a' } with { email: 'b' } gives { phone: '1', email: 'b' }.
          this.memberContextManager.updateMemberData({ ...this.account, ...member });
          // The check already ends with the page, so this is for a page that the update above has
          // taken down. Closing once more could then leave another page.
          if (this.destroyRef.destroyed) return;
          if (this.sheet) this.sheet.dismiss();
          else this.routingService.leave();
        },
        error: (error) => this.dialogService.showError(error),
      });
  }

  /**
   * Gives up without a change. On a route this closes all modals, whereas a finished change calls
   * `leave`.
   */
  protected close(): void {
    if (this.sheet) this.sheet.dismiss();
    else this.routingService.navigateCloseAllModal();
  }

  /**
   * An empty value passes, as `required` reports it. The comparison is exact, so a difference in
   * case alone counts as a new address.
   */
  private unchangedError({ value }: AbstractControl): ValidationErrors | null {
    return value && value === this.account?.email ? { unchanged: true } : null;
  }
}
