/*
 * Serves the menu data a guest needs and opens the ordering session. The session route first
 * settles who is asking, then which table they sit at, and merges both with the table's bill into
 * one answer.
 */
import { answer, type Area, idOf } from '../../area.ts';
import { openBill } from '../../ordering/bill.ts';
import { bindTable, ownerOf } from '../../ordering/bound-table.ts';

const SESSION_TIME = 2 * 60 * 60_000;

/** Menus, stock, and the session in which a guest orders. */
export const menus: Area = (app, world) => {
  app.get('/api/v1/menu/store/:file', (c) => answer(c, world.knownStore(idOf(c))));

  app.get('/api/v1/menu/court/:file', (c) => answer(c, world.knownCourt(idOf(c))));

  app.get('/api/v1/menu/inventory.json', (c) =>
    answer(c, { inventory: world.stock(Number(c.var.params['storeId'])) }),
  );

  app.post('/api/v1/menu/session.json', (c) => {
    const { storeId, spot, guestLogin, deviceId, isBindSpot } = c.var.params;
    // An existing session wins. A guest is signed in only if the request asks for it and names a
    // device; otherwise `member` stays undefined.
    const member =
      world.session(c.req.header('sid')) ??
      (guestLogin && deviceId ? world.signInGuest(deviceId) : undefined);
    const table = spot ? world.table(spot) : undefined;
    if (table && isBindSpot) bindTable(table, member);
    // The order of the spreads matters: a key from a later one replaces the same key above it.
    return answer(c, {
      expire: world.now() + SESSION_TIME,
      sessionId: member?.['sessionId'],
      member,
      membership: member?.membership,
      passes: [],
      spot: table,
      ...(table && ownerOf(table, member)),
      ...openBill(world, storeId, spot),
      ...world.orderSession,
    });
  });
};
