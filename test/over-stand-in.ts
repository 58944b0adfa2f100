import {
  HttpBackend,
  HttpErrorResponse,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import type { Provider } from '@angular/core';
import { defer } from 'rxjs';
import { Backend } from '../backend/backend';

/**
 * A stand-in back end of the test's own, and the provider that sends all requests to it without a
 * network. It goes by the test's clock.
 */
export function overStandIn(): { backend: Backend; provider: Provider } {
  const backend = new Backend();
  async function send(request: HttpRequest<unknown>) {
    const { method, headers, urlWithParams } = request;
    const response = await backend.app.request(urlWithParams, {
      method,
      headers: headers.keys().map((name): [string, string] => [name, headers.get(name) ?? '']),
      body: request.body as string | null,
    });
    const { ok, status } = response;
    const isJson = response.headers.get('content-type')?.includes('json');
    const body: unknown = await (isJson ? response.json() : response.text());
    if (!ok) throw new HttpErrorResponse({ status, error: body });
    return new HttpResponse({ status, body });
  }
  const handle = (request: HttpRequest<unknown>) => defer(() => send(request));
  return { backend, provider: { provide: HttpBackend, useValue: { handle } } };
}
