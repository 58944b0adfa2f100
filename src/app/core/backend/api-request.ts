import { HttpClient, HttpHeaders, HttpParams, type HttpResponse } from '@angular/common/http';
import type { Injector } from '@angular/core';
import {
  map,
  type MonoTypeOperatorFunction,
  type Observable,
  tap,
  throwError,
  timeout,
} from 'rxjs';
import { Data } from '../../model/data';
import { DELAYS } from '../../util/delays';
import { isObject } from '../../util/is-object';
import type { ApiAnswer } from './api-answer';
import { ApiBridge } from './api-bridge';
import { hasDotSegment } from './api-path';
import { ConfigService } from './profile/config.service';

export type HttpMethod = 'get' | 'post' | 'put' | 'delete';

export interface BasicAuthProvider {
  /** User and password, encoded. */
  getAuth(): string;
}

const JSON_TYPE = 'application/json';
const FORM_TYPE = 'application/x-www-form-urlencoded';

/**
 * Composes and sends the requests of one owner. Fill the fields and call `getJson` in one go: the
 * instance is shared by all requests of that owner.
 */
export class ApiRequest {
  method: HttpMethod = 'get';
  /** A path of the API, beginning with "/", or an absolute address. */
  url?: string;
  /** Query or form parameters. Members without a value are deleted from this very record. */
  params: object = {};
  /** Sent as JSON. */
  body?: unknown;
  headers: object = {};
  /** Uploaded as the field "data" of a multipart form. */
  file?: Blob;
  shouldAuth = false;
  authorization?: BasicAuthProvider;
  /** 0 means no limit. */
  timeoutTime: number = DELAYS.requestTimeout;
  isMenu = false;

  private readonly http: HttpClient;
  private readonly configService: ConfigService;
  private readonly apiBridge: ApiBridge;

  constructor(injector: Injector) {
    this.http = injector.get(HttpClient);
    this.configService = injector.get(ConfigService);
    this.apiBridge = injector.get(ApiBridge);
  }

  /** Whether the member's session goes along. */
  auth(shouldAuth: boolean): this {
    this.shouldAuth = shouldAuth;
    return this;
  }

  /** Basic authorisation of this request, in place of the session. */
  basicAuth(provider: BasicAuthProvider): this {
    this.authorization = provider;
    return this;
  }

  getHost(): string {
    return this.configService.getApi();
  }

  /**
   * Builds the request, which goes out when it is subscribed to, and resets the fields. It yields
   * the answer's body; an upload yields the HTTP client's events instead.
   */
  getJson<T = ApiAnswer>(): Observable<T> {
    try {
      return (this.doHttp() as Observable<T>).pipe(this.noteSession());
    } finally {
      this.clear();
    }
  }

  clear(): void {
    this.method = 'get';
    this.url = this.body = this.file = this.authorization = undefined;
    this.params = {};
    this.headers = {};
    this.shouldAuth = this.isMenu = false;
    this.timeoutTime = DELAYS.requestTimeout;
  }

  private doHttp(): Observable<unknown> {
    if (this.url?.startsWith('/') && hasDotSegment(this.url)) {
      return throwError(() => new Error('This path leads elsewhere than it reads.'));
    }
    const address = this.getAddress();
    const headers = this.getDefaultHeaders(address);
    const params = this.getParams();
    const method = this.method.toUpperCase();

    if (this.file && this.sendsBody) {
      const body = new FormData();
      body.append('data', this.file);
      const options = { body, headers, params, reportUploadProgress: true };
      return this.http.request(method, address, { ...options, observe: 'events' });
    }
    const sessionId = headers.get('sid');
    return this.http
      .request<ApiAnswer>(method, address, { ...this.encode(headers, params), observe: 'response' })
      .pipe(
        this.timeoutError(),
        map((response) => this.processJson(response, sessionId)),
      );
  }

  private get sendsBody(): boolean {
    return this.method === 'post' || this.method === 'put';
  }

  private getAddress(): string {
    const url = this.url ?? '';
    if (url.startsWith('/')) {
      const menuHost = this.isMenu && this.configService.getMenuApi();
      if (menuHost) return menuHost + url;
    }
    const address = url.startsWith('/') ? this.getHost() + url : url;
    return this.configService.isPrd() ? address : this.apiBridge.translateUrl(address, this);
  }

  private getParams(): HttpParams {
    let params = new HttpParams();
    for (const [name, value] of Object.entries(this.params ?? {})) {
      if (value === null || value === undefined) Reflect.deleteProperty(this.params, name);
      else for (const element of [value].flat()) params = params.append(name, String(element));
    }
    const locale = this.configService.getLocale();
    const namesLocale = params.has('locale') || this.url?.includes('locale');
    return locale && !namesLocale ? params.append('locale', locale) : params;
  }

  private getDefaultHeaders(address: string): HttpHeaders {
    let headers = new HttpHeaders();
    for (const [name, value] of Object.entries(this.headers ?? {})) {
      if (value !== null && value !== undefined) headers = headers.set(name, String(value));
    }
    if (this.authorization) {
      headers = headers.set('AUTHORIZATION', `Basic ${this.authorization.getAuth()}`);
    } else if (this.shouldAuth) {
      const sessionId = headers.get('sid') || this.configService.getSessionId();
      if (sessionId) headers = headers.set('sid', String(sessionId));
    }
    // Scanned links are fetched this way too, and the device id alone signs a guest in.
    return this.configService.isOwnHost(address)
      ? headers.set('deviceId', String(this.configService.getDeviceId()))
      : headers.delete('sid').delete('deviceId');
  }

  /** Puts the parameters into the query, or into a form when there is no other body to send. */
  private encode(headers: HttpHeaders, params: HttpParams) {
    const typed = (type: string) => headers.set('Content-Type', type);
    if (!this.sendsBody) {
      return { params, headers: this.method === 'get' || this.body ? headers : typed(FORM_TYPE) };
    }
    return this.body
      ? { params, headers: typed(JSON_TYPE), body: JSON.stringify(this.body, Data.JsonReplacer) }
      : { headers: typed(FORM_TYPE), body: params.toString().replace(/\+|%2B/g, '%2b') };
  }

  /** Adds the server's time, and the session under which the record was asked for. */
  private processJson({ body, headers }: HttpResponse<ApiAnswer>, sessionId: string | null) {
    const date = headers.get('Date');
    if (!date || !body || typeof body !== 'object') return body;
    body.time = Date.parse(date);
    const { data } = body;
    if (sessionId && isObject(data) && !Array.isArray(data)) data['sessionId'] ||= sessionId;
    return body;
  }

  /** That which is held, whatever the request itself carries. */
  private noteSession<T>(): MonoTypeOperatorFunction<T> {
    const held = this.configService.getSessionId();
    return tap({ error: (error: unknown) => this.configService.noteFailure(error, held) });
  }

  private timeoutError<T>(): MonoTypeOperatorFunction<T> {
    if (this.timeoutTime === 0) return tap({ complete: () => console.log('no timeout') });
    const fail = () => throwError(() => new Error('timeout error'));
    return timeout({ first: this.timeoutTime, with: fail });
  }
}
