/** Resolves after that many milliseconds; without any, once the timers that are due have run. */
export function wait(milliseconds = 0): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}
