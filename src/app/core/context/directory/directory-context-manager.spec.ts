import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { firstValueFrom } from 'rxjs';
import type { OrderMode } from '../../../model/order/order-mode';
import { Store } from '../../../model/store/store';
import type { LocationService } from '../../../platform/device/location/location.service';
import { DELAYS } from '../../../util/delays';
import { LOCATION_SERVICE } from '../../upper-services';
import { OrderContext } from '../order/order-context';
import { DirectoryContext } from './directory-context';
import { DirectoryContextManager } from './directory-context-manager';

describe('DirectoryContextManager', () => {
  let http: HttpTestingController;
  let manager: DirectoryContextManager;
  let context: DirectoryContext;

  beforeEach(() => {
    ({ http } = setUpApp());
    manager = TestBed.inject(DirectoryContextManager);
    context = TestBed.inject(DirectoryContext);
  });

  it.each<[OrderMode, string | null, string | null, string]>([
    ['queue', null, 'abc', 'abc feature:queuing'],
    ['delivery', 'web', null, 'modes:delivery channels:web'],
  ])('searches stores for %s', async (mode, channel, prefix, q) => {
    const found = firstValueFrom(manager.searchStores(1, mode, channel, { lat: 22 }, 10, prefix));
    const request = http.expectOne(({ url }) => url.endsWith('/store/store.json'));
    request.flush({ data: [{ id: 5 }] });

    const sent = Object.fromEntries(new URL(request.request.urlWithParams).searchParams);
    const page = { brandId: '1', locale: 'en', limit: '10', offset: '10' };
    expect(sent).toEqual({ ...page, q, lat: '22', radius: '1000000' });
    expect(await found).toEqual([expect.any(Store)]);
  });

  it('asks the device for its position until it gives one', async () => {
    const here = { latitude: 22.3, longitude: 114.2 };
    const answers = [null, here];
    const getGps = vi
      .spyOn(TestBed.inject(LOCATION_SERVICE), 'getGps')
      .mockImplementation((callback) => callback(answers.shift() ?? null));

    const positions = [];
    for (let call = 0; call < 3; call++)
      positions.push(await firstValueFrom(manager.getPosition()));

    expect(positions).toEqual([null, here, here]);
    expect(getGps).toHaveBeenCalledTimes(2);
  });

  it('does not wait for ever for a guest who leaves the question about it open', async () => {
    vi.useFakeTimers();
    let answer: Parameters<LocationService['getGps']>[0] = () => undefined;
    vi.spyOn(TestBed.inject(LOCATION_SERVICE), 'getGps').mockImplementation((callback) => {
      answer = callback;
    });
    const position = firstValueFrom(manager.getPosition());
    await vi.advanceTimersByTimeAsync(DELAYS.gpsTimeout);
    expect(await position).toBeNull();

    const here = { latitude: 22.3, longitude: 114.2 };
    answer(here);
    expect(await firstValueFrom(manager.getPosition())).toEqual(here);
  });

  it('confirms a copy of the edited selection', () => {
    manager.setSelectedMode('takeaway');
    manager.setSelectedStore(makeStore({ id: 5, name: 'Pier', name_zh: '碼頭', menu: {} }));
    manager.setSelectedDeliveryAddress({ id: 3 });
    manager.setSchedule(false, new Date(2026, 0, 5), { startTime: '13:30' });

    manager.setFinalState();
    manager.setSchedule(true);

    expect(context.state).toMatchObject({
      humanScheduleTime: '05/01/26 13:30',
      deliveryAddress: null,
    });
    expect(context.state?.store).toEqual({ name: 'Pier', name_zh: '碼頭' });
    expect(context.tempState.humanScheduleTime).toBe('');
    expect(TestBed.inject(OrderContext)).toMatchObject({
      confirmedMode: true,
      confirmedStore: true,
    });
  });

  it('keeps the former address for a delivery that names none', () => {
    context.state = { deliveryAddress: { id: 3 } };
    manager.setSelectedMode('delivery');

    manager.setFinalState(false);

    expect(context.state.deliveryAddress).toEqual({ id: 3 });
    expect(context.tempState.deliveryAddress).toEqual({ id: 3 });
    expect(TestBed.inject(OrderContext).confirmedMode).toBe(false);
  });
});
