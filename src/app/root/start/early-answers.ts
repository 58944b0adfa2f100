/*
 * Answers a GET from the promises in `window.earlyAnswers` if one has its key, and passes every
 * other request on. `readAnswer` then turns the raw text into the response or error that
 * `HttpClient` would give.
 */
import {
  HttpErrorResponse,
  HttpHeaders,
  type HttpInterceptorFn,
  HttpResponse,
} from '@angular/common/http';
import { catchError, from, map } from 'rxjs';
import { type EarlyAnswer, earlyKey } from '../host-page/early-requests';

/** Takes over what the host page has asked for already, once, whatever came of it. */
export const takeEarlyAnswer: HttpInterceptorFn = (request, next) => {
  const { earlyAnswers } = window;
  if (!earlyAnswers?.size || request.method !== 'GET') return next(request);
  const key = earlyKey(request.urlWithParams);
  const answer = earlyAnswers.get(key);
  if (!answer) return next(request);
  earlyAnswers.delete(key);
  // `catchError` stands before `map`, so that only a rejected promise becomes status 0 and errors
  // from `readAnswer` keep their own status.
  return from(answer).pipe(
    catchError((error: unknown) => {
      throw new HttpErrorResponse({ error, status: 0, url: request.url });
    }),
    map(readAnswer),
  );
};

function readAnswer({ text, headers, ...answer }: EarlyAnswer): HttpResponse<unknown> {
  const head = { ...answer, headers: new HttpHeaders(headers) };
  const isRefusal = answer.status >= 400;
  let body: unknown = text;
  try {
    body = JSON.parse(text);
  } catch (error) {
    // A refusal may be plain text, such as "Closed" with 503, and then keeps it as its error.
    if (!isRefusal) throw new HttpErrorResponse({ ...head, error: { error, text } });
  }
  if (isRefusal) throw new HttpErrorResponse({ ...head, error: body });
  return new HttpResponse({ ...head, body });
}
