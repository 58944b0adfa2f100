import { filter, finalize, interval, map, type Observable, take, takeWhile } from 'rxjs';
import { DELAYS } from '../../../util/delays';

/** The last segment of the page on which the partner's sign-in ends. */
export const CHALLENGE_PAGE = 'kavrilo-auth-challenge';

/**
 * Yields the query with which the window comes back from the partner, and closes it. When the guest
 * closes it first, the stream ends without a value.
 */
export function returnOf(signInWindow: Window): Observable<URLSearchParams> {
  return interval(DELAYS.partnerWindowPoll).pipe(
    takeWhile(() => !signInWindow.closed),
    map(() => queryAtChallenge(signInWindow)),
    filter((query) => !!query),
    take(1),
    finalize(() => signInWindow.close()),
  );
}

function queryAtChallenge({ location }: Window): URLSearchParams | undefined {
  try {
    const isBack = location.pathname.includes(`/${CHALLENGE_PAGE}`);
    return isBack ? new URLSearchParams(location.search) : undefined;
  } catch {
    // The window is still at the partner's, whose address we may not read.
    return undefined;
  }
}
