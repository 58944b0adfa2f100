import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { LastVisitedStoreContext } from './last-visited-store-context';

describe('LastVisitedStoreContext', () => {
  it.each([
    [true, [{ id: 6, brandId: 1, name_zh: '半月', menu: undefined }]],
    [false, []],
  ])('with the setting %s finds %j after a restart', async (isOn, expected) => {
    setUpApp({ settings: { showLastVisitedStoreDirectory: isOn } });
    const visits = TestBed.inject(LastVisitedStoreContext);
    for (const id of [5, 6]) {
      visits.recordLastVisitStore(makeStore({ id, brandId: 1, name_zh: '半月', menu: {} }));
    }
    // Reading waits for the writes.
    await visits.restore();

    const { bus } = setUpApp({ keepStorage: true });
    TestBed.inject(LastVisitedStoreContext);
    await settle();

    const stores = bus
      .get('lastVisitedStore')
      ?.map(({ store }) => ({ ...store, menu: store.menu }));
    expect(stores).toMatchObject(expected);
  });
});
