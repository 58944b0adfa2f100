/*
 * Checks when the page for one store's queue drops a ticket that is still held from another store.
 * What counts is the store in the queue context, number 6, and not store 481 in the address.
 */
import { TestBed } from '@angular/core/testing';
import { visit } from '@test/fakes/browser-history';
import { makeStore } from '@test/records/store';
import { daily } from '../../../../../backend/seeds/brand/writing';
import { QueueContextStore } from '../../../engine/queue/queue-context-store';
import { Data } from '../../../model/data';
import { Ticket } from '../../../model/member/ticket';
import { StoreQueuePageComponent } from './store-queue-page.component';

// At 13:00 the hours 11:00 to 15:00 keep the ticket and 18:00 to 22:00 drop it.
it.each([
  [{}, true],
  [daily('11:00', '15:00'), true],
  [daily('18:00', '22:00'), false],
  [{ closed: true }, false],
])('a ticket of another store with %j is still held: %s', async (store, held) => {
  // Only `Date` is faked; real timers go on running, so the awaited visit can finish.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-01-05T13:00+08:00') });
  await visit('/queue/store/481');
  const queueContext = TestBed.inject(QueueContextStore);
  queueContext.ticket = Data.toData(Ticket, { id: 301, status: 'waiting', storeId: 6 });
  queueContext.store = makeStore({ id: 6, ...store });
  TestBed.createComponent(StoreQueuePageComponent).detectChanges();
  expect(!!queueContext.ticket).toBe(held);
});
