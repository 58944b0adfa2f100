import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import type { Observable } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { Data } from '../../model/data';
import { Ticket } from '../../model/member/ticket';
import { QUEUE_STORAGE_KEY, QueueContextStore } from './queue-context-store';
import { TicketService } from './ticket.service';

const GUEST = { id: 1, sessionId: 's1', guest: true };
const ANN = { id: 7, sessionId: 's7', guest: false };
const TICKET = Data.toData(Ticket, { id: 301, storeId: 5, status: 'waiting' });

describe('TicketService', () => {
  let http: HttpTestingController;
  let tickets: TicketService;

  beforeEach(async () => {
    ({ http } = setUpApp());
    tickets = TestBed.inject(TicketService);
    await settle();
  });

  const party = Data.toData(Ticket, { storeId: 5, seats: 6 });
  const tracker = `trackerUrl=${encodeURIComponent(`${location.origin}/queue/ticket/@ticketId`)}`;

  it.each<[string, () => Observable<unknown>, string]>([
    [
      'takes one',
      () => tickets.createTicket(party),
      `POST ticket.json class=Ticket&phoneNotify=false&storeId=5&seats=6&session=s1&${tracker}`,
    ],
    ['finds one', () => tickets.getTicket(301), 'GET ticket/301.json session=s1'],
    ['lists them', () => tickets.listTicket(5), 'GET ticket.json storeId=5&session=s1'],
    [
      'cancels one',
      () => tickets.cancelTicket('../5'),
      'PUT ticket/..%2F5.json action=cancel&session=s1',
    ],
  ])('%s, but first signs the device in', async (_, send, expected) => {
    send().subscribe();
    http.expectOne(({ url }) => url.includes('devicelogin')).flush({ data: GUEST });
    await settle();

    const { request } = http.expectOne(({ url }) => url.includes('/queue/'));
    const path = request.url.split('/queue/')[1];
    const sent = new URLSearchParams(String(request.body ?? request.params));
    sent.delete('locale');
    const wanted = expected.split(' ');
    expect([request.method, path]).toEqual(wanted.slice(0, 2));
    expect(sent.toString()).toBe(new URLSearchParams(wanted[2]).toString());
  });
});

describe('QueueContextStore', () => {
  async function hold() {
    const { bus } = setUpApp();
    const members = TestBed.inject(MemberContextManager);
    await settle();
    members.setMemberData(ANN);
    await settle();
    const state = TestBed.inject(QueueContextStore);
    Object.assign(state, { ticket: TICKET, member: ANN, storeId: 5 });
    TestBed.inject(ConfigService).setLocal(QUEUE_STORAGE_KEY, { ticket: TICKET });
    return { bus, members, state };
  }

  it('is emptied by a ticket that is gone', async () => {
    const { bus, state } = await hold();
    bus.next('updateQueueTicket', { clear: true });
    expect([state.ticket, state.storeId]).toEqual([null, null]);
    expect(localStorage.getItem(QUEUE_STORAGE_KEY)).toBe('null');
  });

  it.each([
    [true, TICKET],
    [false, null],
  ])('forgets the member at each sign-out; with the ticket kept: %s', async (kept, ticket) => {
    const { members, state } = await hold();
    await members.signOut({ keepQueueTicket: kept });
    expect([state.member, state.ticket]).toEqual([null, ticket]);
  });
});
