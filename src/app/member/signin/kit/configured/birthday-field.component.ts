/*
 * Draws two select fields, month and day, on a form that the parent owns. The choices go straight
 * into the form's controls, and one error text for the pair is read back from the form as a whole.
 * The days run to 31 whatever the month, so impossible pairs are left to the form's validator.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FieldErrorComponent } from '../../../../shared/forms/field-error.component';
import {
  type SelectChoice,
  SelectFieldComponent,
} from '../../../../shared/forms/select-field.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { errorTextOf } from '../fields/field-errors';
import type { BirthdayForm } from './birthday';
import { NONE } from './field-form';

/**
 * The names must match the controls of `BirthdayForm`, since the template looks the controls up by
 * them.
 */
const PARTS = [
  { name: 'bmonth', text: 'crm.login.register-page.month', last: 12 },
  { name: 'bday', text: 'crm.login.register-page.day', last: 31 },
] as const;

/** A birthday without its year: a month and a day. */
@Component({
  selector: 'app-birthday-field',
  imports: [FieldErrorComponent, SelectFieldComponent, TranslatePipe],
  template: `
    <fieldset class="field" [class.wrong]="errorKey">
      <legend>{{ label }}</legend>
      <div class="field-pair">
        @for (part of parts; track part.name) {
          <app-select-field
            [control]="form.controls[part.name]"
            [label]="part.text | translate"
            [choices]="choices(part.last, part.text)"
          />
        }
      </div>
      <app-field-error [key]="errorKey" [item]="label" [hint]="hint" />
    </fieldset>
  `,
  styleUrl: './birthday-field.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BirthdayFieldComponent {
  private readonly t = inject(TranslateService);

  @Input({ required: true }) form!: BirthdayForm;
  @Input({ required: true }) label = '';
  /** Offers to leave it open. */
  @Input() optional = false;
  /** A sentence under it. */
  @Input() hint = '';

  protected readonly parts = PARTS;

  /**
   * An impossible day comes before a missing answer. Month 2 with day 30 becomes 1 March in the
   * leap year 2000, and as 1 is not 30 the form has `noSuchDay`.
   */
  protected get errorKey(): string | null {
    if (this.form.hasError('noSuchDay')) return 'crm.login.no-such-day';
    return errorTextOf(this.form, { required: 'crm.membership.edit-profile.required' });
  }

  /**
   * For 12 this gives the prompt, '1' to '12' and, when optional, a last entry that repeats the
   * prompt's text but has the value `NONE`. The numbers are texts because the controls hold texts.
   */
  protected choices(last: number, promptKey: string): SelectChoice[] {
    const prompt = this.t.instant(promptKey);
    const numbers = Array.from({ length: last }, (_, index) => String(index + 1));
    return [
      { value: '', label: prompt, isPrompt: true },
      ...numbers.map((number) => ({ value: number, label: number })),
      ...(this.optional ? [{ value: NONE, label: prompt }] : []),
    ];
  }
}
