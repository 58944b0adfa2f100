/*
 * Shows the last step of a reset: a heading, a hint if there is one, and the fields for the new
 * password. The hint is shown as it comes, so it must be text already translated, not a key.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { FocusesFirstField } from '../fields/focuses-first-field.directive';
import { NewPasswordComponent } from '../fields/new-password.component';
import type { NewPasswordForm } from './new-password-form';

/** Asks for the new password, twice. */
@Component({
  selector: 'app-reset-password',
  imports: [NewPasswordComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <form [formGroup]="form" (ngSubmit)="submitted.emit()">
      <div class="page-intro">
        <h1>{{ 'crm.login.reset-page.reset-password' | translate }}</h1>
        @if (hint) {
          <p>{{ hint }}</p>
        }
      </div>
      <app-new-password [form]="form" />
      <button type="submit" class="button primary wide">
        {{ 'crm.login.submit-form' | translate }}
      </button>
    </form>
  `,
  hostDirectives: [FocusesFirstField, UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ResetPasswordComponent {
  /**
   * The whole group is needed, not just its two controls: newPasswordForm puts the check that both
   * entries match on the group.
   */
  @Input({ required: true }) form!: NewPasswordForm;
  /** What a password must be. */
  @Input() hint = '';
  /**
   * Fires for an invalid form too, which lets CodeResetPage.resetPassword mark the untouched
   * fields.
   */
  @Output() readonly submitted = new EventEmitter<void>();
}
