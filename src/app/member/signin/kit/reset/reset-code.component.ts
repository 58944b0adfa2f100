/*
 * Shows the code field of a reset, with a button to submit and one to ask for a new code. The
 * CodeStep it is given holds the control, the countdown and whether a request is running; this
 * component only reads them and emits what the user wants. The parent sends the requests.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Identity } from '../../../../engine/login/login-records';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import type { CodeStep } from '../code-step';
import { CodeFieldComponent } from '../fields/code-field.component';
import { contactText } from '../fields/contact-text';
import { errorTextOf } from '../fields/field-errors';
import { FocusesFirstField } from '../fields/focuses-first-field.directive';

/**
 * Text keys by the name of the error on the code's control. The last tells of a code that could
 * not be checked, apart from one that is wrong.
 */
const ERRORS = {
  required: 'crm.login.require',
  codeIncorrect: 'crm.login.register-page.msg.code-incorrect',
  codeUnchecked: 'global.network-error',
};

/** Asks for the code that was sent to the account, or sends a new one. */
@Component({
  selector: 'app-reset-code',
  imports: [CodeFieldComponent, TranslatePipe],
  template: `
    <form (submit)="$event.preventDefault(); submitted.emit()">
      <div class="page-intro">
        <p>{{ 'crm.login.reset-page.enter-code' | translate: { dest: destination } }}</p>
      </div>
      <app-code-field
        [control]="code.control"
        [label]="'crm.login.verification-code' | translate"
        [errorKey]="errorTextOf(code.control, errors)"
      />
      <button type="submit" class="button primary wide">
        {{ 'crm.login.submit' | translate }}
      </button>
      <button
        type="button"
        class="button text wide"
        [disabled]="!code.canRequest"
        (click)="resend.emit()"
      >
        {{ resendText | translate: { time: code.secondsLeft } }}
      </button>
    </form>
  `,
  hostDirectives: [FocusesFirstField, UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ResetCodeComponent {
  @Input({ required: true }) code!: CodeStep<unknown>;
  @Input({ required: true }) account!: Identity;
  /**
   * Comes from the native submit event, as the form is bound to no form group. The template
   * therefore prevents the default itself, or the browser would load the page anew.
   */
  @Output() readonly submitted = new EventEmitter<void>();
  @Output() readonly resend = new EventEmitter<void>();

  protected readonly errors = ERRORS;
  protected readonly errorTextOf = errorTextOf;

  protected get destination(): string {
    return contactText(this.account);
  }

  /**
   * A running request is asked about first, so its text shows whatever canRequest says. After
   * that, with canRequest false and 42 seconds left, the timer text gets 42 as its time.
   */
  protected get resendText(): string {
    if (this.code.isRequesting) return 'crm.login.reset-page.resending';
    return this.code.canRequest
      ? 'crm.login.reset-page.resend-btn'
      : 'crm.login.reset-page.resend-timer';
  }
}
