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
  /** It ends as soon as a browser asks for a page. */
  endsWithPage?: boolean;
}

/**
 * Lets tests spoil answers. A fault meets the next requests whose path contains its text: one,
 * unless `times` says more. Each operation answers a function that ends the fault.
 */
export class Faults {
  readonly #faults = new Set<Fault>();

  readonly middleware: MiddlewareHandler<Env> = (c, next) => {
    if (destinationOf(c) === 'document') {
      for (const fault of this.#faults) if (fault.endsWithPage) this.#faults.delete(fault);
    }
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

  /**
   * Refuses the file as a script, though it is there: many browsers remember that one did not arrive until a
   * page is loaded anew. `forGood`: it comes, and can never be run.
   */
  refuseScript(script: string, forGood = false): () => void {
    const act: Fault['act'] = (c, next) =>
      destinationOf(c) === 'script' ? failWith(c, 'cut') : next();
    return this.#add(script, Infinity, act, !forGood);
  }

  /** A release has taken the script away: the host answers with its page, until that is loaded anew. */
  takeAway(script: string): () => void {
    return this.#add(script, Infinity, async (c) => c.html('<!doctype html>'), true);
  }

  #add(path: string, times: number, act: Fault['act'], endsWithPage = false): () => void {
    const fault = { path, times, act, endsWithPage };
    this.#faults.add(fault);
    return () => this.#faults.delete(fault);
  }
}

/** What the browser wants it for, such as "script" or "document". */
function destinationOf({ req }: Context<Env>): string | undefined {
  return req.header('sec-fetch-dest');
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
