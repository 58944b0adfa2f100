import type { HttpEvent } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import { TimeService } from '../../util/time/time.service';
import type { ApiAnswer } from './api-answer';
import { ApiRequest, type HttpMethod } from './api-request';

type RequestFields = Partial<
  Pick<ApiRequest, 'params' | 'body' | 'headers' | 'file' | 'shouldAuth' | 'isMenu'>
>;

/** The ordinary calls to the back end. Each yields once, or fails with an `ApiError`. */
@Injectable({ providedIn: 'root' })
export class DataService {
  readonly aq = new ApiRequest(inject(Injector));
  readonly timeService = inject(TimeService);
  /** The results of cached `get` calls, for the whole run. */
  readonly CACHE: Record<string, unknown> = {};

  /** GET with the session. Yields the answer's `data`, or the whole answer when it has none. */
  get<T = unknown>(
    url: string,
    params: object = {},
    useCache = false,
    setServerTime = false,
    isMenu = false,
  ): Observable<T> {
    const key = this.makeCacheKey(url, params);
    if (useCache && this.CACHE[key]) return of(this.CACHE[key] as T);
    return this.send<ApiAnswer | null>('get', url, { params, isMenu }).pipe(
      map((answer) => {
        if (setServerTime && answer?.time) this.timeService.setServerVerifiedTime(answer.time);
        const result = answer?.data || answer;
        if ((useCache && result) || this.CACHE[key]) this.CACHE[key] = result;
        return result as T;
      }),
    );
  }

  /** Yields the whole answer. */
  getRaw<T = ApiAnswer>(url: string, params: object = {}, shouldAuth = false): Observable<T> {
    return this.send('get', url, { params, shouldAuth });
  }

  /** Yields the whole answer. A header `sid` stands in for the stored session. */
  getRawWithHeaders<T = ApiAnswer>(
    url: string,
    params: object = {},
    shouldAuth = false,
    headers: object = {},
  ): Observable<T> {
    return this.send('get', url, { params, shouldAuth, headers });
  }

  /** POST of a JSON body. Yields the whole answer. */
  postWithBody<T = ApiAnswer>(
    url: string,
    body: unknown,
    params: object = {},
    shouldAuth = true,
  ): Observable<T> {
    return this.send('post', url, { body, params, shouldAuth });
  }

  /** POST of a form. Yields the answer's `data`. */
  postWithParams<T = unknown>(url: string, params: object, headers: object = {}): Observable<T> {
    return this.sendForData('post', url, { params, headers });
  }

  /** POST of a JSON body, or of a form when there is no body. Yields the whole answer. */
  postWithBodyAndParamsAndHeaders<T = ApiAnswer>(
    url: string,
    body: unknown,
    params: object,
    headers: object = {},
    shouldAuth = false,
  ): Observable<T> {
    return this.send('post', url, { body, params, headers, shouldAuth });
  }

  /** Yields the upload's progress, then the response, whose body is the answer. */
  postFile<T = ApiAnswer>(url: string, file: Blob, params: object = {}): Observable<HttpEvent<T>> {
    return this.send('post', url, { file, params });
  }

  /** PUT of a JSON body. Yields the answer's `data`. */
  put<T = unknown>(url: string, body: unknown, shouldAuth = true): Observable<T> {
    return this.sendForData('put', url, { body, shouldAuth });
  }

  /** PUT of a form. Yields the answer's `data`. */
  putWithParams<T = unknown>(url: string, params: object): Observable<T> {
    return this.sendForData('put', url, { params });
  }

  /** Yields the answer's `data`. */
  deleteWithParams<T = unknown>(url: string, params: object): Observable<T> {
    return this.sendForData('delete', url, { params });
  }

  makeCacheKey(url: string, params: object): string {
    const pairs = Object.entries(params ?? {}).map(([name, value]) => [name, String(value)]);
    return `${url}?${new URLSearchParams(pairs)}`;
  }

  private send<T>(method: HttpMethod, url: string, fields: RequestFields): Observable<T> {
    return Object.assign(this.aq, { method, url, shouldAuth: true }, fields).getJson<T>();
  }

  private sendForData<T>(method: HttpMethod, url: string, fields: RequestFields): Observable<T> {
    return this.send<ApiAnswer | null>(method, url, fields).pipe(
      map((answer) => answer?.data as T),
    );
  }
}
