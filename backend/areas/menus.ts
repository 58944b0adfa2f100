/*
 * Looks up stores, food courts and stock, and opens the session for an order. The session route
 * gathers member, table and bill into a single answer.
 */
import { answer, type Area, idOf, refuse } from '../area.ts';
import { openBill } from '../ordering/bill.ts';

/**
 * Two hours in milliseconds, 7,200,000, added to the world's own clock below.
 */
const SESSION_TIME = 2 * 60 * 60_000;

/** Menus, stock, and the session in which a guest orders. */
export const menus: Area = (app, world) => {
  app.get('/api/v1/menu/store/:file', (c) => answer(c, world.knownStore(idOf(c))));

  app.get('/api/v1/menu/court/:file', (c) => {
    const court = world.courts.find(({ id }) => id === Number(idOf(c)));
    return court
      ? answer(c, court)
      : refuse(c, 404, 'unknown-court', 'We could not find this food court.');
  });

  app.get('/api/v1/menu/inventory.json', (c) =>
    answer(c, { inventory: world.stock(Number(c.var.params['storeId'])) }),
  );

  app.post('/api/v1/menu/session.json', (c) => {
    const { storeId, spot, guestLogin, deviceId } = c.var.params;
    // A present session wins. Otherwise a guest is signed in if guestLogin and a device id are
    // both given, and failing that the session goes on without a member.
    const member =
      world.session(c.req.header('sid')) ??
      (guestLogin && deviceId ? world.signInGuest(deviceId) : undefined);
    // Later spreads win: a field of the bill replaces one above it, and world.orderSession
    // replaces both.
    return answer(c, {
      expire: world.now() + SESSION_TIME,
      sessionId: member?.['sessionId'],
      member,
      membership: member?.membership,
      passes: [],
      spot: spot ? world.table(spot) : undefined,
      ...openBill(world, storeId, spot),
      ...world.orderSession,
    });
  });
};
