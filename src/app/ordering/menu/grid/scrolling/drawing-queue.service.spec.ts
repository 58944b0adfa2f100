/*
 * Checks the order in which the queue serves those who wait, with fake timers that run its tasks
 * one by one.
 */
import { TestBed } from '@angular/core/testing';
import { DrawingQueue } from './drawing-queue.service';

describe('DrawingQueue', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('serves two in a task, those in sight first, and skips who has given up', () => {
    const queue = TestBed.inject(DrawingQueue);
    const drawn: string[] = [];
    const wait = (name: string, isInSight: boolean) =>
      queue.turn(isInSight).subscribe(() => drawn.push(name));

    // The timer set by this turn stays, and serves the three that join before it fires.
    wait('passed', false).unsubscribe();
    wait('below', false);
    wait('further below', false);
    wait('in sight', true);
    expect(drawn).toEqual([]);

    vi.advanceTimersToNextTimer();
    expect(drawn).toEqual(['in sight', 'below']);

    vi.runAllTimers();
    expect(drawn).toEqual(['in sight', 'below', 'further below']);
  });
});
