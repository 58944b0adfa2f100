/*
 * Answers a single ticket by the id in its path, joined with its queue and with its store, whose
 * menu is left out; an unknown id gets a 404.
 */
import { answer, type Area, idOf, refuse } from '../area.ts';

/** The tickets of the stores' queues. */
export const queues: Area = (app, world) => {
  app.get('/api/v1/queue/ticket/:file', (c) => {
    const ticket = world.tickets.find(({ id }) => id === Number(idOf(c)));
    if (!ticket) return refuse(c, 404, 'unknown-ticket', 'We could not find this ticket.');
    const { menu: _, ...store } = world.knownStore(ticket.storeId);
    const queue = store.queues?.find(({ id }) => id === ticket.queueId);
    return answer(c, { ...ticket, queue, store });
  });
};
