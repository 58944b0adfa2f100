import {
  catchError,
  defer,
  EMPTY,
  filter,
  type Observable,
  repeat,
  Subject,
  take,
  takeUntil,
  throwError,
} from 'rxjs';

/** An operator that serves for answers of any type. */
export type AnswerFilter = <T>(answers: Observable<T>) => Observable<T>;

/**
 * Drops the answer, or the failure, when the session has changed since the request was made: it
 * was meant for somebody else. The stream then just completes.
 *
 *     this.dataService.get(url).pipe(sameSession(this.configService))
 */
export function sameSession(sessions: { getSessionId(): string | null }): AnswerFilter {
  const askedAs = sessions.getSessionId();
  const isSame = () => sessions.getSessionId() === askedAs;
  return (answers) =>
    answers.pipe(
      filter(isSame),
      catchError((error: unknown) => (isSame() ? throwError(() => error) : EMPTY)),
    );
}

/**
 * Asks for what a page has to show, whoever looks at it. A visit that begins there gets its session
 * meanwhile: then the first answer is dropped, and the request made once more.
 */
export function askForPresentSession<T>(
  sessions: { getSessionId(): string | null },
  request: () => Observable<T>,
): Observable<T> {
  return defer(() => request().pipe(sameSession(sessions))).pipe(repeat(), take(1));
}

/**
 * Makes an operator for one series of requests: each request that passes it ends the one before,
 * whose stream completes without an answer. Keep it in a field.
 *
 *     private readonly latestSearch = latestOnly();
 *     this.dataService.get(url, { q }).pipe(this.latestSearch)
 */
export function latestOnly(): AnswerFilter {
  const superseded = new Subject<void>();
  return (answers) =>
    defer(() => {
      superseded.next();
      return answers.pipe(takeUntil(superseded));
    });
}

/**
 * Answers are marked with the session under which they were asked. A record that is kept on the
 * device must not keep it as well: that would outlast a sign-out.
 */
export function withoutSession<Answer extends object>(answer: Answer): Answer {
  const copy = { ...answer };
  Reflect.deleteProperty(copy, 'sessionId');
  return copy;
}
