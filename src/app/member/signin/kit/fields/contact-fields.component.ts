/*
 * Draws either a calling code with a number or an e-mail address, and picks the sentence for what
 * is wrong with it. The parent owns the group, and `makeContactForms` makes a fitting one for each
 * type. Type and form must change together, because the controls are looked up by name in
 * whichever group is set.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import type { FormControl, FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import type { ContactType } from '../../../../engine/login/login-records';
import { PhoneFieldComponent } from '../../../../shared/forms/phone/phone-field.component';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';
import { errorTextOf } from './field-errors';

/** What an account is known by: calling code and number, or an e-mail address. */
@Component({
  selector: 'app-contact-fields',
  imports: [PhoneFieldComponent, TextFieldComponent, TranslatePipe],
  template: `
    @if (type === 'phone') {
      <app-phone-field
        [control]="controlOf('phone')"
        [codeControl]="controlOf('countryCode')"
        [codes]="context.form?.countryCodes ?? []"
        [label]="phoneLabel | translate"
        [errorKey]="phoneError"
      />
    } @else {
      <app-text-field
        type="email"
        autocomplete="username"
        [maxLength]="50"
        [control]="controlOf('email')"
        [label]="emailLabel | translate"
        [errorKey]="emailError"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContactFieldsComponent {
  protected readonly context = inject(MainContext);

  /**
   * Any value but 'phone' draws the e-mail field.
   */
  @Input({ required: true }) type!: ContactType;
  /** With the controls `countryCode` and `phone`, or `email`. */
  @Input({ required: true }) form!: FormGroup;
  /** Text keys; the defaults are those of sign-in. */
  @Input() phoneLabel = 'crm.login.phone-number-input';
  @Input() emailLabel = 'crm.login.email';
  /**
   * Unlike the labels, this key is handed on untranslated, as an error key.
   */
  @Input() phoneInvalid = 'crm.login.invalid-phone-number';

  /** A number is checked together with its calling code, so that error stands on the group. */
  protected get phoneError(): string | null {
    const phone = this.controlOf('phone');
    // The group's error is told first, then an empty number, then a missing calling code. The
    // first two wait until the number was touched, the last until the calling code was.
    if (phone.touched && this.form.hasError('phoneInvalid')) return this.phoneInvalid;
    return (
      errorTextOf(phone, { required: 'crm.login.require' }) ??
      errorTextOf(this.controlOf('countryCode'), { required: 'crm.login.country-code' })
    );
  }

  protected get emailError(): string | null {
    const texts = { required: 'crm.login.require', email: 'crm.login.login-page.email-hint' };
    return errorTextOf(this.controlOf('email'), texts);
  }

  protected controlOf(name: string): FormControl<string | null> {
    // `get` returns null for a name the group lacks, and the cast hides it; reading `touched` from
    // that would throw.
    return this.form.get(name) as FormControl<string | null>;
  }
}
