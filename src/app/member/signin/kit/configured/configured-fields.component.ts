/*
 * Works out how each configured field is to be drawn: the kind of its input, its texts, its
 * choices and its error sentence. The values and their validity live in the form handed in beside
 * the fields, and controls are looked up there by field name, so both inputs have to stem from the
 * same list. Texts of fields, options and regions pass through one method, which reads them from
 * the record or from the key table. Nothing is kept between calls, so a change of language or form
 * shows at the next check.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input, type TemplateRef } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { PhoneFieldComponent } from '../../../../shared/forms/phone/phone-field.component';
import {
  type SelectChoice,
  SelectFieldComponent,
  type SelectGroup,
} from '../../../../shared/forms/select-field.component';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';
import { FormTranslatePipe } from '../../../../ui/pipes/form-translate.pipe';
import type { RegField } from '../../../../util/forms/form-definitions';
import { localized } from '../../../../util/localized';
import { type ErrorTexts, errorTextOf } from '../fields/field-errors';
import { type FieldForm, isPhone, NONE } from './field-form';

/**
 * The order counts: errorTextOf stops at the first entry whose error the control has, so one with
 * both required and email is told as required. An error without an entry leaves the control
 * invalid but shows no sentence.
 */
const ERRORS: ErrorTexts = {
  required: 'crm.membership.edit-profile.required',
  emptyOrWhiteSpaceOnly: 'crm.membership.edit-profile.required',
  email: 'crm.login.register-page.msg.email-invalid',
  nameformat: 'crm.login.login-page.name-format-invalid',
};
const PHONE_INVALID = 'crm.login.register-page.msg.phone-invalid';

/** Draws a brand's configured fields. One of an unknown kind is not drawn. */
@Component({
  selector: 'app-configured-fields',
  imports: [NgTemplateOutlet, PhoneFieldComponent, SelectFieldComponent, TextFieldComponent],
  providers: [FormTranslatePipe],
  templateUrl: './configured-fields.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConfiguredFieldsComponent {
  private readonly t = inject(TranslateService);
  /**
   * A pipe can be injected only where it is provided, hence its place among the component's
   * providers.
   */
  private readonly formTranslate = inject(FormTranslatePipe);
  protected readonly context = inject(MainContext);

  @Input({ required: true }) fields: readonly RegField[] = [];
  @Input({ required: true }) form!: FieldForm;
  /** How a date is entered: a calendar, or only month and day. Gets the field as `$implicit`. */
  @Input() dateEntry?: TemplateRef<{ $implicit: RegField }>;
  /** The sentence under a field. What a text remarks unless given. */
  @Input() hintOf = (field: RegField): string =>
    this.kindOf(field) === 'text' ? this.textOf(field, 'remark') : '';
  /** Whether the key table may replace the fields' own texts. */
  @Input() labels: 'translated' | 'own' = 'own';

  protected kindOf(field: RegField): string | undefined {
    // makeFieldForm adds `countryCode` only beside the field named phone, so a phone input of
    // another name has no calling code to bind and gets no kind.
    if (field.input === 'phone') return isPhone(field) ? 'phone' : undefined;
    // A text field with options, such as gender with the option F, becomes a choice, and so loses
    // the remark that hintOf gives to plain text by default.
    return field.options?.length && field.input === 'text' ? 'choice' : field.input;
  }

  protected controlOf(name: string): FormControl<string | null> {
    return this.form.controls[name];
  }

  protected textOf(record: object, member: string): string {
    const { userLang } = this.context;
    return this.labels === 'own'
      ? localized(record, userLang, member)
      : this.formTranslate.transform(record, userLang, member, 'regFields');
  }

  /** With the sign of a field that must be filled. */
  protected marked(field: RegField, member: 'title' | 'example'): string {
    const text = this.textOf(field, member);
    // An empty text stays empty, so a required field without an example shows no lone star.
    return text && field.required ? `${text}*` : text;
  }

  protected choicesOf(field: RegField): SelectChoice[] {
    // NONE is the text 'null', which recordOf later turns into a real null. It differs from the
    // empty value of the prompt, which means that nothing was picked yet.
    const none = { value: NONE, label: this.t.instant('crm.membership.edit-profile.none') };
    const prompt = { value: '', label: this.marked(field, 'title'), isPrompt: true };
    const options = (field.options ?? []).map((option) => ({
      value: String(option.value),
      label: this.textOf(option, 'display'),
    }));
    // A required field must not offer NONE, because 'null' is a filled text and would pass
    // Validators.required. An optional gender with the option F yields the values 'null', '' and
    // 'F', in that order.
    return [...(field.required ? [] : [none]), prompt, ...options];
  }

  protected regions(): SelectGroup[] {
    // Codes become text because the controls hold text. A region without subs stays as a group
    // with no choices.
    return (this.context.form?.regions ?? []).map((region) => ({
      label: this.textOf(region, 'name'),
      choices: (region.subs ?? []).map((sub) => ({
        value: String(sub.code),
        label: this.textOf(sub, 'name'),
      })),
    }));
  }

  protected errorOf({ name }: RegField): string | null {
    const control = this.controlOf(name);
    // A number is checked together with its calling code, so that error stands on the form.
    const isWrongPhone = name === 'phone' && control.touched && this.form.hasError('phoneInvalid');
    // The form's error goes before the control's own, and only for the field named phone; other
    // fields ignore it.
    return isWrongPhone ? PHONE_INVALID : errorTextOf(control, ERRORS);
  }
}
