import { serveStatic } from '@hono/node-server/serve-static';
import type { Area } from '../area.ts';
import { geocodingResult, placesAround } from '../places/lookup.ts';
import { mapScript } from '../places/map-script.ts';

/** Outside services: crash reporting, geocoding, and the scripts that define their globals. */
export const providers: Area = (app) => {
  app.post('/api/:project/envelope/', (c) => c.json({}));

  app.get('/stand-ins/geocode.json', (c) => {
    const { latlng = '', key, language = 'en' } = c.req.query();
    // As with the real service's style of reply, the refusal is in the body and the HTTP status
    // stays 200.
    if (!key?.startsWith('stand-in')) {
      const error_message = 'The provided API key is invalid.';
      return c.json({ status: 'REQUEST_DENIED', error_message, results: [] });
    }
    const [latitude, longitude] = latlng.split(',').map(Number);
    const [nearest] = placesAround({ latitude, longitude });
    return c.json({ status: 'OK', results: [geocodingResult(nearest, language)] });
  });

  app.get('/stand-ins/maps.js', async (c) =>
    c.body(await mapScript(), 200, { 'content-type': 'text/javascript' }),
  );

  // Must come after the two routes above, since handlers run in the order they were registered.
  app.get('/stand-ins/*', serveStatic({ root: 'backend' }));
};
