/*
 * Builds a form from the fields that the brand lists, fills in what is known of the member and the
 * store, and posts the answers once the user has confirmed. `makeEnquiryForm` and `enquiryOf` work
 * from the same `fields`, one to make the controls and the other to read them. Submitting goes
 * from `handleContactFormSubmit` to `submitForm` and, after a successful answer, to `leave`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { memberOf } from '../../core/context/member/member-record';
import { type ErrorTexts, errorTextOf, ShowsFirstError, underOverlay } from '../../member';
import { DateFieldComponent } from '../../shared/forms/date/date-field.component';
import { PhoneFieldComponent } from '../../shared/forms/phone/phone-field.component';
import { type SelectChoice, SelectFieldComponent } from '../../shared/forms/select-field.component';
import { TextFieldComponent } from '../../shared/forms/text-field.component';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { cloneDeep } from '../../util/clone-deep';
import type { ContactField } from '../../util/forms/form-definitions';
import { enquiryOf, makeEnquiryForm, storeOf } from './enquiry';
import { TextAreaFieldComponent } from './text-area-field.component';

/**
 * The phone's format error is missing here because it stands on the form; `errorOf` handles it
 * apart.
 */
const ERRORS: ErrorTexts = {
  required: 'crm.settings.settings-contact-form.required',
  email: 'crm.settings.settings-contact-form.invalid-email',
};

/** What an enquiry may be about. */
const TYPES = [
  { value: 'food', key: 'crm.settings.types.food' },
  { value: 'service', key: 'crm.settings.types.service' },
  { value: 'environment', key: 'crm.settings.types.environment' },
  { value: 'others', key: 'crm.settings.types.other' },
];

/** Sends an enquiry to the customer service. The brand decides what it asks. */
@Component({
  selector: 'app-settings-contact-form',
  imports: [
    ContainerLayoutComponent,
    DateFieldComponent,
    LocaleStringPipe,
    NavBarComponent,
    PhoneFieldComponent,
    SelectFieldComponent,
    ShowsFirstError,
    TextAreaFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './settings-contact-form.component.html',
  styleUrl: './settings-contact-form.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SettingsContactFormComponent extends CrmBasePage {
  /**
   * A copy, so that a change to these definitions does not reach the shared context.
   */
  readonly fields: readonly ContactField[] = cloneDeep(this.context.form?.contactUsFields ?? []);
  /**
   * Stores without a location are neither offered nor preselected, since the presets are looked up
   * in this list.
   */
  readonly stores = this.context.brand?.stores?.filter(({ location }) => !!location) ?? [];
  readonly types: readonly SelectChoice[] = TYPES.map(({ value, key }) => ({
    value,
    label: this.t.instant(key),
  }));
  readonly dialogContent = {
    title: this.t.instant('crm.settings.msg.sent-header'),
    message: this.t.instant('crm.settings.msg.sent-content'),
  };
  /**
   * Field initialisers run from top to bottom, so `fields` and `stores` must stay above this one.
   */
  readonly contactForm = makeEnquiryForm(this.fields, this.prefilledValueMap());

  protected get countryCodes() {
    const { brandCountryCodes, countryCodes } = this.context.form ?? {};
    // An empty list of the brand's own codes counts as none and gives way to the general list;
    // without either the result is empty.
    return (brandCountryCodes?.length ? brandCountryCodes : countryCodes) ?? [];
  }

  protected controlOf(name: string): FormControl<string | null> {
    // A phone field's controls are called 'phone' and 'countryCode' whatever the field's own name
    // is. A name without a control gives undefined, despite the return type.
    return this.contactForm.controls[name];
  }

  protected errorOf({ name, input }: ContactField): string | null {
    if (input !== 'phone') return errorTextOf(this.controlOf(name), ERRORS);
    // Two controls share one message. The format comes first, then the number's own errors, then
    // those of the country code. An untouched '1234567' makes the form invalid but does not bring
    // up the format message yet.
    const phone = this.controlOf('phone');
    // The number's own check stands on the form.
    if (phone.touched && this.contactForm.hasError('phoneInvalid')) {
      return 'crm.settings.settings-contact-form.invalid-phone';
    }
    return errorTextOf(phone, ERRORS) ?? errorTextOf(this.controlOf('countryCode'), ERRORS);
  }

  protected choicesOf(field: ContactField): SelectChoice[] {
    // Ids are turned into text to match the control's value: store 5 is offered as '5'. Every list
    // that is not one of stores gets the enquiry types.
    const choices =
      field.input === 'storeList'
        ? this.stores.map(({ id, name = '' }) => ({ value: String(id), label: name }))
        : this.types;
    const none = { value: '', label: this.t.instant('crm.settings.settings-contact-form.none') };
    // Nothing is chosen at first, and a required field offers no way back there.
    return [{ ...none, isPrompt: !!field.required }, ...choices];
  }

  protected locationOf({ name }: ContactField): string {
    const address = storeOf(this.stores, this.controlOf(name).value)?.location?.full;
    // HTML would collapse ordinary spaces, so two non-breaking ones keep the gap before the
    // address. Without a chosen store, or without its full address, the text is empty.
    return address
      ? `${this.t.instant('crm.settings.msg.store-location')}:\u00a0\u00a0${address}`
      : '';
  }

  handleContactFormSubmit(): void {
    // Errors that wait for a field to be touched can now show on fields the user has skipped.
    this.contactForm.markAllAsTouched();
    if (this.contactForm.invalid) return;
    const question = this.t.instant('crm.settings.msg.send-confirm');
    this.showConfirm('', question).subscribe((answer) => {
      // Any other answer leaves the form as it was filled in.
      if (answer === 'confirm') this.submitForm();
    });
  }

  submitForm(): void {
    const { brandId } = this.context;
    const enquiry = enquiryOf(this.fields, this.contactForm, this.stores);
    // Once the page is destroyed the subscription ends, so neither alert appears over a later
    // page. `destroyRef` is passed explicitly because this runs outside an injection context. The
    // enquiry is spread after `brandId`, so a field of that name would replace it.
    this.dataService
      .postWithParams('/api/v1/crm/email/customerservice.json', { brandId, ...enquiry })
      .pipe(underOverlay(this), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          const { title, message } = this.dialogContent;
          // Noted before the alert opens, for `leave` to tell whether the user is still on this
          // page when it closes.
          const { url } = this.router;
          this.showAlert(title, message, () => void this.leave(url));
        },
        error: (error) => this.showError(error),
      });
  }

  /** A step back closes the alert, too. It has left the page already. */
  private async leave(url: string): Promise<void> {
    // While a step back is under way the router may still give the old address; comparing too
    // early could lead to a second step, one page too far.
    await this.coreRoutingService.historySettled();
    if (this.router.url === url) this.back();
  }

  /**
   * The keys are names of controls, and a preset without a matching control is ignored. A guest
   * has no member record, so name, phone and email are undefined and their controls start empty.
   * For the country code, `||` lets an empty text fall back to the form's setting as well.
   */
  private prefilledValueMap(): Record<string, unknown> {
    const { context } = this;
    const { name, phone, email } = memberOf(context.member) ?? {};
    return {
      custName: name,
      countryCode: context.member?.countryCode || context.form?.countryCode,
      phone,
      custEmail: email,
      // A store that is not on offer is none.
      storeId: storeOf(this.stores, context.storeId)?.id,
    };
  }
}
