/*
 * Drives the three table dialogs through their form, by filling the field and tapping the buttons,
 * and then checks the answers, messages and requests that follow. Each case opens an order of its
 * own, so no state passes from one to the next.
 */
import type { Type } from '@angular/core';
import { openOrder } from '@test/records/order-dialog';
import { InputSeatsDialogComponent } from './input-seats-dialog.component';
import { InputTableCodeDialogComponent } from './input-table-code-dialog.component';
import { InputTableDialogComponent } from './input-table-dialog.component';

describe('the table number', () => {
  it('must be typed exactly, and is asked for once however often it is confirmed', async () => {
    const { show, backend } = openOrder();
    const { fill, tap, texts, answers } = show(InputTableDialogComponent, { storeId: 7 });
    fill('12a');
    tap('Confirm');
    // This tap comes while the first lookup is still running. The form emits nothing while busy,
    // hence the single request expected below.
    tap('Confirm');
    await vi.waitFor(() => expect(texts('[role=alert]').join()).toContain('no such table'));
    expect(backend.requestsTo('spot.json')).toHaveLength(1);

    fill('12A');
    // Typing alone takes the message back, before anything is confirmed again.
    expect(texts('[role=alert]')).toEqual([]);
    tap('Confirm');
    await vi.waitFor(() => expect(answers).toEqual([{ spot: '12A' }]));
  });

  it('can be declined', async () => {
    const { tap, answers } = openOrder().show(InputTableDialogComponent, { storeId: 7 });
    tap('Cancel');
    await vi.waitFor(() => expect(answers).toEqual([{ back: true }]));
  });
});

it.each<Type<unknown>>([InputTableDialogComponent, InputTableCodeDialogComponent])(
  'a table that cannot be looked up is told: %s',
  async (type) => {
    const { show, backend, alert } = openOrder();
    const { fill, tap, texts } = show(type, { storeId: 7 });
    backend.faults.fail('spot.json', { status: 503, message: 'Closed for a moment.' });
    fill('12A');
    tap('Confirm');
    await vi.waitFor(() => expect(alert.mock.lastCall?.[1]).toBe('Closed for a moment.'));
    // A failed lookup is told by the alert only: lookUp swallows the error and completes, so the
    // field is not marked wrong.
    expect(texts('[role=alert]')).toEqual([]);
  },
);

describe('the seats', () => {
  // Each row is the typed text and the seats it should leave. 20 and 21 lie on either side of the
  // maximum.
  it.each([
    ['', undefined],
    ['0', undefined],
    ['2.5', undefined],
    ['21', undefined],
    ['20', 20],
  ])('"%s" at a dine-in order give %s, and no request', (typed, seats) => {
    const { show, context, closed, backend } = openOrder({ mode: 'dinein' });
    const { fill, tap } = show(InputSeatsDialogComponent, { storeId: 7, spot: '12' });
    fill(typed);
    tap('Confirm');
    // Needs no waiting, because dine-in is not a counted mode and the dialog finishes within the
    // tap.
    expect([context.seats, closed]).toEqual([seats, seats ? ['one'] : []]);
    expect(backend.requestsTo('spot.json')).toEqual([]);
  });

  it('stay unanswered when the store refuses the head count', async () => {
    const { show, context, closed, alert } = openOrder({ mode: 'byod' });
    const { fill, tap, texts } = show(InputSeatsDialogComponent, { storeId: 7, spot: '12B' });
    fill('4');
    tap('Confirm');
    await vi.waitFor(() => expect(alert.mock.lastCall?.[1]).toBe('We could not find this table.'));
    // The 4 was stored before the request and reset to null by its failure, and the dialog has
    // stayed open.
    expect([context.seats, closed]).toEqual([null, []]);
    // The number is as good as before.
    expect(texts('[role=alert]')).toEqual([]);
  });
});
