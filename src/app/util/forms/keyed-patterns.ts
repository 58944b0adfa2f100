import type { ValidatorFn } from '@angular/forms';
import { isObject } from '../is-object';
import { parseJson } from '../parse-json';
import { multipleRegexValidator, parseRegex } from './validators';

/** The patterns by error key that a field's `regex` holds; null when it is one plain pattern. */
export function keyedPatterns(regex: string | null | undefined): Record<string, string> | null {
  const parsed = parseJson(regex ?? '');
  // A plain pattern such as "[123]" reads as a JSON list.
  return isObject(parsed) && !Array.isArray(parsed) ? (parsed as Record<string, string>) : null;
}

/** Tests a field by its own patterns. A plain one fails with the field's name and "-regex". */
export function patternValidator(name: string, regex: string | null | undefined): ValidatorFn {
  if (!regex) return () => null;
  return multipleRegexValidator(parseRegex(keyedPatterns(regex) ?? { [`${name}-regex`]: regex }));
}
