/*
 * Both routes hand a reader function to one shared follower, which runs it again at each signal
 * from the world and writes the result as JSON.
 */
import type { Context } from 'hono';
import { streamSSE } from 'hono/streaming';
import type { Area } from '../area.ts';

/** Live documents as server-sent events: the present state at once, then every change. */
export const live: Area = (app, world) => {
  const follow = (c: Context, read: () => unknown) =>
    streamSSE(c, (stream) => {
      let sent: string | undefined;
      const send = () => {
        const data = JSON.stringify(read());
        // A signal that leaves this reader's JSON as it was writes nothing. The first run compares
        // with undefined, so the present state goes out.
        if (data !== sent) void stream.writeSSE({ data });
        sent = data;
      };
      stream.onAbort(world.live.follow(send));
      send();
      // The stream closes once this promise settles, so it stays pending until the client leaves.
      return new Promise((ended) => stream.onAbort(ended));
    });

  app.get('/live/document', (c) => follow(c, () => world.live.document(c.req.query('path') ?? '')));

  app.get('/live/query', (c) => {
    const { collection, field, value } = c.req.query();
    return follow(c, () => world.live.query(collection, field, value));
  });
};
