/*
 * Binds a form control to the browser's own select element. Plain choices and grouped ones feed
 * the same control, which receives the `value` of the chosen entry. The ids that tie the label and
 * the error to the select come from the base class, as does the event sent on blur.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IconComponent } from '../pictures/icon.component';
import { FieldErrorComponent } from './field-error.component';
import { LabelledField } from './labelled-field';

export interface SelectChoice {
  /**
   * What the control holds once this is chosen. A choice, even a prompt, shows as selected only
   * while the control's value equals this.
   */
  value: string;
  label: string;
  /** Shows while nothing is chosen, and cannot be chosen itself. */
  isPrompt?: boolean;
  /** Shows, but cannot be chosen now. */
  isOff?: boolean;
}

/**
 * Only value and label are read from a group's choices; a prompt belongs among the plain ones.
 */
export interface SelectGroup {
  label: string;
  choices: SelectChoice[];
}

/** One choice from the device's own list, with its label and its error. */
@Component({
  selector: 'app-select-field',
  imports: [FieldErrorComponent, IconComponent, ReactiveFormsModule],
  template: `
    <span>
      <label [for]="inputId">{{ label }}</label>
    </span>
    <div class="box">
      <select
        [id]="inputId"
        [formControl]="control"
        [attr.aria-required]="isRequired"
        [attr.aria-invalid]="!!errorKey"
        [attr.aria-describedby]="errorId"
        (blur)="left.emit()"
      >
        @for (choice of choices; track $index) {
          <option [value]="choice.value" [disabled]="choice.isPrompt || choice.isOff">
            {{ choice.label }}
          </option>
        }
        @for (group of groups; track $index) {
          <optgroup [label]="group.label">
            @for (choice of group.choices; track $index) {
              <option [value]="choice.value">{{ choice.label }}</option>
            }
          </optgroup>
        }
      </select>
      <app-icon source="mat" name="expand_more" size="20" />
    </div>
    <app-field-error [id]="errorId" [key]="errorKey" [item]="label" [hint]="hint" />
  `,
  styleUrl: './select-field.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectFieldComponent extends LabelledField {
  @Input({ required: true }) choices: SelectChoice[] = [];
  /** They follow the choices. */
  @Input() groups: SelectGroup[] = [];
}
