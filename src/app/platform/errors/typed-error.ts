import { isObject } from '../../util/is-object';

/**
 * An error that is meant for the guest. Thrown from anywhere, it is shown with the texts
 * `error-codes.<name>.title` and `error-codes.<name>.message`.
 */
export interface TypedError {
  name: string;
  layout: 'dialog' | 'toast';
}

/** What the handlers read of anything thrown: a script error, a failed request, a typed error. */
export interface ErrorRecord extends Partial<TypedError> {
  message?: string;
  title?: string;
  stack?: string;
  /** The body of a failed request. */
  error?: unknown;
}

/** Anything can be thrown, null and plain texts too. */
export function toErrorRecord(thrown: unknown): ErrorRecord {
  if (typeof thrown === 'string') return { message: thrown };
  return isObject(thrown) ? thrown : {};
}
