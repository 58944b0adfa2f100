import { Directive, Input } from '@angular/core';
import type { FormControl } from '@angular/forms';

/** What every typed field is told, also one that only dresses another. */
@Directive()
export abstract class FieldInputs {
  @Input({ required: true }) control!: FormControl<string | null>;
  @Input({ required: true }) label = '';
  @Input() placeholder = '';
  /** A sentence under the field, while nothing is wrong. */
  @Input() hint = '';
  /** The key of the sentence that says what is wrong. */
  @Input() errorKey?: string | null;
}
