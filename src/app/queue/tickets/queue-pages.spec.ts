import { TestBed } from '@angular/core/testing';
import { Router, type Routes } from '@angular/router';
import { ANY_ROUTE, routerAtRest, visit } from '@test/fakes/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { settle } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { words } from '@test/render';
import { Observable, of } from 'rxjs';
import { takeTicket } from '../../../../backend/queueing/line';
import type { World } from '../../../../backend/world';
import { LIVE_DOCUMENTS, type LiveClient } from '../../core/backend/live/live-documents';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { MainContext } from '../../core/context/main-context';
import { QUEUE_STORAGE_KEY, QueueContextStore } from '../../engine/queue/queue-context-store';
import { Data } from '../../model/data';
import { Ticket } from '../../model/member/ticket';
import { QueueModule } from '../queue.module';

const routes: Routes = [{ path: 'queue', loadChildren: () => QueueModule }, ...ANY_ROUTE];

/** The live documents of the stand-in, without a network. */
function liveClient({ live }: World): LiveClient {
  // Makes an observable of a reader: it emits once on subscribing and again when the world calls
  // back. What `live.follow` returns serves as the teardown.
  const follow = <T>(read: () => unknown) =>
    new Observable<T>((subscriber) => {
      // Cloned, so that a page keeps the state at the time of sending. A shared object would
      // change under it as soon as a test alters the world.
      const send = () => subscriber.next(structuredClone(read()) as T);
      send();
      return live.follow(send);
    });
  return {
    user: () => of({ uid: 'guest', getIdTokenResult: async () => ({ claims: {} }) }),
    signIn: async () => undefined,
    document: (path) => follow(() => live.document(path)),
    // The value goes as text, so 51 and "51" ask for the same.
    query: (collection, field, value) => follow(() => live.query(collection, field, `${value}`)),
  };
}

/** The phone has ordered at the Harbour, and holds the session "mine". */
async function open(address: string, prepare?: (world: World) => void) {
  const { backend, provider } = overStandIn();
  const { world, faults } = backend;
  world.signIn(world.members[0], 'mine');
  // Runs after the sign-in and before the first visit, so tickets placed here exist before a page
  // asks for them.
  prepare?.(world);
  const documents = { provide: LIVE_DOCUMENTS, useValue: async () => liveClient(world) };
  await visit('/start', { routes, providers: [provider, documents] });
  TestBed.inject(ConfigService).setSessionId('mine');
  // The context holds store 6 while many addresses here name store 5. A page that took its store
  // from the context would show "Harbour".
  const harbour = makeStore({ id: 6, name: 'Harbour' });
  Object.assign(TestBed.inject(MainContext), { store: harbour });
  const go = async (to: string) => {
    await TestBed.inject(Router).navigateByUrl(to);
    await routerAtRest();
  };
  const text = () => {
    // Change detection runs first, so that the text read is up to date.
    TestBed.tick();
    return words(document.body);
  };
  const tap = async (label: string) => {
    // The button may come with a later answer, so its label is awaited. The label must be the
    // button's whole text, or none is found and the click throws.
    await vi.waitFor(() => expect(text()).toContain(label));
    [...document.querySelectorAll('button')].find((one) => words(one) === label)!.click();
  };
  const shows = (part: string | RegExp) => vi.waitFor(() => expect(text()).toMatch(part));
  const asked = (path: string) =>
    vi.waitFor(() => expect(backend.requestsTo(path)).toHaveLength(1));
  return { world, faults, go, text, tap, shows, asked, start: () => go(address) };
}

/**
 * In these tests the first ticket taken gets the id 301 and the next 302. Two seats lead to an A
 * number, six to a C number.
 */
const take = (world: World, seats: number, session = 'mine') =>
  takeTicket(world, { storeId: '5', seats: `${seats}`, session });

const HELD_ELSEWHERE = { id: 301, storeId: 6, queueId: 61, number: 'A3', status: 'waiting' };

describe('a store’s queue', () => {
  // A row holds the ticket, a text that must show and one that must not. In the last the status is
  // still "waiting", but an `expire` of 1 is long past, so the ticket no longer counts.
  it.each<[object, string, string]>([
    [{ status: 'waiting', storeId: 5 }, 'View my ticket', 'Take a ticket'],
    [{ status: 'waiting', storeId: 6 }, 'the queue of another store', 'Take a ticket'],
    [{ status: 'cancelled', storeId: 5 }, 'Take a ticket', 'View my ticket'],
    [{ status: 'waiting', storeId: 5, expire: 1 }, 'Take a ticket', 'View my ticket'],
  ])('with the ticket %j shows "%s"', async (ticket, shown, missing) => {
    const page = await open('/queue/store/5');
    const state = TestBed.inject(QueueContextStore);
    state.ticket = Data.toData(Ticket, { id: 301, ...ticket });
    await page.start();
    await page.shows(shown);
    expect(page.text()).not.toContain(missing);
  });

  it('names no store but its own, and begins anew for the next', async () => {
    const page = await open('/queue/store/5');
    // Holding the store's answer leaves time to read the page before it: the title must be the
    // general one, not the name from the context.
    const release = page.faults.hold('queue/store/5');
    await page.start();
    await page.shows('Queue at a store');
    expect(page.text()).not.toContain('Harbour');
    release();
    await page.shows('Star Street');
    // The same route with another id: what was shown of store 5 must go.
    await page.go('/queue/store/6');
    await page.shows('We are closed right now');
    expect(page.text()).not.toContain('Star Street');
  });

  it('rests while another page is in front, and catches up on the way back', async () => {
    const page = await open('/queue/store/5');
    await page.start();
    await page.shows('Half Moon Star Street');
    await page.go('/order/store/6');
    const context = TestBed.inject(MainContext);
    const orderedAt = (context.store = makeStore({ id: 6 }));
    // The language changes while the order page is in front. A queue page still at work could now
    // put its own store into the context; `toBe` compares identity, so even an equal copy would
    // fail.
    TestBed.inject(SubscribeService).next('language', 'zh');
    await routerAtRest();
    expect(context.store).toBe(orderedAt);
    // The Chinese name after the step back shows that the page has caught up with the change it
    // rested through.
    history.back();
    await page.shows('半月 星街店');
  });

  it('drops a ticket that the store has cancelled', async () => {
    const page = await open('/queue/store/5', (world) => void take(world, 2));
    // A copy, so the phone's ticket still says "waiting" when the one in the world is cancelled,
    // and the page has to learn of it from the backend.
    const held = Data.toData(Ticket, { ...page.world.tickets[0] });
    TestBed.inject(QueueContextStore).ticket = held;
    page.world.tickets[0].status = 'cancelled';
    await page.start();
    await page.shows('Take a ticket');
  });

  it.each([
    ['waiting', 'the queue of another store', 'Take a ticket'],
    ['served', 'Take a ticket', 'View my ticket'],
    ['lost', 'Take a ticket', 'View my ticket'],
  ])('begins with the stored ticket of another store, if it waits: %s', async (...row) => {
    const [status, shown, missing] = row;
    const page = await open('/queue/store/5', ({ tickets }) => {
      // The phone remembers the ticket in all three rows, but in the row "lost" the world has none
      // under that id.
      if (status !== 'lost') tickets.push({ ...HELD_ELSEWHERE, status });
    });
    const stored = { ticket: HELD_ELSEWHERE };
    TestBed.inject(ConfigService).setLocal(QUEUE_STORAGE_KEY, stored);
    await page.start();
    // A page that is still loading lacks the unwanted text too, so the request for the ticket is
    // awaited and settled before the checks.
    await page.asked('queue/ticket/301');
    await settle();
    await page.shows(shown);
    expect(page.text()).not.toContain(missing);
  });

  it('goes by the store’s clock', async () => {
    // 19:00 at +08:00 is 11:00 in UTC, so a reading by another zone gives another hour. `Date`
    // alone is faked; the timers that the waiting needs keep running.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-01-05T19:00+08:00') });
    const page = await open('/queue/store/7');
    await page.start();
    await page.shows('Take a ticket');
  });

  it('moves while the guest looks at it', async () => {
    const page = await open('/queue/store/5');
    await page.start();
    await page.shows('Now callingA9');
    // The world moves from A9 to A10 without a tap or a navigation, so the page has to follow by
    // itself.
    page.world.callNext(51);
    await page.shows('Now callingA10Waiting1');
  });
});

describe('a ticket', () => {
  it('is that of the address, whichever the phone holds', async () => {
    const page = await open('/queue/store/5/ticket/302', (world) => {
      take(world, 2);
      take(world, 6);
    });
    const [first] = page.world.tickets;
    const { queues } = page.world.knownStore(5);
    // The phone holds ticket 301 and the store's first queue, while the address names 302. The
    // number C1 belongs to the second ticket, taken for six.
    Object.assign(TestBed.inject(QueueContextStore), { ticket: first, queue: queues![0] });
    await page.start();
    await page.shows('Your number isC1');
  });

  it('watches its own queue, also when the store answers first', async () => {
    const page = await open('/queue/store/5/ticket/301?queueId=53', (world) => void take(world, 6));
    // The ticket's answer is held while the page starts, which lets the store's answer come first.
    const release = page.faults.hold('queue/ticket/301');
    await page.start();
    release();
    await page.shows('Parties ahead of you: 1');
    // Both queues move, but the address names 53. A page that watched 51 instead would show an A
    // number, not C1.
    page.world.callNext(51);
    page.world.callNext(53);
    await page.shows('Now callingC1 It is your turn');
  });

  it('of another phone cannot be cancelled', async () => {
    const page = await open('/queue/store/5/ticket/301', (world) => void take(world, 2, 'other'));
    await page.start();
    await page.tap('Cancel the ticket');
    await page.tap('OK');
    await page.shows('Only the phone that took this ticket can cancel it.');
    // After the refusal the ticket must still be on the page.
    expect(page.text()).toContain('Your number isA12');
  });

  it.each([
    ['', 'Order while you wait', '/order/store/5/mode/preorder'],
    ['?quickOrder=true', 'Back to my saved order', '/order/store/5/order-saved?back=true'],
  ])('opened with "%s" leads on by "%s"', async (query, button, address) => {
    const page = await open(`/queue/store/5/ticket/301${query}`, (world) => void take(world, 2));
    await page.start();
    await page.tap(button);
    expect(await routerAtRest()).toBe(address);
  });
});

it.each([
  ['/queue/store/5', 'queue/store', 'How many are you?'],
  ['/queue/store/5/ticket/301', 'queue/ticket/301', 'Your number isA12'],
  ['/queue/ticket/301', 'queue/ticket/301', 'Your number isA12'],
])('%s offers to try again when it cannot be loaded', async (address, request, content) => {
  // Another session took the ticket, so this phone holds none: the store's page asks for the
  // party's size, while the ticket's addresses still show A12.
  const page = await open(address, (world) => void take(world, 2, 'other'));
  page.faults.fail(request, { status: 500 });
  await page.start();
  await page.shows('This page could not be loaded.');
  // Nothing in the test lifts the fault, so the first load must fail and the one after this tap
  // must succeed on the same path.
  await page.tap('Try again');
  await page.shows(content);
});
