import type { AbstractControl } from '@angular/forms';

/** The text key for each error key, in the order in which they are told. */
export type ErrorTexts = Record<string, string>;

/** The key of the sentence under a field: its first error, once the user has been in it. */
export function errorTextOf(control: AbstractControl | null, texts: ErrorTexts): string | null {
  if (!control?.touched) return null;
  return Object.entries(texts).find(([error]) => control.hasError(error))?.[1] ?? null;
}
