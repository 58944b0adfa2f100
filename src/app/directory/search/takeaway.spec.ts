/*
 * Runs the store search against a test backend and compares the requests it receives with the
 * names that are drawn. A test first calls open(), which fills the backend and starts the app, and
 * then find(), which renders the component and waits for its first search. Both rely on the shared
 * backend and position variables. The table at the end checks the automatic choice in the list of
 * web stores.
 */
import { TestBed } from '@angular/core/testing';
import { overStandIn } from '@test/over-stand-in';
import { type AppOptions, settle, setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { Subject } from 'rxjs';
import type { Backend } from '../../../../backend/backend';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import type { GeoPosition } from '../../core/context/directory/directory-state';
import { DirectoryService } from '../../engine/directory/directory.service';
import type { OrderMode } from '../../model/order/order-mode';
import { LocationService } from '../../platform/device/location/location.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import type { StoreSearch } from './results/store-search';
import { WebStoreListComponent } from './results/web-store-list.component';
import { TakeawayComponent } from './takeaway.component';

const HARBOUR = { latitude: 22.287, longitude: 114.161 };

let backend: Backend;
let position: GeoPosition | null;

/** The app, over a stand-in with these stores alone. */
function open(names: string[], options: AppOptions = {}): void {
  const standIn = overStandIn();
  ({ backend } = standIn);
  // Empties the backend's own array in place and keeps its first store as the pattern for the new
  // ones.
  const [plain] = backend.world.stores.splice(0);
  for (const [index, name] of names.entries()) {
    // A name that begins with "Shop" makes an e-shop, which the component does not list.
    const extra = { isEShop: name.startsWith('Shop') };
    const more = { name, extra, features: [], modes: ['takeaway', 'web'] };
    backend.world.stores.push({ ...plain, id: index + 1, ...more });
  }
  setUpApp({ ...options, providers: [standIn.provider] });
  // Reads position at each call, so a test may set it before or after open(), as long as it does
  // so before find().
  vi.spyOn(TestBed.inject(LocationService), 'getGps').mockImplementation((tell) => tell(position));
}

/**
 * By the time this returns, the search on init has run, so the backend may already have one
 * request.
 */
async function find(mode: OrderMode = 'takeaway') {
  const list = render(TakeawayComponent, { mode });
  await settle();
  return {
    ...list,
    names: () => list.texts('app-store-list h3'),
    async search(search: Partial<StoreSearch>) {
      // A test names only what differs from a plain keyword search.
      list.component.onSearch({ type: 'keyword', useCurrentLocation: false, ...search });
      await settle();
    },
  };
}

const requests = () => backend.requestsTo('/store/store.json').map(({ params }) => params);

// Tests that set the position to null would otherwise pass that on to the next one.
beforeEach(() => (position = HARBOUR));

describe('TakeawayComponent', () => {
  it.each<[Partial<StoreSearch>, object]>([
    [{ keyword: 'pier' }, { q: 'pier modes:takeaway channels:mobile' }],
    [{ type: 'postal', keyword: '999077' }, { postal: '999077' }],
    [
      { type: 'region', lat: 22.3, lng: 114.2 },
      { latitude: '22.3', longitude: '114.2' },
    ],
    [{ type: 'useCurrentLocation' }, { latitude: '22.287', longitude: '114.161' }],
  ])('searches by %j alone', async (search, expected) => {
    open(['Pier']);
    const list = await find();
    // These two searches come first so that a keyword or postal code left behind would show up in
    // the last request.
    await list.search({ keyword: 'other' });
    await list.search({ type: 'postal', keyword: '123' });
    await list.search(search);
    const { latitude, longitude, postal, q } = requests().at(-1)!;
    // toEqual() passes over undefined properties, so each row lists just what is sent. A keyword
    // row replaces the default q, and any criterion left over makes the comparison fail.
    expect({ latitude, longitude, postal, q }).toEqual({
      q: 'modes:takeaway channels:mobile',
      ...expected,
    });
  });

  it('lists nothing before the guest has said where, if the brand wants it so', async () => {
    position = null;
    open(['Pier'], { settings: { hideDefaultStoresInDirectory: true } });
    const list = await find();
    // A region without coordinates, and with no position known, is no criterion, so still nothing
    // is requested.
    await list.search({ type: 'region' });
    expect([requests().length, list.texts('.empty h3')]).toEqual([
      0,
      ['Search for a district or a store'],
    ]);
    await list.search({ type: 'region', lat: 22.3, lng: 114.2 });
    expect(list.names()).toEqual(['Pier']);
  });

  it('passes over the first miss of a position, and then explains before it searches', async () => {
    position = null;
    open(['Pier']);
    const closed = new Subject<void>();
    const opened = vi
      .spyOn(TestBed.inject(DialogService), 'openComponent')
      .mockReturnValue({ afterClosed: () => closed } as never);
    const list = await find();
    // The first miss opens no dialog, and the search goes out without a place.
    expect([opened.mock.calls.length, requests().length]).toEqual([0, 1]);

    await list.search({ type: 'useCurrentLocation' });
    // The dialog is open, and the count stays at 1 until it closes.
    expect([opened.mock.calls.length, requests().length]).toEqual([1, 1]);
    closed.next();
    await settle();
    expect(requests()).toHaveLength(2);
  });

  it('tells of a failure, and asks again', async () => {
    open(['Pier']);
    const shown = vi.spyOn(TestBed.inject(DialogService), 'showError').mockReturnValue();
    backend.faults.fail('/store/store.json', { status: 500 });
    const list = await find();
    expect([list.names(), shown.mock.calls.length]).toEqual([[], 1]);
    // The failure does not meet the second request, so one tap fills the list.
    list.tap('Try again');
    await settle();
    expect(list.names()).toEqual(['Pier']);
  });

  it('goes on by itself when the filters leave too little to scroll', async () => {
    // The first page holds nothing but e-shops, so no names are drawn and there is nothing to
    // scroll. Pier appears only if the next page is asked for without the guest.
    open([...Array.from({ length: 10 }, (_, index) => `Shop ${index}`), 'Pier']);
    const list = await find();
    expect(list.names()).toEqual([]);
    await settle();
    expect(list.names()).toEqual(['Pier']);
  });

  it('drops what it waited for when the guest searches for something else', async () => {
    open(['Pier', 'Garden']);
    const list = await find();
    const release = backend.faults.hold('/store/store.json');
    // Not awaited here, because the search for "garden" has to begin while this one is still under
    // way.
    const slow = list.search({ keyword: 'pier' });
    await list.search({ keyword: 'garden' });
    release();
    await slow;
    await settle();
    expect(list.names()).toEqual(['Garden']);
  });

  it('lists the stores at which one can queue', async () => {
    open(['Pier', 'Garden']);
    // The second store, Garden, is changed before find() makes the first request.
    backend.world.stores[1]['features'] = ['queuing'];
    expect((await find('queue')).names()).toEqual(['Garden']);
  });

  it('lists the places that can still cater', async () => {
    open(['Pier', 'Garden']);
    // The ids count from 1, so Pier gets a quota of 0 and Garden one of 1. Only Garden can still
    // cater.
    const places = backend.world.stores.map(({ id, name }) => ({
      quota: id - 1,
      store: { id, name },
      location: { full: 'Hall' },
    }));
    backend.faults.answer('/shop/slots.json', { data: places });
    // Has to be set before find(), whose first search already picks the catering request.
    TestBed.inject(DirectoryContext).setIsCatering(true);
    const list = await find();
    expect([list.names(), list.texts('article .hint')]).toEqual([['Garden'], ['Hall']]);
  });
});

// A store is chosen only if it is the sole one and the automatic choice is on.
it.each([
  [['Pier'], true, 1],
  [['Pier'], false, 0],
  [['Pier', 'Garden'], true, 0],
])('of the web stores %j, with the automatic choice %s, chooses %i', async (names, auto, times) => {
  open(names);
  TestBed.inject(DirectoryContext).autoSelectSingleStore = auto;
  const selectStore = vi.fn();
  // Replaces the method on the shared instance, so that choosing a store is counted and leads
  // nowhere.
  Object.assign(TestBed.inject(DirectoryService), { selectStore });
  render(WebStoreListComponent);
  await settle();
  expect(selectStore).toHaveBeenCalledTimes(times);
});
