import { TestBed } from '@angular/core/testing';
import { overStandIn } from '@test/over-stand-in';
import { settle, setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { firstValueFrom, lastValueFrom, type Observable, toArray } from 'rxjs';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import type { DirectoryState } from '../../core/context/directory/directory-state';
import { MainContext } from '../../core/context/main-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import { OrderContext } from '../../core/context/order/order-context';
import type { OrderMode } from '../../model/order/order-mode';
import { CrmAddressService } from '../../shared/member/services/crm-address.service';
import { CateringService } from '../menu/catering.service';
import { DirectoryService } from './directory.service';
import { EstimatedTimeService } from './estimated-time.service';

const HOME = { id: 1 };

/** Member 101 at a seeded store, on a Monday. */
async function atStore(storeId: number, selection: DirectoryState = {}, clock = '13:00') {
  vi.setSystemTime(`2026-01-05T${clock}+08:00`);
  const { backend, provider } = overStandIn();
  const settings = { advanceTakeawayDays: 3, advanceDeliveryDays: 3 };
  setUpApp({ settings, providers: [provider] });
  const { world } = backend;
  const signIn = async (position: number) => {
    const member = world.signIn(world.members[position]) as MemberRecord;
    TestBed.inject(MemberContextManager).setMemberData(member);
    await settle();
  };
  await signIn(0);

  // A new top-level object: a field set later on `store` does not reach the seeded record that the
  // back end answers from, nor the other way round. Tests change the two separately.
  const store = makeStore({ ...world.store(storeId), menu: { periods: [] } });
  const mode = selection.mode ?? 'takeaway';
  TestBed.inject(MainContext).store = store;
  Object.assign(TestBed.inject(OrderContext), { storeId, mode });
  const context = TestBed.inject(DirectoryContext);
  // `selection` comes last, so it can override `asap` and the other defaults.
  context.state = { storeId, mode, asap: true, ...selection };
  context.cloneStateToTemp();

  const service = TestBed.inject(DirectoryService);
  // The verdict comes through a callback, so it is wrapped in a promise, and a rejected call fails
  // the test instead of leaving it waiting. The time is read from the context at the moment of the
  // call.
  const check = () =>
    new Promise((answer, fail) => {
      service
        .checkTimeAgainstTimeSlot(context.getUnixTime(), mode, null, store, answer)
        .catch(fail);
    });
  return { backend, service, context, store, signIn, check };
}

/**
 * The default id is made of day and time: '12:00' gives 202601061200. Another id stands for a slot
 * that was renumbered. The text 'as booked' is a marker: a slot that is chosen again gets a
 * formatted time instead.
 */
const tomorrowAt = (
  startTime: string,
  id = Number(`20260106${startTime.replace(':', '')}`),
): DirectoryState => ({
  asap: false,
  scheduleDate: '2026-01-06',
  scheduleTime: { id, storeId: 6, startTime },
  humanScheduleTime: 'as booked',
});

describe('the order time', () => {
  // At 13:00, a slot with another id is found by its time and 09:00 moves to the first slot,
  // 11:00. A day out of range falls back to today at 13:30. Dine-in ends without a time, hence as
  // soon as possible.
  it.each<[string, DirectoryState, string]>([
    ['a slot that is still there', tomorrowAt('12:00'), 'as booked'],
    ['a slot with a new id', tomorrowAt('12:00', 7), '06/01/26 12:00'],
    ['a time before opening', tomorrowAt('09:00'), '06/01/26 11:00'],
    [
      'a day that is not offered',
      { ...tomorrowAt('12:00'), scheduleDate: '2026-02-01' },
      '05/01/26 13:30',
    ],
    ['a mode without advance orders', { ...tomorrowAt('12:00'), mode: 'dinein' }, ''],
  ])('stands or is moved with %s', async (_case, selection, time) => {
    const { check, context } = await atStore(6, selection);
    // A moved time counts as valid too, so the answer is true in all these cases.
    expect(await check()).toBe(true);
    expect(context.state).toMatchObject({ humanScheduleTime: time, asap: !time });
  });

  it('is left alone by the late slots of a store that the guest has left', async () => {
    const { check, context } = await atStore(6, tomorrowAt('09:00'));
    const checked = check();
    // Changed after the check has begun but before its slots arrive. Otherwise 09:00 would be
    // moved to 11:00, as in the test above.
    Object.assign(context.state!, { storeId: 7 });
    await checked;
    expect(context.state).toMatchObject({ humanScheduleTime: 'as booked' });
  });

  it('is not valid without a day, without room, or without an answer for the times', async () => {
    const { check, backend, store } = await atStore(6, tomorrowAt('12:00'));
    const seeded = backend.world.store(6)!;
    seeded['closed'] = true;
    expect(await check()).toBe(false);

    Object.assign(seeded, { closed: false, slotQuota: 0 });
    store.features = ['pickup-quota'];
    expect(await check()).toBe(false);

    // The quota of the seeded store is still 0, but without the feature it no longer counts.
    store.features = [];
    expect(await check()).toBe(true);
    backend.faults.delay('slots.json', 0);
    backend.faults.fail('slots.json', { status: 500 });
    // A failed request for the slots means not valid; it does not reject.
    expect(await check()).toBe(false);
  });

  // With an address the arrival lies 30 minutes after 23:30, so the date has to move on from the
  // 6th to the 7th. Without one there is no courier time to add, and the slot's own time stands.
  it.each([
    ["on the next day's date after midnight", HOME, '07/01/2026 00:00'],
    ['at its very time while nobody knows where to', null, '06/01/2026 23:30'],
  ])('expects a delivery by the booked slot, %s', async (_case, deliveryAddress, arrival) => {
    const selection: DirectoryState = { ...tomorrowAt('23:30'), mode: 'delivery', deliveryAddress };
    const { check, context, backend } = await atStore(5, selection);
    backend.world.store(5)!['location'] = { latitude: 22.29, longitude: 114.1675 };
    await check();
    expect(context.state?.expectedDeliveryTime).toBe(arrival);
  });

  // From 23:50, the estimate of 20 minutes gives 0:10 and the fallback of 30 after a failure gives
  // 0:20. A delivery takes the courier's 25 minutes, hence 0:15. All three cross midnight, so the
  // date must change as well.
  it.each<[OrderMode, boolean, string]>([
    ['takeaway', false, '0:10'],
    ['takeaway', true, '0:20'],
    ['delivery', false, '0:15'],
  ])('at 23:50 is, for %s with a failing estimate %s, tomorrow %s', async (mode, fails, time) => {
    const { service, backend } = await atStore(5, { mode, deliveryAddress: HOME }, '23:50');
    if (fails) backend.faults.fail('estimatedtime', { status: 500 });
    const slot = await service.createSlotTimeAsap(5, mode);
    expect([slot.startDate, slot.startTime]).toEqual(['06/01/2026', time]);
  });

  it("cuts off today's last slots, and says so when none is left", async () => {
    const { service } = await atStore(6, {}, '20:10');
    const times = async (day: string) =>
      (await firstValueFrom(service.getNewTimeSlot(6, day, 'takeaway', true))).map(
        ({ startTime }) => startTime,
      );
    // The 21:30 slot is missing today, while the next line finds it on the following day: the
    // cut-off concerns today alone.
    expect(await times('2026-01-05')).toEqual(['20:30', '21:00']);
    expect((await times('2026-01-06')).at(-1)).toBe('21:30');

    vi.setSystemTime('2026-01-05T21:10+08:00');
    // At 21:10 only 21:30 would be left, and that one is cut off. The stream then fails with a
    // status that says so, rather than giving an empty list.
    await expect(times('2026-01-05')).rejects.toMatchObject({ status: 'No times left' });
  });

  it('falls back to as soon as possible on an empty day, in a mode without a cut-off', async () => {
    const { service, context } = await atStore(
      6,
      { ...tomorrowAt('12:00'), mode: 'dinein' },
      '21:35',
    );
    expect(await firstValueFrom(service.getNewTimeSlot(6, '2026-01-05', 'dinein'))).toEqual([]);
    // The fallback changes only the temporary selection. The confirmed one keeps its booked time.
    expect([context.tempState.asap, context.state?.asap]).toEqual([true, false]);
  });

  it('can be a pickup time, of which a day has its own list', async () => {
    const { service, backend } = await atStore(6);
    const firstTime = async (useCache?: boolean) =>
      (await firstValueFrom(service.getTimeSlots(6, '2026-01-06', 'takeaway', useCache)))[0];
    await firstTime();
    // Without an offset this is read in the local zone of the test run, although the clock was set
    // with +08:00.
    const start = new Date('2026-01-06T11:00').getTime();
    expect(await firstTime()).toMatchObject({ startDate: '2026-01-06', startTime: '11:00', start });
    // Two calls, one request: the second list came from the cache.
    expect(backend.requestsTo('pickup.json')).toHaveLength(1);
    backend.faults.fail('pickup.json', { status: 500 });
    // Passing false goes past the cached list, so the failure reaches the caller.
    await expect(firstTime(false)).rejects.toMatchObject({ status: 500 });
  });

  // Orders stop `prestopFromStart` minutes before the start. For 12:00, 60 minutes give 11:00,
  // which is now and already too late; 59 give 11:01, so that period is still open.
  it("lies in the menu periods that the store's clock still allows", async () => {
    const { service, store } = await atStore(6, {}, '11:00');
    const notice = { startTime: '12:00', endTime: '14:00', prestopFromStart: 60 };
    const periods = [
      { id: 1, ...notice },
      { id: 2, ...notice, prestopFromStart: 59 },
    ];
    Object.assign(store.menu ?? {}, { periods });
    expect(service.getValidPeriod(null, store).map(({ id }) => id)).toEqual([2]);
  });

  it("counts days from the store's today", async () => {
    // One in the morning at +08:00 is still the 4th in UTC. Counting from the UTC day would call
    // the 5th 'Tomorrow'.
    const { service } = await atStore(5, {}, '01:00');
    const days = ['2026-01-05', '2026-01-06', '2026-01-07'];
    // The method is handed to `map` detached from its service, so it has to work without being
    // called on it.
    expect(days.map(service.getSelectedTimeDurationText)).toEqual([
      'Today',
      'Tomorrow',
      'In 2 days',
    ]);
  });

  // The sum is put straight into a clock time, 25 as 13:25 and 40 as 13:40, so it must keep two
  // digits and stay below 60.
  it.each<[OrderMode, number]>([
    ['takeaway', 10 + 15],
    ['delivery', 15 + 25],
  ])('for %s lies at least %i minutes ahead', async (mode, minutes) => {
    const { service, store } = await atStore(5, { mode, deliveryAddress: HOME });
    Object.assign(store, { pos: { pickupDelay: 10, deliveryDelay: 35 } });
    const time = await service.getCurrentTimeWithDelayTimestamp(mode, store);
    expect(time).toBe(new Date(`2026-01-05T13:${minutes}`).getTime());
  });
});

describe('the estimate', () => {
  it('is asked for once for each store, and again after a failure', async () => {
    const { backend } = await atStore(5);
    const estimates = TestBed.inject(EstimatedTimeService);
    const twice = () => Promise.all([estimates.getEstimatedTime(), estimates.getEstimatedTime()]);
    backend.faults.fail('estimatedtime', { status: 500 });
    // The first pair shares the failed request and gets the fallback of 30. A failure is not kept,
    // so the second pair asks again and gets 20, which the third pair finds in the cache. That
    // makes two requests.
    expect([await twice(), await twice(), await twice()].flat()).toEqual([30, 30, 20, 20, 20, 20]);
    expect(backend.requestsTo('estimatedtime')).toHaveLength(2);
  });

  it('of a store that has been left is dropped', async () => {
    const { context } = await atStore(5);
    const estimates = TestBed.inject(EstimatedTimeService);
    const late = estimates.getEstimatedTime();
    TestBed.inject(OrderContext).storeId = 6;
    // The caller still gets a number, the fallback of 30 instead of the store's 20, and nothing is
    // written to the temporary selection, which by now concerns another store.
    expect([await late, context.tempState.estimatedTimeInMins]).toEqual([30, undefined]);
  });
});

describe('addresses', () => {
  const names = async (service: DirectoryService) =>
    (await firstValueFrom(service.getSavedAddress())).map(({ name }) => name);

  it("are not the next member's, not even from the cache or a late answer", async () => {
    const selection: DirectoryState = { mode: 'delivery', deliveryAddress: HOME };
    const { service, context, backend, signIn } = await atStore(5, selection);
    expect(await names(service)).toEqual(['Home', 'Office']);
    const release = backend.faults.hold('address.json');
    // Asks past the cache while member 101 is signed in, and the answer is held back until
    // `release`. `toArray` turns a stream that completes without a value into an empty list, where
    // `lastValueFrom` alone would reject.
    const late = lastValueFrom(service.getSavedAddress(false).pipe(toArray()));

    await TestBed.inject(MemberContextManager).signOut();
    await context.restore();
    expect([context.state?.deliveryAddress, context.tempState.deliveryAddress]).toEqual([
      null,
      null,
    ]);

    await signIn(1);
    release();
    expect(await late).toEqual([]);
    // The failure shows that a request is really made. Had the first member's list been served
    // from the cache, this call would succeed.
    backend.faults.fail('address.json', { status: 500 });
    await expect(names(service)).rejects.toMatchObject({ status: 500 });
    expect(await names(service)).toEqual([]);
  });

  it.each(['signs out', 'gives way to another'])('go with a member who %s', async (how) => {
    // Three holders keep the chosen address on their own: the directory context, catering and the
    // member area. Each has to let go of it, also when another member signs in without a sign-out
    // in between.
    const { context, signIn } = await atStore(5, { mode: 'delivery', deliveryAddress: HOME });
    const catering = TestBed.inject(CateringService);
    const memberArea = TestBed.inject(CrmAddressService);
    catering.setDeliveryAddress(HOME);
    memberArea.setSelectAdress(HOME);
    await (how === 'signs out' ? TestBed.inject(MemberContextManager).signOut() : signIn(1));
    const held = [
      context.state?.deliveryAddress,
      catering.deliveryAddress,
      memberArea.getSelectAddress(),
    ];
    expect(held.map(Boolean)).toEqual([false, false, false]);
  });

  it('leave a saved selection at a sign-out, although no page has restored it', async () => {
    const { context } = await atStore(5, { mode: 'delivery', deliveryAddress: HOME });
    await context.save();
    // Now only the saved copy has the address. The sign-out must clean that one too, or `restore`
    // would bring the address back; the mode survives.
    context.clear();
    await TestBed.inject(MemberContextManager).signOut();
    await context.restore();
    expect(context.state).toMatchObject({ mode: 'delivery', deliveryAddress: null });
  });

  it('are held, with who delivers to them, until the book changes', async () => {
    const selection: DirectoryState = { mode: 'delivery', deliveryAddress: HOME };
    const { service, backend, context } = await atStore(5, selection);
    const look = async () => [await names(service), await service.getCourierTime()];
    await look();
    expect(await look()).toEqual([['Home', 'Office'], 25]);
    // One request for the book and one for the courier, both from the first look.
    expect(backend.requests.filter(({ path }) => /address|availability/.test(path))).toHaveLength(
      2,
    );

    // Frozen, so a service that wrote the country into the caller's object would throw here.
    const moved = Object.freeze({ name: 'Tai O', lat: 22.254, lng: 113.863 });
    await firstValueFrom(service.editAddress(moved, 1));
    // The courier time is gone too: a change of the book forgets all held answers, including those
    // on who delivers. Otherwise the old 25 minutes would still be given for the moved address.
    expect(await look()).toEqual([['Tai O', 'Office'], undefined]);
    await firstValueFrom(service.deleteAddress(2));
    expect(await names(service)).toEqual(['Tai O']);
    await firstValueFrom(service.saveAddress({ name: 'Club', postal: '100101' }));
    expect(await names(service)).toEqual(['Tai O', 'Club']);
    // The last request is the reading of the book just above, so the one before it is the save.
    expect(backend.requestsTo('address.json').at(-2)?.params).toMatchObject({ country: 'HK' });

    // Taken once and checked twice: the deletion of address 2 leaves the choice alone, while that
    // of address 1 empties it within this same object.
    const { state } = context;
    expect(state?.deliveryAddress).toEqual(HOME);
    await firstValueFrom(service.deleteAddress(1));
    expect(state?.deliveryAddress).toBeNull();
  });

  // A latitude without a longitude is dropped before the request, so the last query names no
  // place. Where no store is left, no courier is noted.
  it.each([
    [{ addressId: 1 }, [5, 6], 1],
    [{ latitude: 22.305, longitude: 114.1715, limit: 1 }, [7], 1],
    [{ addressId: 2, storeId: 5 }, [], undefined],
    [{ latitude: 22.305 }, [], undefined],
  ])('at %j are served by %j', async (query, storeIds, courierId) => {
    const { service, context } = await atStore(5);
    const stores = await firstValueFrom(service.searchAvailableStore(1, 'HK', query));
    expect([stores.map(({ id }) => id), context.courierId]).toEqual([storeIds, courierId]);
  });

  // prettier-ignore
  it.each<[string, string, (service: DirectoryService) => Observable<unknown>]>([
    ['PUT address.json', 'autofill=true&geocode=false&type=temp&country=MO&postal=1&locale=en', (s) => s.getTempAddress({ postal: '1', country: 'MO' }, 'HK', true, false)],
    ['POST address/autofill.json', 'brandId=1&locale=en&latitude=&longitude=&keyword=Moon', (s) => s.getTempAddressUsingKeyword({ keyword: 'Moon' })],
    ['POST address/autofill.json', 'brandId=1&locale=en&latitude=22&longitude=114&forcePutCache=true', (s) => s.getTempAddressUsingLongLat(114, 22, true)],
  ])('are looked up by %s with %s', (address, form, call) => {
    const { http } = setUpApp();
    // Nothing is sent until somebody subscribes.
    call(TestBed.inject(DirectoryService)).subscribe();
    const { method, url, body } = http.expectOne(({ url }) => url.includes('address')).request;
    // The body is compared as text, so the order of the fields counts. In the first case the
    // address's own country, MO, wins over the HK passed beside it.
    expect([`${method} ${url.split('/store/')[1]}`, body]).toEqual([address, form]);
  });
});
