import { DELAYS } from '../../util/delays';

/** The one timer by which a page refreshes what it shows. */
export class RefreshTimer {
  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly refresh: () => void) {}

  startUnlessTooFast(interval: number): void {
    if (interval > DELAYS.shortestUiRefresh) this.start(interval);
  }

  start(interval: number): void {
    this.timer ??= setInterval(this.refresh, interval);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }
}
