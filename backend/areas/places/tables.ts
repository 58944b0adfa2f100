/*
 * Checks table names and codes against the seeds, then answers with tables from the world. A name,
 * if given, takes precedence over a code, and an unknown one gives an empty list.
 */
import { answer, type Area, refuse } from '../../area.ts';
import { tableCodes, tableNames } from '../../seeds/places/tables.ts';

/**
 * A store without a list of names accepts any name but an empty one.
 */
const hasTable = (storeId: string | undefined, name: string) =>
  !!name && (tableNames[Number(storeId)]?.includes(name) ?? true);

/** Finding a table by its name or its code, and counting its guests. */
export const tables: Area = (app, world) => {
  app.get('/api/v1/menu/spot.json', (c) => {
    const { storeId, spot = '', code } = c.var.params;
    if (spot) return answer(c, hasTable(storeId, spot) ? [world.table(spot)] : []);
    const found = tableCodes.filter((one) => one.storeId === Number(storeId) && one.code === code);
    return answer(
      c,
      found.map(({ name, session }) => ({ name, session })),
    );
  });

  app.put('/api/v1/menu/spot.json', (c) => {
    const { storeId, name = '', seats } = c.var.params;
    return hasTable(storeId, name)
      ? answer(c, Object.assign(world.table(name), { seats: Number(seats) }))
      : refuse(c, 404, 'unknown-table', 'We could not find this table.');
  });
};
