/** For a moment after an answered post the checkout refuses the next. A journey need not wait. */
import { DELAYS } from '../../src/app/util/delays.ts';
import type { Visit } from '../harness/visit.ts';

/** Call it before the first page opens. */
export async function watchPostHold({ page }: Visit): Promise<void> {
  await page.addInitScript(keepTimers, DELAYS.afterPost);
}

export async function endPostHold({ page }: Visit): Promise<void> {
  await page.evaluate(() => dispatchEvent(new Event('time-up')));
}

/** Runs in the page. The event "time-up" ends the timers of this length, so that nobody waits. */
function keepTimers(length: number): void {
  const { setTimeout: start, clearTimeout: stop } = window;
  const waiting = new Map<number, () => void>();
  const clearTimeout = (id: number) => {
    waiting.delete(id);
    stop(id);
  };
  const setTimeout = (work: () => void, delay?: number, ...values: unknown[]) => {
    if (delay !== length) return start(work, delay, ...values);
    const end = () => {
      clearTimeout(id);
      work();
    };
    const id = start(end, delay);
    waiting.set(id, end);
    return id;
  };
  Object.assign(window, { setTimeout, clearTimeout });
  addEventListener('time-up', () => [...waiting.values()].forEach((end) => end()));
}
