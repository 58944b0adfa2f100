import { Directive, EventEmitter, Input, Output } from '@angular/core';
import { type FormControl, Validators } from '@angular/forms';

let nextId = 0;

/** What the typed fields share. Their form decides when a value is wrong, and why. */
@Directive({
  host: { class: 'field', '[class.wrong]': 'errorKey', '[class.off]': 'control.disabled' },
})
export abstract class LabelledField {
  @Input({ required: true }) control!: FormControl<string | null>;
  @Input({ required: true }) label = '';
  @Input() placeholder = '';
  /** The key of the sentence that says what is wrong. */
  @Input() errorKey?: string | null;
  /** The user has left the field. */
  @Output() readonly left = new EventEmitter<void>();

  protected readonly inputId = `field-${nextId++}`;
  protected readonly errorId = `${this.inputId}-error`;

  protected get isRequired(): boolean {
    return this.control.hasValidator(Validators.required);
  }
}
