/*
 * Renders the details of a registration as one form: the brand's fields, a new password with its
 * confirmation, and a checkbox for news. The controls belong to the MemberDetails object that is
 * handed in, so its owner sees what is typed without an event that carries the values.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { CheckFieldComponent } from '../../../../shared/forms/check-field.component';
import { FocusesFirstField } from '../../../signin/kit/fields/focuses-first-field.directive';
import { NewPasswordComponent } from '../../../signin/kit/fields/new-password.component';
import { ShowsFirstError } from '../../../signin/kit/fields/shows-first-error.directive';
import { RegistrationFieldsComponent } from '../../common/registration-fields.component';
import type { MemberDetails } from './member-details';

/** The form of the details. Its button stands in the foot of the page, and names the form by its id. */
@Component({
  selector: 'app-member-details',
  imports: [
    CheckFieldComponent,
    FocusesFirstField,
    NewPasswordComponent,
    RegistrationFieldsComponent,
    ShowsFirstError,
  ],
  template: `
    <form
      id="detailsForm"
      appFocusesFirstField
      appShowsFirstError
      (submit)="$event.preventDefault(); submitted.emit()"
    >
      <app-registration-fields [fields]="details.fields" [form]="details.fieldForm" />
      <app-new-password
        passwordLabel="crm.login.register-page.password"
        passwordHint="crm.login.register-page.password-hint"
        confirmLabel="crm.login.register-page.confirm-password"
        [form]="details.passwords"
      />
      <app-check-field [control]="details.marketing.control">
        {{ details.marketing.label }}
      </app-check-field>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberDetailsComponent {
  /**
   * The template reads it from the first render on, so a parent has to bind it; a missing binding
   * fails the build.
   */
  @Input({ required: true }) details!: MemberDetails;
  /**
   * Emitted without data and without a validity check here, so the listener must look at isInvalid
   * before it sends anything.
   */
  @Output() readonly submitted = new EventEmitter<void>();
}
