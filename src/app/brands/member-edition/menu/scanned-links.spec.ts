/*
 * Scans codes in a running app and compares everything that may follow: requests sent, the address
 * reached, alerts, windows opened outside and links opened in the phone's container. The helper
 * scan does the whole round and returns these five as one object. The tables go from codes settled
 * without a request, through those the ordering service has to explain, to the settings that open
 * links in the container or keep them in the app.
 */
import { TestBed } from '@angular/core/testing';
import { routerAtRest, visit, type VisitOptions } from '@test/fakes/browser-history';
import { FakePhone, type Operation } from '@test/fakes/fake-phone';
import { ScannedLinks } from './scanned-links';

const HOME = '/app/home/brand/48';
const OWN = 'https://scan.tessaly.example/t/7';
const INVALID = expect.stringContaining('not the code of one of our tables');

/**
 * The addresses that the phone was asked to open, in the order of the calls.
 */
const linksOf = (phone: FakePhone, operation: Operation) =>
  phone.callsOf(operation).map((call) => (call as { url: string }).url);

/** Scans a code. The ordering service gives the answers in its two formats, or fails. */
async function scan(text: string, answers: object[] = [], options: VisitOptions = {}) {
  // The brand 48 and the domain order.example set here are what later rows are measured against.
  const { http, phone } = await visit(HOME, {
    ...options,
    context: { brandId: 48, domain: { name: 'order.example' } },
  });
  const alert = vi.spyOn(window, 'alert').mockReturnValue();
  const open = vi.spyOn(window, 'open').mockReturnValue(window);
  // Takes the requests left from opening the page off the list, so that they do not mix with those
  // of the scan.
  http.match(() => true);
  TestBed.inject(ScannedLinks).processQRContent(text);
  const requests = http.match(({ url }) => url.startsWith('https://'));
  // Answers go by position: the first to format=json, the second to debug=true. A missing one
  // becomes a 500, so an empty list means that both requests fail.
  requests.forEach((request, index) =>
    answers[index]
      ? request.flush(answers[index])
      : request.flush('', { status: 500, statusText: 'Error' }),
  );
  return {
    asked: requests.map(({ request }) => request.urlWithParams),
    address: await routerAtRest(),
    alerts: alert.mock.calls.flat(),
    outside: open.mock.calls.map(([url]) => url),
    inContainer: linksOf(phone, 'core.openBrowser'),
  };
}

describe('a scanned code', () => {
  // Each row names just what differs from this, so an unexpected alert or window makes it fail.
  const nothing = { asked: [], address: HOME, alerts: [], outside: [], inContainer: [] };
  const asked = [`${OWN}?format=json&locale=en`, `${OWN}?debug=true&locale=en`];

  it.each([
    ['hello', { alerts: [INVALID] }],
    ['https://evil.example/scan?x=1', { outside: ['https://evil.example/scan?x=1'] }],
    ['https://evil.example/queue/store/481/x', { address: '/queue/store/481?back=true' }],
  ])('%s leads to %j, and nobody is asked', async (text, expected) => {
    expect(await scan(text)).toEqual({ ...nothing, ...expected });
  });

  it.each([
    [[{ redirect: '/queue/store/481' }, {}], { address: '/queue/store/481?back=true' }],
    [[{}, { data: { target: '/queue/store/481' } }], { address: '/queue/store/481?back=true' }],
    [[{ params: { store: 481, spot: 5, key: 'K' } }, {}], { outside: [OWN] }],
    [[], { outside: [OWN] }],
  ])('of our own, answered with %j, leads to %j', async (answers, expected) => {
    expect(await scan(OWN, answers)).toEqual({ ...nothing, asked, ...expected });
  });

  // The host of the code is replaced by order.example. In the first row %26 has to stay encoded,
  // or the spot 'A&1' would break in two. A brand in the link, such as 3, is kept; without one,
  // the second row gets 48 from the context.
  it.each([
    ['/x?storeId=481&spot=A%261&key=K', '/home/store/481?spot=A%261&key=K&mode=byod&storeId=481'],
    ['/store/481?mode=dinein&spot=5&key=K', '/order/store/481/mode/dinein?spot=5&key=K&brandId=48'],
    ['/order/store/7/mode/takeaway?brandId=3', '/order/store/7/mode/takeaway?brandId=3'],
  ])('%s opens %s in the container of the phone app', async (path, opened) => {
    const options = { phone: new FakePhone(), settings: { app: { useSdkForOrderingInApp: true } } };
    const { inContainer } = await scan(`https://anywhere.example${path}`, [], options);
    expect(inContainer).toEqual([expect.stringContaining(`https://order.example${opened}`)]);
  });

  // Brand 49 is not the 48 of the context. Without a brand the redirect decides by its host, so
  // order.example in the query of another host does not count. The store '1/../2' is refused even
  // though its brand fits.
  it.each<[object, string, boolean]>([
    [{ brand: 48, store: 481 }, '', true],
    [{ brand: 49, store: 491 }, '', false],
    [{ store: 481 }, 'https://order.example/store/481', true],
    [{ store: 481 }, 'https://evil.example/?order.example', false],
    [{ brand: 48, store: '1/../2' }, '', false],
    [{}, '', false],
  ])('where links stay in the app, %j behind "%s" opens: %s', async (params, redirect, opens) => {
    const app = { useSdkForOrderingInApp: true, enabledQrcodeHandleInSlideMenu: true };
    const options = { phone: new FakePhone(), settings: { app } };
    // One answer is given, so the second request fails, and the first must be enough.
    const { inContainer, alerts, outside } = await scan(OWN, [{ params, redirect }], options);
    expect([inContainer.length, alerts, outside]).toEqual([+opens, opens ? [] : [INVALID], []]);
  });
});
