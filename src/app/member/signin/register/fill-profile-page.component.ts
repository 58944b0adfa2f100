/*
 * Lets a member fill in the open parts of the profile and sends them to the back end. The known
 * values decide which fields are editable, and both the main form and the birthday form are built
 * from that one list. A submit passes validation first, then the contact proof if there is one,
 * and only then do the editable fields become a record to save. When the save emits, the modals
 * are closed.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { firstNameFormatValidator, lastNameFormatValidator } from '../../../util/forms/validators';
import {
  type BirthdayForm,
  isAnswered,
  makeBirthdayForm,
  timeOfBirthday,
} from '../kit/configured/birthday';
import { BirthdayFieldComponent } from '../kit/configured/birthday-field.component';
import { ConfiguredFieldsComponent } from '../kit/configured/configured-fields.component';
import { makeFieldForm, recordOf } from '../kit/configured/field-form';
import { ShowsFirstError } from '../kit/fields/shows-first-error.directive';
import { SignInFrameComponent } from '../kit/frame/sign-in-frame.component';
import { ProfileSaver } from '../kit/profile/profile-saver';
import { fieldsToFill, knownValues, profileFields } from '../kit/profile/profile-values';
import { ContactProof } from '../kit/proof/contact-proof';
import { ContactProofComponent } from '../kit/proof/contact-proof.component';

/** A member completes the profile. What is known already can only be read, unless the brand allows. */
@Component({
  selector: 'app-fill-profile-page',
  imports: [
    BirthdayFieldComponent,
    ConfiguredFieldsComponent,
    ContactProofComponent,
    LocaleStringPipe,
    ReactiveFormsModule,
    ShowsFirstError,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './fill-profile-page.component.html',
  styleUrl: './fill-profile-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FillProfilePageComponent extends BasePage {
  private readonly saver = inject(ProfileSaver);
  private readonly destroyRef = inject(DestroyRef);

  /** The contact that the brand verifies has a panel of its own. */
  private readonly verificationType = this.context.crm?.verificationType || 'phone';
  /**
   * The initialisers run from top to bottom: the fields need these values, and both forms need the
   * fields, so this order must stay.
   */
  private readonly known = knownValues(this.memberContext.member, this.context.form);
  protected readonly fillFields = fieldsToFill(
    profileFields(this.context, this.verificationType, this.t),
    this.known,
  );
  /**
   * Later spreads win: a key in the known values replaces the same key of the membership or the
   * member, even if its value is undefined. An email input is required whatever its definition
   * says, while dates are left to the birthday form and gender may stay empty although marked as
   * required.
   */
  protected readonly fillForm = makeFieldForm(this.fillFields, {
    values: { ...this.memberContext.member, ...this.memberContext.membership, ...this.known },
    isEditable: ({ editable }) => !!editable,
    isRequired: ({ name, input, required }) =>
      input === 'email' || (!!required && input !== 'date' && name !== 'gender'),
    checks: { firstName: firstNameFormatValidator, lastName: lastNameFormatValidator },
  });
  protected readonly birthday = this.makeBirthday();
  /** Only while the back end still asks for it. */
  protected readonly proof = this.memberContext.loginFlow.includes('verify')
    ? new ContactProof(this.verificationType)
    : null;

  /** What is missing is told under its field. */
  protected editSubmitted(): void {
    // Both forms are marked before either is judged, so the errors of both show after one tap.
    this.fillForm.markAllAsTouched();
    this.birthday.markAllAsTouched();
    if (this.fillForm.invalid || this.birthday.invalid) return;
    if (this.proof && !this.proof.isVerified) return this.proof.demand();
    this.save();
  }

  private makeBirthday(): BirthdayForm {
    const birthday = makeBirthdayForm(this.memberContext.membership ?? {});
    const field = this.fillFields.find(({ input }) => input === 'date');
    // A birthday that cannot be edited is disabled, and a disabled Angular form is not `invalid`,
    // so it cannot hold up the submit.
    if (field?.editable) birthday.addValidators(isAnswered(!!field.required));
    else birthday.disable();
    // Adding a validator does not run it. Without this call the status would still be the one from
    // before.
    birthday.updateValueAndValidity();
    return birthday;
  }

  private save(): void {
    // Fields that were only there to be read stay out of the record.
    const fields = this.fillFields.filter(({ editable }) => editable);
    const dateOf = () => timeOfBirthday(this.birthday);
    this.saver
      .complete(
        recordOf(fields, this.fillForm.getRawValue(), dateOf),
        !!this.proof,
        this.destroyRef,
      )
      .subscribe(() => this.routingService.navigateCloseAllModal());
  }
}
