import type { HttpBindings } from '@hono/node-server';
import type { Context, Hono } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { World } from './world.ts';

export interface Env {
  Bindings: HttpBindings;
  /** `params` holds the request's query and form together. */
  Variables: { params: Partial<Record<string, string>> };
}

/** One area of the API: it adds its addresses. */
export type Area = (app: Hono<Env>, world: World) => void;

export function answer(c: Context, data: unknown): Response {
  return c.json({ data });
}

export function refuse(
  c: Context,
  status: ContentfulStatusCode,
  errorKey: string,
  message: string,
): Response {
  return c.json({ message, summary: message, errorKey, errorCode: status }, status);
}

/** The id in an address that ends in `:file`, such as "5" of ".../5.json". */
export function idOf(c: Context): string {
  return (c.req.param('file') ?? '').replace(/\.json$/, '');
}
