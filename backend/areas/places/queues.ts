/*
 * Lets a guest take a ticket, look at it, list their own and cancel it. Guests are recognised by
 * the `session` parameter, which `isOwner` compares with the ticket, so no route here asks for a
 * sign-in. Reading a single ticket is open to others too, but listing and cancelling are tied to
 * the owner.
 */
import { answer, type Area, idOf, refuse } from '../../area.ts';
import { cancelTicket, isOwner, takeTicket } from '../../queueing/line.ts';

/** The stores' queues and their tickets. */
export const queues: Area = (app, world) => {
  const tickets = '/api/v1/queue/ticket.json';
  const oneTicket = '/api/v1/queue/ticket/:file';
  // The defaults stand before the store's own values and so fill in only what it lacks. Thanks to
  // the empty `queues`, the search for a ticket's queue needs no check.
  const storeOf = (id: string | number) => {
    const { menu: _, ...store } = world.knownStore(id);
    return { country: 'HK', queues: [], ...store };
  };

  app.get('/api/v1/queue/store/:file', (c) => answer(c, storeOf(idOf(c))));

  app.post(tickets, (c) => answer(c, takeTicket(world, c.get('params'))));

  app.get(tickets, (c) => {
    const { storeId, session } = c.get('params');
    const own = world.tickets.filter(
      (ticket) => ticket.storeId === Number(storeId) && isOwner(ticket, session),
    );
    return answer(c, own.toReversed());
  });

  app.get(oneTicket, (c) => {
    const { session } = c.get('params');
    const ticket = world.tickets.find(({ id }) => id === Number(idOf(c)));
    if (!ticket) return refuse(c, 404, 'unknown-ticket', 'We could not find this ticket.');
    const store = storeOf(ticket.storeId);
    const queue = store.queues.find(({ id }) => id === ticket.queueId);
    // Only the ticket's owner gets the member in the answer; for others it stays undefined.
    const member = isOwner(ticket, session) ? world.session(session) : undefined;
    return answer(c, { ...ticket, queue, store, member });
  });

  // A PUT means cancelling, whatever else is sent: of the parameters, only the session is read.
  app.put(oneTicket, (c) => {
    const ticket = world.tickets.find(({ id }) => id === Number(idOf(c)));
    if (!ticket) return refuse(c, 404, 'unknown-ticket', 'We could not find this ticket.');
    if (!isOwner(ticket, c.get('params')['session']))
      return refuse(c, 401, 'other-session', 'Another phone has taken this ticket.');
    cancelTicket(world, ticket);
    return answer(c, ticket);
  });
};
