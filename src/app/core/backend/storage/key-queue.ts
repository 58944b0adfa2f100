/** Runs the tasks of one key one after the other, in the order of their calls. */
export class KeyQueue {
  private readonly lastTasks = new Map<string, Promise<unknown>>();

  run<T>(key: string, task: () => Promise<T>): Promise<T> {
    const result = this.lastTasks.get(key)?.then(task) ?? task();
    const forget = () => this.lastTasks.get(key) === ended && this.lastTasks.delete(key);
    const ended: Promise<unknown> = result.then(forget, forget);
    this.lastTasks.set(key, ended);
    return result;
  }

  /** Fulfilled when every task given so far has ended. */
  idle(): Promise<unknown> {
    return Promise.all(this.lastTasks.values());
  }
}
