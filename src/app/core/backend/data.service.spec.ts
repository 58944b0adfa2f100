/*
 * Drives `DataService` against Angular's HTTP testing controller and checks what leaves, such as
 * address, headers and body, and what callers receive. `start` sets up the app with session S1 and
 * device D1, and `send` subscribes to a call and catches its request. A test then inspects the
 * request or answers it and awaits the result. Cache, clock, time-out and the change of session in
 * mid-flight are covered too.
 */
import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { API, type AppOptions, setUpApp } from '@test/pages/app';
import { firstValueFrom, type Observable } from 'rxjs';
import { TimeService } from '../../util/time/time.service';
import { ApiBridge } from './api-bridge';
import { apiPath } from './api-path';
import { DataService } from './data.service';
import { ConfigService } from './profile/config.service';

const DATE = 'Mon, 05 Jan 2026 05:00:00 GMT';
const TIME = Date.parse(DATE);
const FORM = 'application/x-www-form-urlencoded';

describe('DataService and its request builder', () => {
  let http: HttpTestingController;
  let data: DataService;
  let config: ConfigService;

  // Runs before each test; a test that needs other options calls it again, which replaces `http`,
  // `data` and `config`. Options are spread last, so a `context` given there replaces the default
  // one whole.
  function start(options?: AppOptions) {
    ({ http } = setUpApp({ context: { domain: { name: 'order.example' } }, ...options }));
    data = TestBed.inject(DataService);
    config = TestBed.inject(ConfigService);
    config.setSessionId('S1');
    config.setDeviceId('D1');
  }

  function send(call: Observable<unknown>) {
    // `firstValueFrom` subscribes at once, which is what sends the request; `expectOne` would find
    // nothing before it. It also takes the request off the open list, so a later `send` meets just
    // its own.
    const result = firstValueFrom(call);
    const pending = http.expectOne(() => true);
    const answer = (body: object, headers: Record<string, string> = { Date: DATE }) => {
      pending.flush(body, { headers });
      return result;
    };
    return { request: pending.request, pending, result, answer };
  }

  beforeEach(() => start());

  // Columns are the request line, the call, the content type and the body. The null `b` vanishes
  // and the list `a` is repeated. A locale already in the address is not added again. In a form
  // the plus sign becomes %2b, since a bare one would be read as a space, while JSON keeps it.
  // Members beginning with an underscore are left out, nested ones too.
  it.each<[string, () => Observable<unknown>, string | null, string | null]>([
    ['GET /x?a=1&a=2&locale=en', () => data.get('/x', { a: [1, 2], b: null }), null, null],
    ['GET /x?locale=multi', () => data.get('/x?locale=multi'), null, null],
    ['POST /x', () => data.postWithParams('/x', { p: '+1 2' }), FORM, 'p=%2b1%202&locale=en'],
    ['PUT /x', () => data.put('/x', null), FORM, 'locale=en'],
    ['DELETE /x?id=3&locale=en', () => data.deleteWithParams('/x', { id: 3 }), FORM, null],
    [
      'POST /x?id=3&locale=en',
      () => data.postWithBody('/x', { p: '+', _a: 1, c: { _d: 1 } }, { id: 3 }),
      'application/json',
      '{"p":"+","c":{}}',
    ],
  ])('sends %s', (line, call, type, body) => {
    const { request } = send(call());
    expect(`${request.method} ${request.urlWithParams.replace(API, '')}`).toBe(line);
    expect([request.headers.get('Content-Type'), request.body]).toEqual([type, body]);
  });

  // "%2E." counts as "..". `apiPath` encodes the slashes of its id, so that stays one segment, and
  // dots after the question mark are no part of the path.
  it.each([
    ['/store/../crm/sharepoint.json?type=send', false],
    ['/store/%2E./crm/sharepoint.json', false],
    [apiPath`/store/${'../crm/sharepoint.json?type=send'}.json`, true],
    ['/store/5.json?next=/../home', true],
  ])('asks for %s: %s', async (path, isAsked) => {
    const answer = firstValueFrom(data.get(path));
    // A refused path sends nothing, where `expectOne` would throw; `match` gives an empty list
    // instead.
    const [request] = http.match(() => true);
    expect(!!request).toBe(isAsked);
    if (!isAsked) return expect(answer).rejects.toThrow('elsewhere');
    // The URL parser resolves dot segments as a browser does, so this shows where the request
    // really leads.
    expect(new URL(request.request.url, 'https://order.example').pathname).toContain('/store/');
    request.flush({});
    await answer;
  });

  it('uploads a file in the field "data"', () => {
    const { request } = send(data.postFile('/x', new File(['x'], 'me.png')));
    expect(request.body.get('data').name).toBe('me.png');
    expect(request.reportUploadProgress).toBe(true);
  });

  // Expected are `sid` and `deviceId`, in this order. A `sid` among the extra headers wins over
  // the stored S1. For a foreign host both are removed last, and header names ignore case, so SID
  // and deviceid go as well.
  it.each<[string, () => Observable<unknown>, (string | null)[]]>([
    ['the API', () => data.get('/api/v1/crm/member.json'), ['S1', 'D1']],
    ["the brand's domain", () => data.get('https://table.order.example/qr'), ['S1', 'D1']],
    ['a call without session', () => data.getRaw('/x'), [null, 'D1']],
    ['another table', () => data.postWithParams('/x', {}, { sid: 'T' }), ['T', 'D1']],
    ['a stranger', () => data.get('https://evil.example/scan?x=1&format=json'), [null, null]],
    [
      'a stranger, in extra headers',
      () => data.getRawWithHeaders('https://evil.example', {}, true, { SID: 'T', deviceid: 'D' }),
      [null, null],
    ],
  ])('session and device id for %s', (_, call, expected) => {
    const { headers } = send(call()).request;
    expect([headers.get('sid'), headers.get('deviceId')]).toEqual(expected);
  });

  it('sends basic authorisation in place of the session, once', () => {
    data.aq.basicAuth({ getAuth: () => 'dTpw' });
    const { headers } = send(data.get('/x')).request;
    expect([headers.get('Authorization'), headers.get('sid')]).toEqual(['Basic dTpw', null]);
    // The provider sits on the shared `ApiRequest`, and `getJson` clears it after building a
    // request, so the second call carries none.
    expect(send(data.get('/x')).request.headers.has('Authorization')).toBe(false);
  });

  it('asks the menu host for menus only', () => {
    start({ settings: { menuApiUrl: 'https://menu.example' } });
    expect(send(data.get('/m', {}, false, false, true)).request.url).toBe('https://menu.example/m');
    expect(send(data.getRaw('/x')).request.url).toBe(`${API}/x`);
  });

  it.each([
    [false, '/v2/x'],
    [true, '/v1/x'],
  ])('with production %s a rewrite rule gives %s', (production, path) => {
    start({ document: { profile: { api: API, production } } });
    // The rule goes in after `start`, into the bridge that the new `DataService` uses. Rules are
    // looked up when a request is built, so one added now still counts.
    TestBed.inject(ApiBridge).rules.push({ method: 'get', match: '/v1/', replace: '/v2/' });
    expect(send(data.get('/v1/x')).request.url).toBe(API + path);
  });

  // `get` yields `data` if it is truthy, else the whole answer: 0 therefore comes back inside its
  // record, with the time added. The session is noted on plain objects without one, not on lists
  // or text.
  it.each([
    [{ data: { id: 1 } }, { id: 1, sessionId: 'S1' }],
    [{ data: { sessionId: 'own' } }, { sessionId: 'own' }],
    [{ data: [] }, []],
    [{ data: 'ok' }, 'ok'],
    [{ data: 0 }, { data: 0, time: TIME }],
  ])('get turns the answer %j into %j', async (body, expected) => {
    // The copy keeps the table's row intact, because the time and the session are written into the
    // body itself.
    expect(await send(data.get('/x')).answer(structuredClone(body))).toEqual(expected);
  });

  it('leaves an answer without a date as it is', async () => {
    // The empty headers replace the default Date. Without it `processJson` returns early, so the
    // session is not added either, although the request carried one.
    expect(await send(data.getRaw('/x', {}, true)).answer({ data: {} }, {})).toEqual({ data: {} });
  });

  it('marks each answer with the session that asked for it', async () => {
    // S1 is read from this request's headers when it is built, so the switch to S2 before the
    // answer does not change its mark.
    const asA = send(data.get('/member'));
    config.setSessionId('S2');
    const asB = send(data.get('/member'));
    expect(await asA.answer({ data: { name: 'A' } })).toEqual({ name: 'A', sessionId: 'S1' });
    expect(await asB.answer({ data: { name: 'B' } })).toEqual({ name: 'B', sessionId: 'S2' });
  });

  it('serves from the cache when asked to, and refreshes it with every answer', async () => {
    await send(data.get('/x', { q: 1 }, true)).answer({ data: ['old'] });
    // No request is answered here, so the value can come from the cache alone. The next call goes
    // to the server, yet overwrites the entry because its key exists already. With q = 2 the key
    // differs, and a request goes out again.
    expect(await firstValueFrom(data.get('/x', { q: 1 }, true))).toEqual(['old']);
    await send(data.get('/x', { q: 1 })).answer({ data: ['new'] });
    expect(await firstValueFrom(data.get('/x', { q: 1 }, true))).toEqual(['new']);
    expect(await send(data.get('/x', { q: 2 }, true)).answer({ data: [2] })).toEqual([2]);
  });

  it('sets the clock by the server only when asked to', async () => {
    const setClock = vi.spyOn(TestBed.inject(TimeService), 'setServerVerifiedTime');
    // This answer has a Date too, and so a time; the clock is left alone because the fourth
    // argument is false.
    await send(data.get('/x')).answer({});
    await send(data.get('/x', {}, false, true)).answer({});
    expect(setClock.mock.calls).toEqual([[TIME]]);
  });

  it('abandons a request after 55 seconds', async () => {
    // Must precede `send`, as the time-out starts its timer on subscription. After 54,999 ms the
    // request is still open; one more makes 55,000, and the time-out unsubscribes, which cancels
    // it.
    vi.useFakeTimers();
    const { pending, result } = send(data.get('/x'));
    vi.advanceTimersByTime(54_999);
    expect(pending.cancelled).toBe(false);
    vi.advanceTimersByTime(1);
    await expect(result).rejects.toThrow('timeout error');
    expect(pending.cancelled).toBe(true);
  });
});
