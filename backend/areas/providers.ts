import { serveStatic } from '@hono/node-server/serve-static';
import type { Area } from '../area.ts';
import { mapScript } from '../places/map-script.ts';

/** Outside services: crash reporting, and the scripts that define their globals. */
export const providers: Area = (app) => {
  app.post('/api/:project/envelope/', (c) => c.json({}));

  app.get('/stand-ins/maps.js', async (c) =>
    c.body(await mapScript(), 200, { 'content-type': 'text/javascript' }),
  );

  app.get('/stand-ins/*', serveStatic({ root: 'backend' }));
};
