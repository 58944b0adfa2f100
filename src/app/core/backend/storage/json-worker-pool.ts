import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';

declare global {
  interface JSON {
    /** `stringify` on a background worker; there once `JsonWorkerPool.initialize` has run. */
    stringifyPromise(value: unknown): Promise<string>;
    /** `parse` on a background worker; there once `JsonWorkerPool.initialize` has run. */
    parsePromise<T = unknown>(text: string): Promise<T>;
  }
}

type Job = { type: 'STRINGIFY'; data: unknown } | { type: 'PARSE'; jsonString: string };

interface Task {
  job: Job;
  resolve(result: unknown): void;
  reject(reason: unknown): void;
  timestamp: number;
}

interface PooledWorker {
  worker: Worker;
  busy: boolean;
  /** The key of the task that it was given last. */
  key?: string;
}

interface WorkerAnswer {
  key: string;
  result?: unknown;
  error?: string;
}

const WORKER_SCRIPT = `onmessage = ({ data: { type, key, data, jsonString } }) => {
  try {
    postMessage({ key, result: type === 'PARSE' ? JSON.parse(jsonString) : JSON.stringify(data) });
  } catch (error) {
    postMessage({ key, error: error.message });
  }
};`;

const page: { scheduler?: { yield?: () => Promise<void> } } = globalThis;

/** Lets the page redraw before heavy work, where the platform or the pool offers a way. */
export async function yieldToScheduler(): Promise<void> {
  await page.scheduler?.yield?.();
}

/** Writes and reads JSON on background workers, so that large records do not stall the screen. */
export class JsonWorkerPool {
  static readonly maxWorkers = 10;
  static readonly workerPool: PooledWorker[] = [];
  /** The tasks that a worker has, by their keys. */
  static readonly messageQueue = new Map<string, Task>();
  /** The tasks that wait for a worker, oldest first. */
  static readonly taskQueue: Task[] = [];
  /** The address of the worker script in memory. */
  private static codeBolb?: string;

  /** Installs `JSON.stringifyPromise`, `JSON.parsePromise` and, if missing, `scheduler.yield`. */
  static initialize(): void {
    for (const name of ['stringifyPromise', 'parsePromise'] as const) {
      if (name in JSON) continue;
      Object.defineProperty(JSON, name, { value: this[name].bind(this), configurable: true });
    }
    page.scheduler ??= {};
    page.scheduler.yield ??= () => wait();
  }

  static stringifyPromise(value: unknown): Promise<string> {
    let data: unknown;
    try {
      // The copy shows that the value can travel, and keeps it as it is while the task waits.
      data = structuredClone(value);
    } catch {
      return new Promise((resolve) => resolve(JSON.stringify(value)));
    }
    return this.processInWorker({ type: 'STRINGIFY', data });
  }

  static parsePromise<T = unknown>(jsonString: string): Promise<T> {
    return this.processInWorker({ type: 'PARSE', jsonString });
  }

  private static processInWorker<T>(job: Job): Promise<T> {
    return new Promise((resolve, reject) => {
      this.taskQueue.push({ job, resolve, reject, timestamp: Date.now() });
      this.startWaitingTasks();
    });
  }

  private static startWaitingTasks(): void {
    while (this.taskQueue.length > 0) {
      const free = this.workerPool.find(({ busy }) => !busy) ?? this.startWorker();
      if (!free && this.workerPool.length > 0) return;
      const task = this.taskQueue.shift()!;
      if (free) this.send(task, free);
      else this.fallbackToSyncMethod(task);
    }
  }

  private static startWorker(): PooledWorker | undefined {
    if (typeof Worker === 'undefined' || this.workerPool.length >= this.maxWorkers) return;
    try {
      this.codeBolb ??= URL.createObjectURL(new Blob([WORKER_SCRIPT], { type: 'text/javascript' }));
      const pooled: PooledWorker = { worker: new Worker(this.codeBolb), busy: false };
      pooled.worker.onmessage = ({ data }) => this.handleWorkerMessage(pooled, data);
      pooled.worker.onerror = pooled.worker.onmessageerror = (event: Event) => {
        event.preventDefault();
        this.replaceWorker(pooled);
      };
      this.workerPool.push(pooled);
      return pooled;
    } catch (error) {
      console.error('Failed to create new worker:', error);
      return;
    }
  }

  private static send(task: Task, pooled: PooledWorker): void {
    const key = `${Date.now()}-${Math.random().toString(36).slice(2, 11)}`;
    this.messageQueue.set(key, task);
    pooled.busy = true;
    pooled.key = key;
    pooled.worker.postMessage({ ...task.job, key });
  }

  private static handleWorkerMessage(pooled: PooledWorker, answer: WorkerAnswer): void {
    try {
      const task = this.takeTask(answer.key);
      if (answer.error) task?.reject(answer.error);
      else task?.resolve(answer.result);
    } catch (error) {
      console.error('Error handling worker message:', error);
    }
    pooled.busy = false;
    this.processNextTask();
  }

  /** A worker that fails without an answer makes room for a new one; its task is done in line. */
  private static replaceWorker(failed: PooledWorker): void {
    const place = this.workerPool.indexOf(failed);
    if (place < 0) return;
    this.workerPool.splice(place, 1);
    failed.worker.terminate();
    const task = this.takeTask(failed.key);
    if (task) this.fallbackToSyncMethod(task);
    this.processNextTask();
  }

  private static takeTask(key = ''): Task | undefined {
    const task = this.messageQueue.get(key);
    this.messageQueue.delete(key);
    return task;
  }

  private static processNextTask(): void {
    const oldestAllowed = Date.now() - DELAYS.jsonTaskTimeout;
    while (this.taskQueue.length > 0 && this.taskQueue[0].timestamp < oldestAllowed) {
      this.taskQueue.shift()?.reject('Task timeout');
    }
    this.startWaitingTasks();
  }

  private static fallbackToSyncMethod({ job, resolve, reject }: Task): void {
    try {
      resolve(job.type === 'PARSE' ? JSON.parse(job.jsonString) : JSON.stringify(job.data));
    } catch (error) {
      reject(error);
    }
  }
}
