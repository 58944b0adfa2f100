/*
 * Builds a form from the brand's registration fields and the values already known, and saves what
 * may be changed. The field initialisers depend on each other: fields, then known values, then the
 * one-time fields and the form. A submit passes through validation and, where one-time fields call
 * for it, a question to confirm; only then does `save` send the values and leave the page. Dates
 * are kept as text throughout, in the form that the date field writes.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementService } from '../../../../shared/agreements/agreement.service';
import { DateFieldComponent } from '../../../../shared/forms/date/date-field.component';
import { dayText } from '../../../../shared/forms/date/day-text';
import { SwitchFieldComponent } from '../../../../shared/forms/switch-field.component';
import { CrmBasePage } from '../../../../shared/member/base/crm-base-page';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { FormTranslatePipe } from '../../../../ui/pipes/form-translate.pipe';
import type { RegField } from '../../../../util/forms/form-definitions';
import { ConfiguredFieldsComponent } from '../../../signin/kit/configured/configured-fields.component';
import { makeFieldForm } from '../../../signin/kit/configured/field-form';
import { oneTimeQuestion, showErrors } from '../../../signin/kit/configured/one-time-fields';
import { AgreementTitlesComponent } from '../../../signin/kit/consent/agreement-titles.component';
import { Consent } from '../../../signin/kit/consent/consent';
import { errorTextOf } from '../../../signin/kit/fields/field-errors';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { ProfileSaver } from '../../../signin/kit/profile/profile-saver';
import { AccountDeletion } from '../account-deletion';
import { AppleLink } from '../apple-link';
import { changeableValues, knownValues, openEmptyFields, profileFields } from './profile-fields';

/** The member changes what the brand's registration form has asked for. */
@Component({
  selector: 'edit-profile-page',
  imports: [
    AgreementTitlesComponent,
    ConfiguredFieldsComponent,
    DateFieldComponent,
    FormTranslatePipe,
    NavBarComponent,
    NgTemplateOutlet,
    SignInFrameComponent,
    SubBarComponent,
    SwitchFieldComponent,
    TranslatePipe,
  ],
  providers: [AppleLink, FormTranslatePipe],
  templateUrl: './edit-profile-page.component.html',
  styleUrl: './edit-profile-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EditProfilePageComponent extends CrmBasePage {
  protected readonly deletion = inject(AccountDeletion);
  private readonly saver = inject(ProfileSaver);
  private readonly appleLink = inject(AppleLink);
  /**
   * A pipe can be injected only where it is provided as well, hence its entry in `providers`
   * besides `imports`.
   */
  private readonly formTranslate = inject(FormTranslatePipe);

  /** The web header of a wide screen is none for a dialog. */
  protected readonly isWideDialog =
    this.platformService.isDesktop() && this.coreRoutingService.isAux();
  /**
   * Comes first among the fields built from one another: `known`, `oneTimeField` and `editForm`
   * read it during construction.
   */
  protected readonly editFields = profileFields(this.context);
  /** A date of birth is picked without its day. */
  protected readonly picksMonths = this.settingManager.get('crm.datePickerSkipDay', true);
  /**
   * Computed once from the context at opening. What was empty then decides which fields count as
   * one-time, even if the context changes while the member is typing.
   */
  private readonly known = this.knownWithDates();
  /** What can be filled once, and is locked from then on. */
  private readonly oneTimeField = openEmptyFields(this.editFields, this.known);
  protected readonly editForm = makeFieldForm(this.editFields, {
    values: this.known,
    // A field that does not mention `editable` is not editable.
    isEditable: ({ editable }) => !!editable,
  });
  /**
   * A missing membership or an unset choice starts as off.
   */
  protected readonly marketing = new FormControl(!!this.context.membership?.marketing);
  protected readonly agreements = inject(AgreementService).agreementSorting('marketing');
  protected readonly consent = new Consent('marketing');

  protected labelOf(field: RegField): string {
    return this.formTranslate.transform(field, this.context.userLang, 'title', 'regFields');
  }

  protected dateErrorOf({ name }: RegField): string | null {
    const texts = { required: 'crm.membership.edit-profile.required' };
    // Only the text for a missing date is given here, under the name of the validator's error,
    // `required`.
    return errorTextOf(this.editForm.controls[name], texts);
  }

  protected editSubmitted(): void {
    // Shows what is wrong and ends here, so neither the question nor the request follows.
    if (this.editForm.invalid) return showErrors(this.editForm);
    const labelOf = (field: RegField) => this.labelOf(field);
    const question = oneTimeQuestion(this.oneTimeField, this.editForm, labelOf, this.t);
    // No question means that there is nothing to confirm, and the form is saved directly.
    if (!question) return this.save();
    this.showConfirm('', question).subscribe((answer) => {
      // Closing the question in another way keeps the page and the entries as they are.
      if (answer === 'confirm') this.save();
    });
  }

  /** Links the member's Apple ID; only a host app can. */
  appleLogin(): void {
    this.appleLink.appleLogin();
  }

  private save(): void {
    // `getRawValue` includes disabled controls, which `value` would leave out. What may be sent is
    // decided below.
    const values: Record<string, unknown> = this.editForm.getRawValue();
    // An empty date is turned into null: '' becomes null, while '1990-03-17' stays. Fields of
    // other kinds keep their empty text.
    for (const { name, input } of this.editFields) if (input === 'date') values[name] ||= null;
    const changes = changeableValues(this.editFields, values);
    // Marketing is a control of its own outside `editForm`, so it is added by hand. The page is
    // left only after the save has answered; an error goes to `showError` and the entries remain.
    this.saver
      .save({ ...changes, marketing: !!this.marketing.value }, this.destroyRef, (error) =>
        this.showError(error),
      )
      .subscribe(() => this.back());
  }

  /**
   * Called from a field initialiser, so it may use only what is set up above that, such as
   * `editFields`.
   */
  private knownWithDates(): Record<string, unknown> {
    const known = knownValues(this.editFields, this.context);
    for (const { name, input } of this.editFields) {
      // A birthdate can be known as a timestamp, while the date field works with text such as
      // '1990-03-17'. Converting it here lets an untouched date be sent as a day.
      if (input === 'date') known[name] = dayText(known[name]);
    }
    return known;
  }
}
