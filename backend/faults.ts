import type { Context, MiddlewareHandler } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { setTimeout as pause } from 'node:timers/promises';
import { type Env, refuse } from './area.ts';

/** A status, with the error's message and where it leads; no answer at all; half a body; or a connection that breaks. */
export type Failure =
  | { status: number; message?: string; errorKey?: string; url?: string }
  | 'silence'
  | 'malformed'
  | 'cut';

interface Fault {
  path: string;
  times: number;
  act: MiddlewareHandler<Env>;
}

/**
 * Lets tests spoil answers. A fault meets the next requests whose path contains its text: one,
 * unless `times` says more. Each operation answers a function that ends the fault.
 */
export class Faults {
  readonly #faults = new Set<Fault>();

  readonly middleware: MiddlewareHandler<Env> = (c, next) => {
    const fault = [...this.#faults].find(({ path }) => c.req.path.includes(path));
    if (!fault) return next();
    if (--fault.times === 0) this.#faults.delete(fault);
    return fault.act(c, next);
  };

  /** Browsers repeat a request whose connection was cut: give "cut" `Infinity` times. */
  fail(path: string, failure: Failure, times = 1): () => void {
    return this.#add(path, times, (c) => failWith(c, failure));
  }

  /** Lets the back end do its work, and spoils only the answer. */
  spoil(path: string, failure: Failure, times = 1): () => void {
    return this.#add(path, times, async (c, next) => {
      await next();
      c.res = await failWith(c, failure);
    });
  }

  /** Answers with success, but with this body in place of the true one. */
  answer(path: string, body: object, times = 1): () => void {
    return this.#add(path, times, async (c) => c.json(body));
  }

  delay(path: string, milliseconds: number, times = 1): () => void {
    return this.#add(path, times, async (_, next) => {
      await next();
      await pause(milliseconds);
    });
  }

  /** Keeps the answers back until the fault is ended. */
  hold(path: string, times = 1): () => void {
    let release: () => void;
    const released = new Promise<void>((resolve) => (release = resolve));
    const end = this.#add(path, times, async (_, next) => {
      await next();
      await released;
    });
    return () => {
      end();
      release();
    };
  }

  #add(path: string, times: number, act: Fault['act']): () => void {
    const fault = { path, times, act };
    this.#faults.add(fault);
    return () => this.#faults.delete(fault);
  }
}

async function failWith(c: Context<Env>, failure: Failure): Promise<Response> {
  if (failure === 'silence') return new Promise<never>(() => {});
  if (failure === 'malformed') {
    return c.body('{"data":{"id', 200, { 'content-type': 'application/json' });
  }
  if (failure === 'cut') {
    c.env.incoming.socket.destroy();
    return c.body(null);
  }
  const { status, errorKey = 'failed', message = 'Something went wrong.', url } = failure;
  if (url) return c.json({ message, url }, status as ContentfulStatusCode);
  return refuse(c, status, errorKey, message);
}
