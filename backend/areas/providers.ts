import { serveStatic } from '@hono/node-server/serve-static';
import type { Area } from '../area.ts';

/** Outside services: crash reporting, geocoding, and the scripts that define their globals. */
export const providers: Area = (app) => {
  app.post('/api/:project/envelope/', (c) => c.json({}));

  app.get('/stand-ins/geocode.json', (c) =>
    c.json({
      status: 'OK',
      results: [{ address_components: [{ types: ['route'], long_name: 'Star Street' }] }],
    }),
  );

  app.get('/stand-ins/*', serveStatic({ root: 'backend' }));
};
