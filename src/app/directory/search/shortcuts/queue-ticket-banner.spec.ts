/*
 * Checks when the banner shows a ticket, both for one stored on the device and for one published
 * as an event. The backend's copy and the device's copy are prepared by open(), which returns
 * publish() to send an event and draw() to render a fresh banner. Events can be sent before or
 * after drawing, and the tests use both orders.
 */
import { TestBed } from '@angular/core/testing';
import { overStandIn } from '@test/over-stand-in';
import { settle, setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { QUEUE_STORAGE_KEY, QueueContextStore } from '../../../engine/queue/queue-context-store';
import { Data } from '../../../model/data';
import { Ticket } from '../../../model/member/ticket';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { QueueTicketBannerComponent } from './queue-ticket-banner.component';

const TICKET = {
  id: 301,
  storeId: 5,
  queueId: 51,
  number: 'A12',
  status: 'waiting',
  memberId: 101,
};

/** The member's ticket was taken on this device, and has this status by now. */
async function open(status: string, stored: object | null = { ticket: TICKET }) {
  const { backend, provider } = overStandIn();
  // Only the backend's copy gets the new status; the stored one still says "waiting", so the
  // banner has to ask to learn that a ticket is over.
  backend.world.tickets.push({ ...TICKET, status });
  setUpApp({ providers: [provider] });
  const context = TestBed.inject(MainContext);
  await settle();
  signInMei();
  // Has to be in place before draw(), because the banner reads the stored ticket on init.
  TestBed.inject(ConfigService).setLocal(QUEUE_STORAGE_KEY, stored);
  const publish = async (event: object) => {
    context.next('updateQueueTicket', event);
    await settle();
  };
  const draw = async () => {
    const banner = render(QueueTicketBannerComponent);
    await settle();
    return banner;
  };
  return { backend, publish, draw };
}

const stored = () => TestBed.inject(ConfigService).getLocal(QUEUE_STORAGE_KEY);

it('shows a ticket that still waits, and leads to it', async () => {
  const { draw } = await open('calling');
  const banner = await draw();
  const navigate = vi.spyOn(TestBed.inject(RoutingService), 'navigate').mockReturnValue();
  banner.tap('A12');
  // The stored entry holds no store, only its id, so the name cannot come from the device.
  expect(banner.texts('b')).toEqual(['Half Moon Star Street']);
  expect(navigate).toHaveBeenCalledWith('queue/store/5/ticket/301', {
    queryParams: { queueId: 51 },
  });
});

it('a ticket that is over shows in no later list either', async () => {
  const { draw, publish } = await open('served');
  // No banner exists yet, so QueueContextStore alone has to deal with this event.
  await publish({ ticket: Data.toData(Ticket, TICKET) });
  // The second banner shows that the first did not bring the ticket back.
  const banners = [await draw(), await draw()];
  expect(banners.flatMap(({ texts }) => texts('button'))).toEqual([]);
  expect([stored(), TestBed.inject(QueueContextStore).ticket]).toEqual([null, null]);
});

// Member 101 is the one signed in, so 102 is somebody else. An expiry of 1 lies before any present
// time.
it.each([
  ['of the member', {}, 1],
  ['of somebody else', { memberId: 102 }, 0],
  ['that has expired', { expire: 1 }, 0],
])('a new ticket %s', async (_, more, shown) => {
  const { draw, publish } = await open('waiting', null);
  const banner = await draw();
  await publish({ ticket: Data.toData(Ticket, { ...TICKET, ...more }) });
  expect(banner.texts('button')).toHaveLength(shown);
  // For the rows that showed nothing, clearing has to leave it so.
  await publish({ clear: true });
  expect(banner.texts('button')).toEqual([]);
});
