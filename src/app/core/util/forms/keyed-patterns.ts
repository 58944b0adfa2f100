import { isObject } from '../is-object';
import { parseJson } from '../parse-json';

/** The patterns by error key that a field's `regex` holds; null when it is one plain pattern. */
export function keyedPatterns(regex: string | null | undefined): Record<string, string> | null {
  const parsed = parseJson(regex ?? '');
  // A plain pattern such as "[123]" reads as a JSON list.
  return isObject(parsed) && !Array.isArray(parsed) ? (parsed as Record<string, string>) : null;
}
