/*
 * Checks the interceptor with a stubbed map of early answers and a fake backend behind it.
 * `askWith` files one answer under the key of an address and requests that address with another
 * time stamp. Nobody replies for the backend, so the result can only come from the map.
 */
import {
  HttpClient,
  HttpErrorResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { type EarlyAnswer, earlyKey } from '../host-page/early-requests';
import { takeEarlyAnswer } from './early-answers';

const INIT = '/api/v1/asset/init.json?country=HK&t=';

function askWith(answer: Promise<Partial<EarlyAnswer>>) {
  vi.stubGlobal('earlyAnswers', new Map([[earlyKey(`${INIT}1`), answer]]));
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([takeEarlyAnswer])), provideHttpClientTesting()],
  });
  return firstValueFrom(TestBed.inject(HttpClient).get(`${INIT}2`, { observe: 'response' }));
}

it('takes an early answer over once, whatever its time stamp, and asks the next time', async () => {
  const headers = { date: 'Mon, 05 Jan 2026 05:00:00 GMT' };
  const { body, headers: received } = await askWith(
    Promise.resolve({ status: 200, headers, text: '{"app":{}}' }),
  );
  expect([body, received.get('Date')]).toEqual([{ app: {} }, headers.date]);

  // The first request took the entry out of the map, so this one goes through to the backend.
  TestBed.inject(HttpClient).get(`${INIT}3`).subscribe();
  TestBed.inject(HttpTestingController).expectOne(`${INIT}3`);
});

// A 503 keeps its plain text as the error, while a 200 must hold JSON and fails when that is cut
// off.
it.each([
  ['a refusal', Promise.resolve({ status: 503, text: 'Closed' }), { status: 503, error: 'Closed' }],
  [
    'half a body',
    Promise.resolve({ status: 200, text: '{"app' }),
    { status: 200, error: { text: '{"app' } },
  ],
  ['no connection', Promise.reject(new TypeError('Failed to fetch')), { status: 0 }],
])('fails with %s as a request of its own would', async (_case, answer, failure) => {
  // Turns the rejection into a value. A success would arrive here as a response and fail the next
  // check.
  const error = await askWith(answer).catch((reason: unknown) => reason);
  expect(error).toBeInstanceOf(HttpErrorResponse);
  expect(error).toMatchObject(failure);
});
