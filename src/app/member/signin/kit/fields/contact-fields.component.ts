import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import type { ContactType } from '../../../../shared/member/login/login-records';

/** What an account is known by: calling code and number, or an e-mail address. */
@Component({
  selector: 'app-contact-fields',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContactFieldsComponent {
  @Input({ required: true }) type!: ContactType;
  /** With the controls `countryCode` and `phone`, or `email`. */
  @Input({ required: true }) form!: FormGroup;
  /** Text keys; the defaults are those of sign-in. */
  @Input() phoneLabel = 'crm.login.phone-number-input';
  @Input() emailLabel = 'crm.login.email';
  @Input() phoneInvalid = 'crm.login.invalid-phone-number';
  @Input() emailInvalid = 'crm.login.login-page.email-hint';
}
