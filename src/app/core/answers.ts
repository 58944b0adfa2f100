import {
  BehaviorSubject,
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  finalize,
  map,
  NEVER,
  type Observable,
  repeat,
  Subject,
  switchMap,
  take,
  takeUntil,
  throwError,
} from 'rxjs';

/** An operator that serves for answers of any type. */
export type AnswerFilter = <T>(answers: Observable<T>) => Observable<T>;

/**
 * Drops the answer, or the failure, of a request that ends after `stands` has turned false: a page
 * that was left writes, opens and closes nothing more. The request itself goes on, as a post must.
 *
 *     request.pipe(onlyWhile(() => !this.destroyRef.destroyed))
 *     request.pipe(onlyWhile(stillHere(this.routingService)))
 */
export function onlyWhile(stands: () => boolean): AnswerFilter {
  return (answers) =>
    answers.pipe(
      filter(stands),
      catchError((error: unknown) => (stands() ? throwError(() => error) : EMPTY)),
    );
}

/**
 * Remembers what `read` says now, such as the open store, and tells later whether it still does.
 *
 *     const isSame = unchanged(() => this.orderContext.storeId);
 *     const order = await firstValueFrom(request);
 *     if (!isSame()) return;
 */
export function unchanged(read: () => unknown): () => boolean {
  const before = read();
  return () => read() === before;
}

/** Drops what was meant for somebody else: the session has changed since the request was made. */
export function sameSession(sessions: { getSessionId(): string | null }): AnswerFilter {
  return onlyWhile(unchanged(() => sessions.getSessionId()));
}

/**
 * One thing that is both asked for and changed, as a member's record or the hearts on dishes. A change
 * ends every answer to what was asked before it, and the question is asked anew once all changes are
 * through. No change ends another.
 *
 *     private readonly hearts = new ChangingRecord();
 *     this.hearts.ask(() => this.dataService.get(url))
 *     this.hearts.change(this.dataService.postWithParams(url, heart))
 */
export class ChangingRecord {
  private readonly changes = new BehaviorSubject(0);

  ask<T>(request: () => Observable<T>): Observable<T> {
    return this.changes.pipe(
      switchMap((running) =>
        running
          ? NEVER
          : request().pipe(
              map((answer) => [answer]),
              defaultIfEmpty<T[], T[]>([]),
            ),
      ),
      take(1),
      // There is none to a question that was dropped.
      switchMap((answers) => answers),
    );
  }

  change<T>(request: Observable<T>): Observable<T> {
    return defer(() => {
      this.count(1);
      return request.pipe(finalize(() => this.count(-1)));
    });
  }

  private count(step: number): void {
    this.changes.next(this.changes.value + step);
  }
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
