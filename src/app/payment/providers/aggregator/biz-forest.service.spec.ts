/*
 * Checks what the service asks the back end for an order and what it makes of the answer. A helper
 * sets up the checkout and catches the request, so that a test can read the order in it and then
 * answer or fail it. The cases cover the channels and saved cards, the times for each mode, the
 * courier, the overlay and the sorting of cards.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DirectoryState } from '../../../core/context/directory/directory-state';
import { OrderManager } from '../../../engine/order/order-manager';
import type { OrderMode } from '../../../model/order/order-mode';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { BizForestService } from './biz-forest.service';

const AGGREGATOR = { id: 4, gateway: 'bizforest' };
/**
 * The day after the clock that the time cases set, in the store's local time.
 */
const TOMORROW = { scheduleDate: '2026-01-06', scheduleTime: { startTime: '12:00' } };
/** On the store's clock, wherever the guest's phone is. */
const NOON = Date.parse('2026-01-06T12:00+08:00');

/**
 * The directory handed to the service is also the injected one, so a courier that one `ask` takes
 * is gone for the next. The mode is set on the order manager too, since the service reads the
 * times by that one.
 */
function atCheckout(mode: OrderMode, state: DirectoryState) {
  openBistro();
  const overlay = vi.spyOn(TestBed.inject(DialogService), 'superloading').mockReturnValue();
  const directory = Object.assign(TestBed.inject(DirectoryContext), { state, courierId: 8 });
  TestBed.inject(OrderManager).mode = mode;
  const ask = () => {
    // Not awaited: the service runs up to its post at once, so the request is already there to be
    // caught.
    const configs = TestBed.inject(BizForestService).getPaymentConfig(AGGREGATOR, mode, directory);
    const call = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.includes('pay/config'),
    );
    return { configs, call, order: JSON.parse(call.request.body).orders[0] };
  };
  return { ask, overlay };
}

describe('BizForestService', () => {
  it('makes a configuration of each channel and saved card', async () => {
    const { configs, call } = atCheckout('takeaway', { asap: true }).ask();
    const paymentMethods = [
      { paymentChannel: 'WeChatPayHK' },
      { paymentChannel: 'Visa', token: 'T' },
    ];
    call.flush({ data: { paymentMethods } });
    const shared = { ...AGGREGATOR, useConfigTranslation: true };
    // The card is at position 1 of the answer, which gives "token1", and its "Visa" gives way to
    // "MPGS".
    expect(await configs).toEqual([
      { ...shared, sub: 'wechatpayhk', paymentChannel: 'WeChatPayHK' },
      { ...shared, sub: 'token1', paymentChannel: 'MPGS', token: 'T' },
    ]);
  });

  // The pair is the pickup time, then the schedule. As soon as possible gives a pickup half an
  // hour after the clock, 05:30Z for 05:00Z, but a delivery then names no time. A chosen time goes
  // to the schedule for a delivery and to the pickup time otherwise.
  it.each<[OrderMode, DirectoryState, (number | undefined)[]]>([
    ['takeaway', { asap: true }, [Date.parse('2026-01-05T05:30Z'), undefined]],
    ['dinein', TOMORROW, [NOON, undefined]],
    ['delivery', { asap: true }, [undefined, undefined]],
    ['delivery', TOMORROW, [undefined, NOON]],
  ])('for %s at %j names the pickup time and schedule %j', (mode, state, times) => {
    const { ask } = atCheckout(mode, state);
    // Set before `ask`, as the times are worked out while the request is built.
    vi.setSystemTime('2026-01-05T05:00Z');
    const { order } = ask();
    expect([order.pickupTime, order.schedule]).toEqual(times);
  });

  it('names the courier once, and takes the overlay off after a failure', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { ask, overlay } = atCheckout('delivery', { asap: true, deliveryAddress: { id: 1 } });
    const { configs, call, order } = ask();
    call.flush({}, { status: 500, statusText: 'Down' });
    await expect(configs).rejects.toMatchObject({ status: 500 });
    expect(overlay).toHaveBeenLastCalledWith(false);
    // The second `ask` has no courier although the first request failed: it is taken when the
    // request is built, not when it succeeds.
    expect([order.addressId, order.courierId, ask().order.courierId]).toEqual([1, 8, undefined]);
  });

  it('moves the last default card to the front', () => {
    openBistro();
    const cards = [{ id: 1 }, { id: 2, isDefault: true }, { id: 3, isDefault: true }];
    TestBed.inject(BizForestService).resortObjArr(cards, (card) => card.isDefault);
    // Only card 3 moves. Card 2 is a default as well, but keeps its place behind card 1.
    expect(cards.map(({ id }) => id)).toEqual([3, 1, 2]);
  });
});
