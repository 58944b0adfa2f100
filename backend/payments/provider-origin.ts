import type { MiddlewareHandler } from 'hono';

/** Stands for the providers' origin in a configuration, until that is served. */
export const PROVIDER_ORIGIN = '@providerOrigin';

/** This server under its other name, so that a provider really is another origin. */
export function providerOrigin(address: string): string {
  const url = new URL(address);
  url.hostname = /(^|\.)localhost$/.test(url.hostname) ? '127.0.0.1' : 'localhost';
  return url.origin;
}

export const fillProviderOrigin: MiddlewareHandler = async (c, next) => {
  await next();
  const body = await c.res.text();
  c.res = new Response(body.replaceAll(PROVIDER_ORIGIN, providerOrigin(c.req.url)), c.res);
};
