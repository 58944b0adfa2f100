/*
 * Checks how stock values turn into sold-out answers, and which store's stock gets published when
 * the customer moves between stores. The service tests replace the live documents with subjects
 * and the back end with a test double, so each answer arrives when the test sends it. Published
 * maps are collected in order, which shows late answers being dropped.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { Subject } from 'rxjs';
import { LIVE_DOCUMENTS } from '../../core/backend/live/live-documents';
import { InventoryManager, type StockMap } from './inventory-manager';
import { InventoryService } from './inventory.service';

describe('InventoryManager', () => {
  // Live stock under `backendId` wins over `id`, so B7: 0 beats tea: 5. The item's own 0 counts
  // only while the live map is empty: with `{ other: 0 }` it is treated as unlimited. Of the
  // special values, -999 is not sold out but -1000 is.
  it.each([
    [{}, -1, 99, false],
    [{}, 0, 1, true],
    [{ other: 0 }, 0, 1, false],
    [{ B7: 0, tea: 5 }, -1, 1, true],
    [{ tea: 2 }, -1, 2, false],
    [{ tea: 2 }, -1, 3, true],
    [{ tea: -999 }, -1, 1, false],
    [{ tea: -1000 }, -1, 1, true],
  ])('with live stock %j and own stock %d, %d are too many: %s', (live, own, wanted, expected) => {
    const manager = new InventoryManager();
    manager.set(live, 1);
    expect(manager.isSoldout({ id: 'tea', backendId: 'B7', inventory: own }, wanted)).toBe(
      expected,
    );
  });
});

describe('InventoryService', () => {
  function setUp() {
    const documents: Record<string, Subject<object>> = {};
    // Keeps one subject per document path, so a test can send stock for a store that was already
    // left.
    const client = { document: (path: string) => (documents[path] = new Subject()) };
    const { http } = setUpApp({
      context: { firestoreConfig: { projectId: 'demo' } },
      providers: [{ provide: LIVE_DOCUMENTS, useValue: async () => client }],
    });
    const service = TestBed.inject(InventoryService);
    const published: StockMap[] = [];
    service.invChange$.subscribe((stock) => published.push(stock));

    async function listen(id: number, members: object = {}) {
      const statusUrl = 'https://live.example/v1/projects/demo/documents/Store/1';
      const store = makeStore({ id, statusUrl, menu: { settings: {} }, ...members });
      service.listen(store, store.menu);
      await settle();
    }
    // Takes the matching request out of the open ones, so the next call finds only the newer
    // request.
    const request = () => http.expectOne(({ url }) => url.includes('/menu/inventory.json'));
    return { documents, published, listen, request, manager: service.inventoryManager };
  }

  it('follows the live stock of the last store only', async () => {
    const { documents, published, listen, manager } = setUp();
    await listen(5);
    documents['Inventory/S-5'].next({ update: 1, inventory: { tea: 5 } });
    await listen(6);
    // `listen` empties the stock at once, before store 6 has sent anything.
    expect(manager.isEmpty()).toBe(true);

    documents['Inventory/S-6'].next({ update: 1, inventory: { tea: 6 } });
    // Listening to store 6 ended the subscription to store 5, so this 0 must reach neither the
    // manager nor the subscribers.
    documents['Inventory/S-5'].next({ update: 2, inventory: { tea: 0 } });
    expect(published).toEqual([{ tea: 5 }, { tea: 6 }]);
    expect(manager.getInv({ id: 'tea' })).toBe(6);
  });

  it('asks the back end where it must, and ignores a failure and a store that was left', async () => {
    const { published, listen, request } = setUp();
    await listen(5, { country: 'CN' });
    request().flush(null, { status: 500, statusText: 'Error' });
    await listen(6, { country: 'CN' });
    const left = request();
    // This store has no 'CN' override. The menu setting alone sends it to the back end.
    await listen(7, { menu: { settings: { inventory: 'server' } } });
    const last = request();
    last.flush({ data: { inventory: { tea: 7 } } });
    await settle();

    expect(left.cancelled).toBe(true);
    expect(last.request.urlWithParams).toContain('storeId=7');
    expect(published).toEqual([{ tea: 7 }]);
  });
});
