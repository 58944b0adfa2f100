/*
 * Shows the first step of a reset: an intro, the contact fields and a submit button. The form
 * belongs to the parent, and submitting only emits, even while fields are invalid.
 * CodeResetPage.resetSubmit then marks the fields as touched and stops if the form is invalid.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContactType } from '../../../../engine/login/login-records';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { ContactFieldsComponent } from '../fields/contact-fields.component';
import { FocusesFirstField } from '../fields/focuses-first-field.directive';

/** Asks whose password was forgotten. */
@Component({
  selector: 'app-reset-account',
  imports: [ContactFieldsComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <form [formGroup]="form" (ngSubmit)="submitted.emit()">
      <div class="page-intro">
        <p>{{ intro || 'crm.login.reset-page.' + type + '-reset' | translate }}</p>
      </div>
      <app-contact-fields [type]="type" [form]="form" />
      <button type="submit" class="button primary wide">
        {{ 'crm.login.submit' | translate }}
      </button>
    </form>
  `,
  hostDirectives: [FocusesFirstField, UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ResetAccountComponent {
  /**
   * Must fit the controls of the form. It also picks the intro: 'email' gives
   * 'crm.login.reset-page.email-reset', unless an intro key is set.
   */
  @Input({ required: true }) type!: ContactType;
  @Input({ required: true }) form!: FormGroup;
  /** A text key, in place of what the kind of contact says. */
  @Input() intro = '';
  @Output() readonly submitted = new EventEmitter<void>();
}
