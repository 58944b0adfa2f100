/** The line at a store's door: who joins it, who is called, and who leaves. */
import { Refusal } from '../area.ts';
import type { Queue, Ticket } from '../records.ts';
import type { World } from '../world.ts';

const HOUR = 3_600_000;
/** How often the host at the door calls somebody. */
const PAUSE = 20_000;

/** Who may cancel a ticket. Apart from the records, so that no answer can hold a session. */
const owners = new WeakMap<Ticket, string>();

/** Puts a party at the end of the queue that serves its size. */
export function takeTicket(
  world: World,
  { session = '', trackerUrl: _, ...party }: Partial<Record<string, string>>,
): Ticket {
  const store = world.knownStore(party['storeId']);
  const seats = Number(party['seats']);
  const queue = store.queues?.find(
    ({ active, min, max }) => active && min <= seats && seats <= max,
  );
  if (!queue) throw new Refusal(406, 'no-queue', 'We take no parties of this size right now.');

  const seq = (queue.last ?? queue.current + queue.next) + 1;
  const id = world.tickets.reduce((highest, ticket) => Math.max(highest, ticket.id), 300) + 1;
  const ticket: Ticket = {
    ...party,
    phoneNotify: party['phoneNotify'] === 'true',
    seats,
    id,
    storeId: store.id,
    queueId: queue.id,
    number: `${letterOf(queue, store.queues)}${seq}`,
    seq,
    status: 'waiting',
    create: world.now(),
    expire: world.now() + 4 * HOUR,
    memberId: world.sessions.get(session)?.id,
    statusUrl: `/ticket/status/${id}.json`,
  };
  owners.set(ticket, session);
  world.tickets.push(ticket);
  publishTicket(world, ticket);
  publishQueue(world, queue, { last: seq, next: queue.next + 1 });
  return ticket;
}

export function isOwner(ticket: Ticket, session = ''): boolean {
  return owners.get(ticket) === session;
}

/** Calls the next number that is still in line. */
export function callNext(world: World, queueId: number): void {
  const queue = knownQueue(world, queueId);
  const inLine = world.tickets.filter((ticket) => ticket.queueId === queueId);
  const hasLeft = (number: number) =>
    inLine.some(({ seq, status }) => seq === number && status === 'cancelled');
  let current = queue.current + 1;
  while (hasLeft(current)) current++;

  const ticket = inLine.find(({ seq }) => seq === current);
  if (ticket) publishTicket(world, ticket, 'calling');
  const { queues } = world.knownStore(queue.storeId);
  publishQueue(world, queue, {
    current,
    currentDisplay: `${letterOf(queue, queues)}${current}`,
    currentCallDate: world.now(),
    next: Math.max(0, queue.next - 1),
  });
}

export function cancelTicket(world: World, ticket: Ticket): void {
  const queue = knownQueue(world, ticket.queueId);
  if (ticket.status === 'waiting') publishQueue(world, queue, { next: queue.next - 1 });
  publishTicket(world, ticket, 'cancelled');
}

/** Moves the queues along in which a guest waits. Journeys call `callNext` themselves. */
export function startCalling(world: World): void {
  // The seeds' calls are those of the journeys' day.
  for (const queue of world.stores.flatMap(({ queues = [] }) => queues)) {
    if (queue.current) Object.assign(queue, { currentCallDate: world.now() - PAUSE });
  }
  const move = () => {
    const waiting = world.tickets.filter(({ status }) => status === 'waiting');
    for (const queueId of new Set(waiting.map((ticket) => ticket.queueId)))
      callNext(world, queueId);
  };
  setInterval(move, PAUSE).unref();
}

function knownQueue(world: World, id: number): Queue {
  const queue = world.stores.flatMap(({ queues = [] }) => queues).find((one) => one.id === id);
  if (queue) return queue;
  throw new Refusal(404, 'unknown-queue', 'We could not find this queue.');
}

/** The first queue calls A1, the second B1. */
function letterOf(queue: Queue, queues: Queue[] = []): string {
  return String.fromCharCode(65 + queues.indexOf(queue));
}

function publishQueue(world: World, queue: Queue, changes: Partial<Queue>): void {
  const update = Number(queue['update'] ?? 0) + 1;
  world.live.publish(`Queue/${queue.id}`, { ...Object.assign(queue, changes, { update }) });
}

function publishTicket(world: World, ticket: Ticket, status = ticket.status): void {
  const update = Number(ticket['update'] ?? 0) + 1;
  world.live.publish(`Ticket/${ticket.id}`, { ...Object.assign(ticket, { status, update }) });
}
