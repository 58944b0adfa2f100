/*
 * Puts the code boxes, a hint and the button for a new code around one CodeStep. The step holds
 * the control, the seconds left and whether a request is possible; this component only reads them
 * and emits `resend` on a click, so the parent has to request the code.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  Output,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import type { CodeStep } from '../code-step';
import { CodeBoxesComponent } from './code-boxes.component';
import { errorTextOf } from './field-errors';
import { FocusesFirstField } from './focuses-first-field.directive';

/**
 * There is no entry for `required`, so a control with only that error shows no sentence here.
 */
const ERRORS = {
  codeIncorrect: 'crm.login.register-page.msg.code-incorrect',
  codeUnchecked: 'global.network-error',
};

/** The boxes of a code that was sent, and the way to a new one. */
@Component({
  selector: 'app-code-entry',
  imports: [CodeBoxesComponent, IconComponent, TranslatePipe],
  template: `
    <app-code-boxes
      [control]="code.control"
      [config]="code.options"
      [label]="'crm.login.verification-code' | translate"
      [errorKey]="errorTextOf(code.control, errors)"
    />
    @if (question) {
      <p class="hint">{{ question | translate }}</p>
    } @else if (code.secondsLeft) {
      <p class="hint">
        {{ waitText | translate: { time: code.secondsLeft } }}
      </p>
    }
    <button
      type="button"
      class="button text small"
      [disabled]="!code.canRequest"
      (click)="resend.emit()"
    >
      @if (question && code.secondsLeft) {
        {{ waitText | translate: { time: code.secondsLeft } }}
      } @else {
        {{ resendText | translate }}
        <app-icon source="mat" name="arrow_forward" size="22" />
      }
    </button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--gap-tight);
      margin-bottom: var(--gap);
    }
  `,
  hostDirectives: [FocusesFirstField],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeEntryComponent {
  /**
   * With 30 seconds left the wait text gets 30 as its `time`; at 0 it disappears, as the template
   * tests for a number other than zero.
   */
  @Input({ required: true }) code!: CodeStep<unknown>;
  /** Text keys; the defaults are those of registration. */
  @Input() waitText = 'crm.login.register-page.resend-code';
  /**
   * Gives way to the wait text while there is a question and seconds are left.
   */
  @Input() resendText = 'crm.login.register-page.did-not-receive-code';
  /** Stands above the button, which then says itself how long to wait. */
  @Input() question = '';
  /** The user wants a new code. */
  @Output() readonly resend = new EventEmitter<void>();

  /**
   * Found only once the view has been drawn, so `focus` does nothing before that.
   */
  @ViewChild(CodeBoxesComponent) private boxes?: CodeBoxesComponent;

  /**
   * A template reaches only members of its class, so the constant and the function are put on it.
   */
  protected readonly errors = ERRORS;
  protected readonly errorTextOf = errorTextOf;

  /**
   * The host directive focuses just once, after the first render; this lets a parent do so again
   * later.
   */
  focus(): void {
    this.boxes?.focus();
  }
}
