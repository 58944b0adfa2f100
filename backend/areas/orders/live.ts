/*
 * Turns each request into reader functions and keeps one event stream open for them. On every
 * change, `follow` runs all readers again and writes just the results whose JSON differs from what
 * it last sent at the same position.
 */
import type { Context } from 'hono';
import { streamSSE } from 'hono/streaming';
import type { Area } from '../../area.ts';

/** Live documents as server-sent events: the present state at once, then every change. */
export const live: Area = (app, world) => {
  const follow = (c: Context, readers: (() => unknown)[]) =>
    streamSSE(c, (stream) => {
      const sent: string[] = [];
      const send = () =>
        readers.forEach((read, index) => {
          const data = JSON.stringify(read());
          if (data !== sent[index]) void stream.writeSSE({ data });
          sent[index] = data;
        });
      stream.onAbort(world.live.follow(send));
      send();
      // The stream closes when this promise settles, so it is left pending until the client goes
      // away.
      return new Promise((ended) => stream.onAbort(ended));
    });

  // `path` may be given many times.
  app.get('/live/document', (c) => {
    const paths = c.req.queries('path') ?? [];
    const readers = paths.map((path) => () => ({ path, document: world.live.document(path) }));
    return follow(c, readers);
  });

  app.get('/live/query', (c) => {
    const { collection, field, value } = c.req.query();
    return follow(c, [() => world.live.query(collection, field, value)]);
  });
};
