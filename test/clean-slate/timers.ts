const FRAME = 16;

type Start = (...parameters: unknown[]) => number;

const cancellations: (() => void)[] = [];

function tracked(start: Start, cancel: (id: number) => void): Start {
  return (...parameters) => {
    const id = start(...parameters);
    cancellations.push(() => cancel(id));
    return id;
  };
}

const startTimeout = tracked(setTimeout as Start, clearTimeout);
Object.assign(globalThis, {
  setTimeout: startTimeout,
  setInterval: tracked(setInterval as Start, clearInterval),
  // All of jsdom's own frames hang on one timer: none would come again once that was cancelled.
  requestAnimationFrame: (draw: FrameRequestCallback) =>
    startTimeout(() => draw(performance.now()), FRAME),
  cancelAnimationFrame: clearTimeout,
});

/** Cancels the real timers that are left, which would fire in the middle of some later test. */
export function cancelTimers(): void {
  for (const cancel of cancellations.splice(0)) cancel();
}
