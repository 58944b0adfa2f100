import { inject } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import type { Identity } from '../../../../engine/login/login-records';
import { makeFieldForm, recordOf } from '../../../signin/kit/configured/field-form';
import { newPasswordForm } from '../../../signin/kit/reset/new-password-form';
import { verifiedContact } from '../../../signin/kit/staged/sign-in-rules';
import { fieldsWithContact } from '../../common/fields-with-contact';
import { marketingOptIn } from '../../common/marketing-opt-in';

/** The programme knows no addresses like "mei+tea@mail.example". */
export function withoutPlus({ value }: AbstractControl): ValidationErrors | null {
  return String(value ?? '').includes('+') ? { email: true } : null;
}

/**
 * What a new member of the programme says of themselves: the brand's fields, a password, and whether
 * they want news. Made in an injection context.
 */
export class MemberDetails {
  private readonly context = inject(MainContext);

  /** The contact that gets the code. */
  readonly type = verifiedContact(this.context.crm);
  readonly fields = fieldsWithContact(
    this.context.form?.regFields ?? [],
    this.type,
    inject(TranslateService),
  );
  readonly fieldForm = makeFieldForm(this.fields, {
    values: { countryCode: this.context.form?.countryCode },
    checks: Object.fromEntries(
      this.fields.filter(({ input }) => input === 'email').map(({ name }) => [name, withoutPlus]),
    ),
  });
  readonly passwords = newPasswordForm();
  readonly marketing = marketingOptIn(inject(SettingManager).get('marketingDefault', true));

  get isInvalid(): boolean {
    return this.fieldForm.invalid || this.passwords.invalid;
  }

  get contact(): Identity {
    const { email, phone, countryCode } = this.fieldForm.getRawValue();
    return this.type === 'email' ? { email } : { phone, countryCode };
  }

  /** What is sent, locked fields included. */
  get record(): Record<string, unknown> {
    return {
      ...recordOf(this.fields, this.fieldForm.getRawValue()),
      ...this.passwords.getRawValue(),
      marketing: this.marketing.control.value,
    };
  }

  /** Takes the contact over from a check of the account. It cannot be changed any more. */
  lockContact(contact: Identity): void {
    for (const [name, value] of Object.entries(contact)) {
      const control = this.fieldForm.get(name);
      control?.setValue(value);
      control?.disable();
    }
  }

  /** Shows what is wrong with every field. */
  touch(): void {
    this.fieldForm.markAllAsTouched();
    this.passwords.markAllAsTouched();
  }
}
