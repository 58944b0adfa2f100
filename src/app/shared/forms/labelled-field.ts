import { Directive, EventEmitter, Output } from '@angular/core';
import { Validators } from '@angular/forms';
import { FieldInputs } from './field-inputs';

let nextId = 0;

/** What the typed fields share. Their form decides when a value is wrong, and why. */
@Directive({
  host: { class: 'field', '[class.wrong]': 'errorKey', '[class.off]': 'control.disabled' },
})
export abstract class LabelledField extends FieldInputs {
  /** The user has left the field. */
  @Output() readonly left = new EventEmitter<void>();

  protected readonly inputId = `field-${nextId++}`;
  protected readonly errorId = `${this.inputId}-error`;

  protected get isRequired(): boolean {
    return this.control.hasValidator(Validators.required);
  }
}
