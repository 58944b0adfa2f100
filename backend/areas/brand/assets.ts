import { serveStatic } from '@hono/node-server/serve-static';
import { answer, type Area } from '../../area.ts';
import { initOf } from '../../init-of.ts';
import { brandPage } from '../../seeds/brand/programme.ts';
import { SAMPLE_ID } from '../../seeds/dishes/sample-burgers.ts';

/** The init document, and the pictures and files that records point to. */
export const assets: Area = (app, world) => {
  app.get('/api/v1/asset/init.json', (c) => {
    const { origin } = new URL(c.req.url);
    const init = initOf(world, c.req.url);
    const profile = { api: origin, liveDocuments: `${origin}/live`, ...init.profile };
    const manifest = {
      name: init.context.brand['name'],
      display: 'standalone',
      scope: '/',
      start_url: init.app['webUrl'],
      // The page keeps the manifest in memory, where an icon needs its whole address.
      icons: [{ src: `${origin}/files/logo.svg`, sizes: 'any', type: 'image/svg+xml' }],
    };
    return c.json({ ...init, manifest, profile });
  });

  app.get('/api/v1/asset/context.json', (c) => {
    const { brandId, courtId, storeId, fields } = c.var.params;
    const { context } = initOf(world, c.req.url);
    const court = courtId ? world.knownCourt(courtId) : undefined;
    const store = storeId ? world.knownStore(storeId) : undefined;
    return answer(c, {
      ...context,
      // The sample brand is Half Moon again.
      ...(brandId === `${SAMPLE_ID}` && {
        brandId: SAMPLE_ID,
        brand: { ...context.brand, id: SAMPLE_ID },
      }),
      ...(fields && { fields: fields.split(',') }),
      ...(court && { courtId: court.id, court }),
      ...(store && {
        storeId: store.id,
        store: { ...store, menu: undefined },
        location: store['location'],
      }),
    });
  });

  // The member pages take the whole context anew; with the brand's stores, for the directory.
  app.get('/api/v1/store/context.json', (c) => answer(c, initOf(world, c.req.url).context));
  app.get('/api/v1/store/directory.json', (c) => {
    const { context } = initOf(world, c.req.url);
    const stores = world
      .listedStores(context['brandId'])
      .map((store) => ({ ...store, menu: undefined }));
    return answer(c, { ...context, brand: { ...context.brand, ...brandPage, stores } });
  });

  app.get('/api/v1/asset/map.jpg', serveStatic({ path: 'backend/seeds/files/map.svg' }));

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
