import type { HttpBindings } from '@hono/node-server';
import type { Context, Hono } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { Member } from './records.ts';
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

export function refuse(c: Context, status: number, errorKey: string, message: string): Response {
  return c.json({ message, errorKey, errorCode: status }, status as ContentfulStatusCode);
}

/** Thrown by a rule that has no request at hand. The request is then refused with it. */
export class Refusal extends Error {
  readonly status: number;
  readonly errorKey: string;

  constructor(status: number, errorKey: string, message: string) {
    super(message);
    this.status = status;
    this.errorKey = errorKey;
  }
}

/** The member, or guest, whose session the request carries. */
export function memberOf(c: Context, world: World): Member | undefined {
  return world.sessions.get(c.req.header('sid') ?? '');
}

/** The id in an address that ends in `:file`, such as "5" of ".../5.json". */
export function idOf(c: Context): string {
  return (c.req.param('file') ?? '').replace(/\.json$/, '');
}
