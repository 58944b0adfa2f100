import { catchError, firstValueFrom, map, type Observable, of } from 'rxjs';
import { isObject } from '../../util/is-object';
import type { ApiError, ApiErrorBody } from './api-answer';

/** What the guest reads after a post that is in doubt. The alert has no title. */
export const OUTCOME_UNKNOWN = 'global.outcome-unknown';

/** What is known after a post that must not happen twice, such as an order or a top-up. */
export type PostOutcome<Answer> =
  | { kind: 'taken'; answer: Answer }
  /** Nothing was kept. `body` is the back end's reason; `error` is what a caller passes on. */
  | { kind: 'refused'; error: ApiError; body: RefusalBody }
  /** It may have arrived or not. Never repeat it unasked, and never call it a failure. */
  | { kind: 'unknown'; error: ApiError };

/** `error` comes with the refusals that are sent as ordinary answers. */
export type RefusalBody = ApiErrorBody & { error?: string };

/** These come from a gateway that has lost the back end, whatever their body says. */
const GATEWAY_FAILURES = [502, 503, 504];

const hasDataWithId = (answer: unknown) =>
  isObject(answer) && isObject(answer['data']) && answer['data']['id'] != null;

/** Sends the request and waits for it. It never rejects, and cannot be cancelled. */
export function outcomeOf<Answer>(
  request: Observable<Answer>,
  isTaken: (answer: Answer) => boolean = hasDataWithId,
): Promise<PostOutcome<Answer>> {
  const outcomes = request.pipe(
    map((answer): PostOutcome<Answer> => {
      return isTaken(answer)
        ? { kind: 'taken', answer }
        : outcomeOfFailure({ status: 200, error: isObject(answer) ? answer : null });
    }),
    catchError((error: ApiError) => of(outcomeOfFailure(error))),
  );
  return firstValueFrom(outcomes);
}

/** Whether the back end itself has said no. */
export function isRefusal(error: unknown): boolean {
  return outcomeOfFailure(Object(error)).kind === 'refused';
}

/** Tells a refusal from a post whose fate is unknown. */
export function outcomeOfFailure(error: ApiError): PostOutcome<never> {
  const { status = 0, error: sent } = error;
  const body: RefusalBody = isObject(sent) ? sent : {};
  if (status >= 400 && status < 500) {
    return { kind: 'refused', error, body: typeof sent === 'string' ? { message: sent } : body };
  }
  // Without a connection, or with a body that cannot be read, the browser's own error stands there.
  const isOurs = status > 0 && !(sent instanceof Error) && !GATEWAY_FAILURES.includes(status);
  return isOurs && body.message ? { kind: 'refused', error, body } : { kind: 'unknown', error };
}
