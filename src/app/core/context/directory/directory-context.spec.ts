import type { Id } from '../../../model/id';
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import type { OrderMode } from '../../../model/order/order-mode';
import { TimeService } from '../../../util/time/time.service';
import { StorageService } from '../../backend/storage/storage.service';
import { DirectoryContext } from './directory-context';
import type { DirectoryState } from './directory-state';

/** Two hours behind Hong Kong, so that no device of ours shares its clock. */
const TIMEZONE = 'GMT+6';
const hours = { startTime: '10:00', endTime: '22:00' };
const weekdays = [0, 1, 2, 3, 4, 5, 6].map((weekday) => ({ weekday, ...hours }));
const store = makeStore({ id: 5, timezone: TIMEZONE, openings: { weekdays } });

const setStoreTime = (time: string) => vi.setSystemTime(new Date(`2026-01-05T${time}:00+06:00`));
const at = (startTime: string, scheduleDate = '2026-01-05'): DirectoryState => ({
  asap: false,
  scheduleDate,
  scheduleTime: { startTime },
});

describe('DirectoryContext', () => {
  const context = () => TestBed.inject(DirectoryContext);

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-01-05T12:00:00+06:00') });
    setUpApp({ brand: { timezone: TIMEZONE } });
  });

  it.each([
    ['its slot', at('13:30', '2026-01-07'), new Date(2026, 0, 7, 13, 30)],
    [
      'its display text',
      { scheduleDate: new Date(2026, 0, 7).toJSON(), humanScheduleTime: '07/01/26 09:15' },
      new Date(2026, 0, 7, 9, 15),
    ],
    ['now when the slot cannot be read', at('soon'), new Date('2026-01-05T06:00:00Z')],
  ])('takes the order time from %s', (_, state, time) => {
    expect(context().getUnixTime(state)).toBe(time.getTime());
  });

  it.each([
    ['09:59', { asap: true }, false],
    ['10:01', { asap: true }, true],
    ['21:00', { asap: true }, true],
    ['22:30', { asap: true }, false],
    ['08:00', at('21:30'), true],
    ['08:00', at('09:30'), false],
  ])("tests hours on the store's clock: at %s for %j, open: %s", (now, state, open) => {
    setStoreTime(now);
    context().state = state;
    context().publishDefaultSharedData(store, 'takeaway');
    expect(context().sharedData.isStoreOpen).toBe(open);
  });

  it("goes by the device's clock when the store's zone cannot be read", () => {
    expect(context().storeClock({ timezone: 'Asia/Hong_Kong' })).toBe(Date.now());
  });

  it('tells a change of time by the schedule, not by two readings of the clock', () => {
    context().state = { asap: true };
    const others = [{ asap: true }, at('13:00')];
    vi.spyOn(TestBed.inject(TimeService), 'getTime').mockReturnValueOnce(1).mockReturnValueOnce(2);
    expect(others.map((other) => context().isTimeStateChange(other))).toEqual([false, true]);

    context().state = at('13:00');
    const slots = [at('13:00'), at('13:30')];
    expect(slots.map((other) => context().isTimeStateChange(other))).toEqual([false, true]);
  });

  it.each<[OrderMode, number, boolean]>([
    ['takeaway', 20, true],
    ['takeaway', 40, false],
    ['dinein', 40, true],
  ])('for %s at 21:30, ready in %i minutes, finds the store open: %s', (mode, minutes, open) => {
    context().state = at('21:30');
    context().tempState.estimatedTimeInMins = minutes;
    expect(context().isStoreOpenWithEstTime(store, mode)).toBe(open);
  });

  it('gives each no-service code one broadcast', async () => {
    const codes: unknown[] = [];
    context().state = { asap: true };
    context()
      .listen('sharedData')
      .subscribe((data) => data && codes.push(data.noServiceCode));
    const broadcastAt = (time: string) => {
      setStoreTime(time);
      context().publishDefaultSharedData(store, 'takeaway');
    };

    broadcastAt('09:58');
    broadcastAt('10:01');
    context().setNoServiceOk();
    await settle();
    broadcastAt('10:02');
    broadcastAt('10:03');
    await settle();

    expect(codes).toEqual(['openinghours', undefined, 'ok', undefined]);
  });

  describe('restoreFromStorage', () => {
    const address = { id: 3 };
    const delivery: DirectoryState = {
      mode: 'delivery',
      storeId: 5,
      deliveryAddress: address,
      ...at('12:30'),
    };
    const kept = { asap: false, scheduleTime: { startTime: '12:30' } };
    const reset = { asap: true, scheduleTime: null };

    it.each<[OrderMode | null, string | null, Id | null, object]>([
      ['delivery', null, '5', { ...kept, deliveryAddress: address }],
      ['delivery', null, 6, { ...kept, deliveryAddress: null, storeId: 6 }],
      ['dinein', null, 5, { ...kept, deliveryAddress: null, mode: 'dinein' }],
      ['dinein', 'A1', 5, reset],
      ['byod', null, 5, reset],
      [null, null, null, { ...reset, mode: 'delivery', deliveryAddress: address }],
    ])('fits the selection to mode %s, table %s, store %j', async (mode, spot, id, expected) => {
      context().state = { ...delivery };
      await context().save();
      context().clear();

      await context().restoreFromStorage(mode, spot, id);

      const saved = () =>
        TestBed.inject(StorageService).getStorage('type=directory&groupId=1&brandId=1');
      await vi.waitFor(async () => expect(await saved()).toMatchObject(expected));
    });

    it("drops a selection whose time has passed on the store's clock", () => {
      context().restoreSavedData({ ...delivery, ...at('11:30') });
      expect(context().state).toEqual({ asap: true });
    });

    it('calls back twice when nothing was stored, and applies a preview time', async () => {
      const callback = vi.fn();
      context().debugTimestamp = new Date(2026, 0, 9, 8, 5).getTime();

      await context().restoreFromStorage('takeaway', null, 5, 1, callback);

      expect(callback).toHaveBeenCalledTimes(2);
      expect(context().getUnixTime()).toBe(context().debugTimestamp);
      expect(context().state?.humanScheduleTime).toBe('09 Jan 08:05');
    });
  });

  it.each<[OrderMode, boolean, boolean, Record<string, unknown>, number, boolean]>([
    ['takeaway', false, false, {}, 0, false],
    ['takeaway', false, false, { advanceTakeawayDays: 3 }, 3, true],
    [
      'takeaway',
      false,
      false,
      { advanceTakeawayDays: 3, takeawaySamePeriodAdvanceOrder: 0 },
      0,
      true,
    ],
    ['dinein', true, true, { advanceDineinDays: 1, advanceDineinWithSpotDays: 2 }, 2, true],
    ['dinein', false, true, { advanceDineinDays: 1 }, 0, false],
    ['dinein', false, true, { advanceDineinDays: 1, enableStoreLevelAdvanceOrder: true }, 1, true],
    ['catering', false, true, {}, 0, true],
    ['catering', false, false, {}, 0, false],
  ])('orders ahead for %s, table %s, from home %s, %j', (mode, spot, home, settings, days, can) => {
    setUpApp({ settings });
    context().fromStoreHome = home;
    expect(context().canAdvanceOrder(mode, spot)).toEqual({
      totalAdvOrderDays: days,
      canAdvanceOrder: can,
    });
  });

  it('starts an edit from what the confirmed selection has', () => {
    context().tempState = { mode: 'dinein', asap: true, storeId: 6, estimatedTimeInMins: 9 };
    context().state = { mode: 'delivery', asap: false, storeId: null, estimatedTimeInMins: 0 };

    context().syncDeliveryContextFromState();

    const expected = { mode: 'delivery', asap: true, storeId: 6, estimatedTimeInMins: 0 };
    expect(context().tempState).toEqual(expected);
  });
});
