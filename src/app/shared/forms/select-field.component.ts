import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IconComponent } from '../pictures/icon.component';
import { FieldErrorComponent } from './field-error.component';
import { LabelledField } from './labelled-field';

export interface SelectChoice {
  value: string;
  label: string;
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
          <option [value]="choice.value">{{ choice.label }}</option>
        }
      </select>
      <app-icon source="mat" name="expand_more" size="20" />
    </div>
    <app-field-error [id]="errorId" [key]="errorKey" />
  `,
  styles: `
    .box {
      position: relative;
      justify-content: flex-end;
    }

    // It fills the box, so that a tap on the arrow opens it too.
    select {
      position: absolute;
      inset: 0;
      width: 100%;
      padding: 0 var(--touch) 0 14px;
      border: 0;
      outline: none;
      appearance: none;
      background: none;
      color: var(--ink);
      font: 400 1rem var(--font);
      cursor: pointer;
    }

    app-icon {
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectFieldComponent extends LabelledField {
  @Input({ required: true }) choices: SelectChoice[] = [];
}
