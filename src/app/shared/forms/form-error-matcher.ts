import type { AbstractControl } from '@angular/forms';
import type { ErrorStateMatcher } from '@angular/material/core';

/** Shows a touched field as wrong for its own errors, and for one error of its whole group. */
export class FormErrorMatcher implements ErrorStateMatcher {
  /** @param errorCode The group's error that concerns the field, such as "phoneInvalid". */
  constructor(readonly errorCode = '') {}

  isErrorState(control: AbstractControl | null, _form?: unknown): boolean {
    if (!control?.touched) return false;
    const group = control.parent;
    return control.invalid || (!!group?.touched && group.hasError(this.errorCode));
  }
}
