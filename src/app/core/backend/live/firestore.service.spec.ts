import { TestBed } from '@angular/core/testing';
import { API, type AppOptions, settle, setUpApp } from '@test/pages/app';
import { of } from 'rxjs';
import { DELAYS } from '../../../util/delays';
import { documentOfAddress } from './document-address';
import { FirestoreService, type LiveOrder } from './firestore.service';
import { LiveAccess } from './live-access';
import { LIVE_DOCUMENTS } from './live-documents';

const addressOf = (id: number) =>
  `https://db.example/v1/projects/P/databases/(default)/documents/Order/${id}?apiKey=K`;

class FakeEventSource {
  static open: FakeEventSource[] = [];
  onmessage?: (event: { data: string }) => void;

  constructor(readonly url: string) {
    FakeEventSource.open.push(this);
  }

  close() {
    FakeEventSource.open = FakeEventSource.open.filter((source) => source !== this);
  }

  send(data: unknown) {
    this.onmessage?.({ data: JSON.stringify(data) });
  }

  publish(orderId: number, ...documents: unknown[]) {
    for (const document of documents) this.send({ path: `Order/${orderId}`, document });
  }
}

describe('FirestoreService', () => {
  function start(context: AppOptions['context'] = {}) {
    const { http } = setUpApp({
      document: { profile: { api: API, liveDocuments: '/live' } },
      context,
    });
    return { http, service: TestBed.inject(FirestoreService) };
  }

  async function connection(): Promise<FakeEventSource> {
    await vi.waitUntil(() => FakeEventSource.open.length > 0, 10_000);
    return FakeEventSource.open[0];
  }

  beforeEach(() => {
    FakeEventSource.open = [];
    vi.stubGlobal('EventSource', FakeEventSource);
  });

  it.each([
    [addressOf(7), { collection: 'Order', id: '7' }],
    ['/order/status/123.json', { collection: 'Order', id: '123' }],
  ])('finds the document of %s', (address, expected) => {
    expect(documentOfAddress(address)).toEqual(expected);
  });

  it('sets a project up once', () => {
    const { service } = start();
    service.switchContext({ statusUrl: addressOf(1) });
    expect(service.app).toEqual({ name: 'P', options: { projectId: 'P', apiKey: 'K' } });
    expect(service.getFirebaseApp(addressOf(2))).toBe(service.app);
  });

  it('merges only newer versions into an order, until it is stopped', async () => {
    const order: LiveOrder = { id: 7, statusUrl: addressOf(7) };
    const handle = start().service.listenOrder(order);
    const seen: unknown[] = [];
    handle?.$onContentUpdate.subscribe(({ status }) => seen.push(status));

    const source = await connection();
    expect(source.url).toBe('/live/document?path=Order%2F7');
    source.publish(7, null, { update: 2, status: 'paid' }, { update: 2, status: 'same' });
    source.publish(7, { update: 1, status: 'older' }, { update: 3, status: 'ready' });
    expect(seen).toEqual(['paid', 'ready']);
    expect(order).toMatchObject({ id: 7, update: 3 });

    handle?.unsub();
    expect(FakeEventSource.open).toEqual([]);
  });

  it('carries the documents of all projects over one connection', async () => {
    const { service } = start();
    const urls = () => FakeEventSource.open.map(({ url }) => url);
    const seen: string[] = [];
    const follow = (id: number, statusUrl = addressOf(id)) => {
      const handle = service.listenContent<LiveOrder>({ statusUrl });
      handle.$onContentUpdate.subscribe(({ status }) => seen.push(`${id} ${status}`));
      return handle;
    };
    const first = follow(7);
    follow(8, '/order/status/8.json');
    await expect.poll(urls).toEqual(['/live/document?path=Order%2F7&path=Order%2F8']);
    (await connection()).publish(8, { status: 'paid' });

    first.unsub();
    await expect.poll(urls).toEqual(['/live/document?path=Order%2F8']);
    (await connection()).publish(8, { status: 'paid' }, { status: 'ready' });
    expect(seen).toEqual(['8 paid', '8 ready']);
  });

  it('listens to nothing without a project, without an id, or when stopped at once', async () => {
    const { service } = start();
    expect(service.listenContentById('Inventory', 'S-5', {})).toBeUndefined();
    expect(service.listenOrder({ statusUrl: addressOf(7) })).toBeUndefined();
    service.listenContent({ statusUrl: addressOf(7) }).unsub();

    service.listenContent({}, addressOf(8));
    await connection();
    expect(FakeEventSource.open.map(({ url }) => url)).toEqual(['/live/document?path=Order%2F8']);
  });

  it('signs in anonymously and then answers queries', async () => {
    const { service } = start();
    const queues: unknown[] = [];
    TestBed.inject(LiveAccess).switchContextAnon({ statusUrl: addressOf(1) }, (user) => {
      if (!user) return;
      service
        .getFirestore()
        .query('Queue', 'storeId', 5)
        .subscribe((list) => queues.push(list));
    });

    const source = await connection();
    source.send([{ id: 'A' }]);
    expect(source.url).toBe('/live/query?collection=Queue&field=storeId&value=5');
    expect(queues).toEqual([[{ id: 'A' }]]);
  });

  it('follows an order also when the code for it arrives only at the second try', async () => {
    vi.useFakeTimers();
    const client = { document: () => of({ update: 1, status: 'ready' }) };
    const load = vi.fn().mockRejectedValueOnce(new TypeError('Failed')).mockResolvedValue(client);
    setUpApp({ providers: [{ provide: LIVE_DOCUMENTS, useValue: load }] });
    const order: LiveOrder = { id: 7, statusUrl: addressOf(7) };
    TestBed.inject(FirestoreService).listenOrder(order);
    await vi.advanceTimersByTimeAsync(DELAYS.liveReconnect);
    expect(order.status).toBe('ready');
  });

  it('polls for a store in mainland China, through failures, until the order has ended', async () => {
    vi.useFakeTimers();
    const { http, service } = start({ store: { id: 5, country: 'CN' } });
    const seen: unknown[] = [];
    service
      .listenOrder<LiveOrder>({ id: 7 })
      ?.$onContentUpdate.subscribe((order) => seen.push(order.status));
    await settle();
    const nextPoll = () => {
      vi.advanceTimersByTime(10_000);
      return http.match(`${API}/api/v1/menu/order/7.json?locale=multi`).at(0);
    };

    nextPoll()?.flush('', { status: 500, statusText: 'Failed' });
    const slow = nextPoll();
    nextPoll()?.flush({ data: { status: 'ready', update: 2 } });
    slow?.flush({ data: { status: 'paid', update: 1 } });
    nextPoll()?.flush({ data: { status: 'cancelled', update: 3 } });
    expect(seen).toEqual(['ready', 'cancelled']);
    expect(nextPoll()).toBeUndefined();
  });
});
