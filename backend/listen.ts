import { getRequestListener, type HttpBindings } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Backend } from './backend.ts';

export interface Listening {
  url: string;
  close(): Promise<void>;
}

export interface ListenOptions {
  port?: number;
  /**
   * Also compresses what has no ready copy. Only measurements need it: on one machine it costs more
   * than it saves.
   */
  compressed?: boolean;
  /** The host page's content-security policy, with the same placeholder for the nonce. */
  policy?: string;
}

const NONCE = '{{CSP_NONCE_PLACEHOLDER}}';

/**
 * Serves a built application beside the back end, the way a deployment does: its files as they are,
 * and the host page for every other address that a browser opens. Port 0 takes a free one.
 */
export async function listen(
  { app }: Backend,
  site: string,
  { port = 0, compressed = false, policy }: ListenOptions = {},
): Promise<Listening> {
  const files = serveStatic({
    root: site,
    precompressed: true,
    // As a deployment does. Otherwise a browser would fetch the sprite anew for each row with an icon.
    onFound(path, c) {
      if (path.includes('/icons/')) c.header('Cache-Control', 'max-age=60');
    },
  });
  app.get('*', async (c, next) => {
    const isPage = c.req.header('accept')?.includes('text/html') && !/\.\w+$/.test(c.req.path);
    if (!isPage) return files(c, next);
    const page = await readFile(`${site}/index.html`, 'utf8');
    const nonce = randomUUID();
    if (policy) c.header('Content-Security-Policy', policy.replaceAll(NONCE, nonce));
    return c.html(page.replaceAll(NONCE, nonce));
  });

  const front = new Hono<{ Bindings: HttpBindings }>();
  if (compressed) front.use(compress());
  front.all('*', ({ req, env }) => app.fetch(req.raw, env));
  const server = createServer(getRequestListener(front.fetch)).listen(port, '127.0.0.1');
  await once(server, 'listening');
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    async close() {
      server.close().closeAllConnections();
      await once(server, 'close');
    },
  };
}
