import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CodeFieldComponent } from '../fields/code-field.component';
import { errorTextOf } from '../fields/field-errors';
import { PasswordFieldComponent } from '../fields/password-field.component';

/** What proves that an account is one's own: a password, or a code that can be sent again. */
@Component({
  selector: 'app-credentials',
  imports: [CodeFieldComponent, PasswordFieldComponent, TranslatePipe],
  template: `
    @if (password) {
      <app-password-field
        [control]="password"
        [label]="'crm.login.password-input' | translate"
        [errorKey]="errorTextOf(password, errors)"
      />
    }
    @if (code) {
      <app-code-field
        [control]="code"
        [label]="'crm.login.verification-code' | translate"
        [errorKey]="errorTextOf(code, errors)"
      />
      <button type="button" class="link" (click)="resend.emit()">
        {{ 'crm.login.reset-page.resend-btn' | translate }}
      </button>
    }
    @if (canReset) {
      <button type="button" class="link" (click)="forgot.emit()">
        {{ 'crm.login.forget-password-link' | translate }}
      </button>
    }
  `,
  styles: `
    .link {
      margin: calc(-1 * var(--gap-close)) 0 var(--gap) calc(-1 * var(--gap-close));
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CredentialsComponent {
  /** Left out where it is not asked for. */
  @Input() password?: FormControl<string | null> | null;
  @Input() code?: FormControl<string | null> | null;
  /** Offers the way to a new password. */
  @Input() canReset = false;
  /** The user wants a new code. */
  @Output() readonly resend = new EventEmitter<void>();
  @Output() readonly forgot = new EventEmitter<void>();

  protected readonly errors = { required: 'crm.login.require' };
  protected readonly errorTextOf = errorTextOf;
}
