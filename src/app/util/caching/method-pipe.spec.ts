/*
 * Exercises the memo and debounce decorators on a small class whose methods log each real run.
 * Fake timers drive both the clock that dates a memo and the debounce delay, so lifetimes are
 * tested to the millisecond. Every test has its own counter, and thereby its own memo slots and
 * timers.
 */
import { DebounceDescriptor } from '../debounce-descriptor';
import { CacheMapService } from './cache-map.service';
import { MethodPipe } from './method-pipe';

class Counter {
  runs: unknown[] = [];

  @MethodPipe(500)
  ask(question?: unknown): number {
    // `push` returns the new length, so an answer tells how many runs there have been; a repeated
    // number means a memo hit.
    return this.runs.push(question);
  }

  @MethodPipe(0)
  askAlways(): number {
    return this.runs.push('always');
  }

  @DebounceDescriptor(50)
  tell(news: number): void {
    this.runs.push(news);
  }
}

describe('method caches', () => {
  let counter: Counter;
  beforeEach(() => {
    vi.useFakeTimers();
    counter = new Counter();
  });

  it('remembers the last arguments by identity, for each object', () => {
    const item = { id: 1 };
    const questions = [item, item, { id: 1 }, item, NaN, NaN, 0, -0];
    // Only the latest call is kept, so `item` runs again after the equal but distinct record.
    // `Object.is` matches NaN with itself and separates 0 from -0.
    expect(questions.map((question) => counter.ask(question))).toEqual([1, 1, 2, 3, 4, 4, 5, 6]);
    expect(new Counter().ask(-0)).toBe(1);
    expect(Reflect.ownKeys(counter)).toEqual(['runs']);
  });

  it('serves an answer for its lifetime, which a hit does not renew', () => {
    counter.ask();
    vi.advanceTimersByTime(499);
    expect(counter.ask()).toBe(1);
    // The age is now 500, counted from the first run and not from the hit at 499.
    vi.advanceTimersByTime(1);
    expect(counter.ask()).toBe(2);
    expect([counter.askAlways(), counter.askAlways()]).toEqual([3, 4]);
  });

  it('gives the handler of a click, and a history step, fresh answers', () => {
    const button = document.body.appendChild(document.createElement('button'));
    // The clearing listener captures on the document, so it runs before this handler, provided the
    // button is attached.
    button.onclick = () => counter.ask();
    counter.ask();
    button.click();
    button.remove();
    expect(counter.runs).toHaveLength(2);
    window.dispatchEvent(new PopStateEvent('popstate'));
    expect(counter.ask()).toBe(3);
  });

  it('keeps the long-lived maps until everything is cleared', () => {
    const { DataImageUrlMap: lasting, MenuManagerAvailableMap: passing } = CacheMapService;
    lasting.set('a', 'b');
    passing.set('a', true);
    CacheMapService.clearItemAndModifierMap();
    expect([lasting.has('a'), passing.has('a')]).toEqual([true, false]);
    CacheMapService.clearAllMap();
    expect(lasting.size).toBe(0);
  });

  it('lets go of expired arguments in the sweep', () => {
    counter.ask('menu');
    // The lifetime of 500 plus the sweep's grace of 5, the earliest age at which a slot is
    // emptied.
    vi.advanceTimersByTime(505);
    CacheMapService.cleanupExpiredMethodCaches();
    const [slot] = CacheMapService.methodPipeInstances.get(counter)!.values();
    expect(slot).toMatchObject({ prevArgs: null, result: null });
  });

  it('runs a debounced method once, with the last arguments', () => {
    for (let call = 1; call <= 10; call++) {
      counter.tell(call);
      vi.advanceTimersByTime(10);
    }
    expect(counter.runs).toEqual([]);
    // The tenth call came at 90 and the loop ended at 100, so 40 more complete its delay of 50.
    vi.advanceTimersByTime(40);
    expect(counter.runs).toEqual([10]);
  });
});
