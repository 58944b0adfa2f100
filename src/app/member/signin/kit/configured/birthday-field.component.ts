import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  type SelectChoice,
  SelectFieldComponent,
} from '../../../../shared/forms/select-field.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { NONE } from './field-form';

/** A birthday without its year: a month and a day. */
@Component({
  selector: 'app-birthday-field',
  imports: [SelectFieldComponent, TranslatePipe],
  template: `
    <div class="field-pair" role="group" [attr.aria-label]="label">
      <app-select-field
        [control]="month"
        [label]="'crm.login.register-page.month' | translate"
        [choices]="choices(12, 'crm.login.register-page.month')"
      />
      <app-select-field
        [control]="day"
        [label]="'crm.login.register-page.day' | translate"
        [choices]="choices(31, 'crm.login.register-page.day')"
      />
    </div>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BirthdayFieldComponent {
  private readonly t = inject(TranslateService);

  @Input({ required: true }) month!: FormControl<string | null>;
  @Input({ required: true }) day!: FormControl<string | null>;
  @Input({ required: true }) label = '';
  /** Offers to leave it open. */
  @Input() optional = false;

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
