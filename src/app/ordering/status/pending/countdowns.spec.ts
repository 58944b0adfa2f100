/*
 * Checks with fake timers that both countdowns show the right time and end once.
 */
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { CountDownComponent } from './payme/count-down.component';
import { XenditDetailComponent } from './xendit-detail.component';

it('a code of 90 seconds shows them after one, and ends after 91', () => {
  openBistro();
  vi.useFakeTimers();
  const view = render(CountDownComponent, { time: 1.5 });
  const stop = vi.fn();
  view.component.stop.subscribe(stop);
  const labelAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    return [view.texts('[role=timer]').join(), stop.mock.calls.length];
  };
  // The steps add up to 0, 1, 90, 91 and 96 seconds. The count begins at 91, so 90 are left after
  // one second and none after 91. The last step shows that `stop` is not emitted again.
  expect([0, 1, 89, 1, 5].map(labelAfter)).toEqual([
    ['', 0],
    ['1m: 30s', 0],
    ['0m: 1s', 0],
    ['', 1],
    ['', 1],
  ]);
});

it('a transfer shows what points have left, and its time runs on while the page sleeps', () => {
  const { alert } = openBistro();
  vi.useFakeTimers();
  const view = render(XenditDetailComponent, {
    postOrderJson: {
      data: { id: 7, grandTotal: 100, chargeAmount: 80 },
      charge: { paymentInfo: { accountNumber: '8808' } },
    },
  });
  const shown = () => view.texts('.big-figure, [role=timer], #accountNum');
  expect(shown()).toEqual(['$ 80', 'Time left: 9 min 59 s', '8808']);

  // Moves the clock without running a timer, as in a sleeping page. The next tick comes at 598
  // seconds, and 599 - 598 leaves 1.
  vi.setSystemTime(Date.now() + 597_000);
  vi.advanceTimersByTime(1_000);
  expect(shown()).toContain('Time left: 0 min 1 s');
  expect(alert).not.toHaveBeenCalled();
  vi.advanceTimersByTime(5_000);
  expect(shown()).toEqual(['$ 80', '8808']);
  expect(alert).toHaveBeenCalledOnce();
});
