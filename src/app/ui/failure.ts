/** What a failed back-end call has to say. A time-out has none of it. */
export interface Failure {
  status?: number;
  /** The body of the answer as it arrived. */
  body?: unknown;
  /** The body when it is a text; of a record its `message`, else its `summary`. */
  text: string;
}

/** Stands in for the error of something that did not arrive. */
export const NO_CONNECTION = { status: 0 } as const;

/** The words of Chromium and Firefox, and of Safari. The error has no kind of its own. */
const FAILED_IMPORT = /dynamically imported module|Importing a module script failed/;

/** Whether the code of a page or dialog could not be fetched. */
export function isMissingScript(error: unknown): boolean {
  return error instanceof TypeError && FAILED_IMPORT.test(error.message);
}

/** Takes apart whatever a request has failed with. */
export function readFailure(error: unknown): Failure {
  const { status, error: body }: { status?: number; error?: unknown } = Object(error);
  const { message, summary }: { message?: unknown; summary?: unknown } = Object(body);
  const text = [body, message, summary].find((part): part is string => isText(part));
  // An answer that has broken off comes with the status of a success, and says as little as none.
  const isUnreadable = !text && !!status && status < 300;
  return { status: isUnreadable ? 0 : status, body, text: text ?? '' };
}

function isText(value: unknown): boolean {
  return typeof value === 'string' && value !== '';
}
