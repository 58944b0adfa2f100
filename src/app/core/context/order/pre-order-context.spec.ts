/*
 * Checks what a pre-order context does after a restart when its saved record holds only a `uuid`:
 * it fetches the order, or stays empty if that fails.
 */
import { TestBed } from '@angular/core/testing';
import { API, settle, setUpApp } from '@test/pages/app';
import { PreOrderContext } from './pre-order-context';

describe('PreOrderContext saved by its id alone', () => {
  async function restart() {
    setUpApp();
    // `makeSaveData` returns `data`, so setting that is enough; the await lets the save finish
    // before the second app starts on the same storage.
    await Object.assign(TestBed.inject(PreOrderContext), { data: { uuid: 'abc' } }).save();
    const { http, bus } = setUpApp({ keepStorage: true });
    const context = TestBed.inject(PreOrderContext);
    await settle();
    const request = http.expectOne(`${API}/api/v1/menu/order/abc.json?locale=multi`);
    return { bus, context, request };
  }

  it('fetches and publishes the order', async () => {
    const { bus, context, request } = await restart();
    request.flush({ data: { id: 'abc', storeId: 7 } });
    await settle();

    // The record names no store, so 7 comes from the fetched order.
    expect(context).toMatchObject({ storeId: 7, order: { id: 'abc' }, data: { uuid: 'abc' } });
    expect(bus.get('order')).toMatchObject({ id: 'abc' });
  });

  it('stays empty when the fetch fails', async () => {
    const { bus, context, request } = await restart();
    request.flush('', { status: 404, statusText: 'Not found' });
    await settle();

    // A failed fetch makes `restoreSavedData` return before it sets `data`.
    expect([context.order, context.data, bus.get('order')]).toEqual([null, null, undefined]);
  });
});
