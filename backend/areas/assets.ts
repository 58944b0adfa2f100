/*
 * Serves the init document, the context for a chosen court or store, and static pictures and
 * files. The two documents are built from `world.init` on each request by spreading additions
 * around it, so the order of the spreads decides which value wins.
 */
import { serveStatic } from '@hono/node-server/serve-static';
import { answer, type Area } from '../area.ts';

/** The init document, and the pictures and files that records point to. */
export const assets: Area = (app, world) => {
  app.get('/api/v1/asset/init.json', (c) => {
    const { origin } = new URL(c.req.url);
    // The profile's own entries come last and so win over the addresses derived from the request.
    const profile = { api: origin, liveDocuments: `${origin}/live`, ...world.init.profile };
    return c.json({ ...world.init, profile });
  });

  app.get('/api/v1/asset/context.json', (c) => {
    const { courtId, storeId, fields } = c.var.params;
    const court = courtId ? world.knownCourt(courtId) : undefined;
    const store = storeId ? world.knownStore(storeId) : undefined;
    // Court, store and fields replace entries of the context only when asked for. An undefined
    // `menu` drops out of the JSON.
    return answer(c, {
      ...world.init.context,
      ...(fields && { fields: fields.split(',') }),
      ...(court && { courtId: court.id, court }),
      ...(store && {
        storeId: store.id,
        store: { ...store, menu: undefined },
        location: store['location'],
      }),
    });
  });

  app.get('/api/v1/asset/map.jpg', serveStatic({ path: 'backend/seeds/files/map.svg' }));

  // For example, "/pictures/cake.png=s200" is read from "/cake.png" under the root.
  app.get(
    '/pictures/*',
    serveStatic({
      root: 'node_modules/@lobehub/fluent-emoji-3d/assets',
      // The true image host reads a size after the last "=".
      rewriteRequestPath: (path) => path.replace('/pictures', '').replace(/=[^=]*$/, ''),
    }),
  );
  app.get('/files/*', serveStatic({ root: 'backend/seeds' }));
};
