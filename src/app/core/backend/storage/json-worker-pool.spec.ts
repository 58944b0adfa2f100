import { JsonWorkerPool } from './json-worker-pool';

/** Answers only when the test says so. */
class HeldWorker {
  static all: HeldWorker[] = [];
  onmessage?: (event: { data: object }) => void;
  onerror?: (event: Event) => void;
  messages: { key: string; jsonString?: string }[] = [];
  terminate = vi.fn();

  constructor() {
    HeldWorker.all.push(this);
  }

  postMessage(message: { key: string }) {
    this.messages.push(message);
  }

  answer(answer: object) {
    this.onmessage?.({ data: { key: this.messages.at(-1)?.key, ...answer } });
  }
}

describe('JsonWorkerPool', () => {
  const parseMany = (count: number) =>
    Array.from({ length: count }, (_, n) => JsonWorkerPool.parsePromise(`${n}`));

  beforeEach(() => {
    HeldWorker.all = [];
    vi.stubGlobal('Worker', HeldWorker);
    vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:worker');
  });

  afterEach(() => {
    JsonWorkerPool.messageQueue.clear();
  });

  it('starts the eleventh task on the first worker that answers', async () => {
    const tasks = parseMany(11);
    expect(HeldWorker.all).toHaveLength(10);

    const worker = HeldWorker.all[3];
    worker.answer({ result: 'fourth' });
    expect(worker.messages[1].jsonString).toBe('10');
    worker.answer({ error: 'Unexpected end' });
    await expect(tasks[10]).rejects.toBe('Unexpected end');
    expect(await tasks[3]).toBe('fourth');
  });

  it('fails a task that has waited for more than two minutes', async () => {
    const tasks = parseMany(11);
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 120_001);
    HeldWorker.all[0].answer({ result: 0 });
    await expect(tasks[10]).rejects.toBe('Task timeout');
  });

  it('does the task of a failed worker in line and replaces the worker', async () => {
    const saved = JsonWorkerPool.stringifyPromise({ a: 1 });
    HeldWorker.all[0].onerror?.(new Event('error'));
    expect(await saved).toBe('{"a":1}');

    parseMany(1);
    expect(HeldWorker.all[0].terminate).toHaveBeenCalled();
    expect(HeldWorker.all[1].messages).toHaveLength(1);
  });

  it('writes in line what cannot travel to a worker', async () => {
    expect(await JsonWorkerPool.stringifyPromise({ a: 1, run: () => 2 })).toBe('{"a":1}');
    expect(HeldWorker.all).toEqual([]);
  });

  it('works in line where there are no workers', async () => {
    vi.stubGlobal('Worker', undefined);
    vi.stubGlobal('scheduler', undefined);
    JsonWorkerPool.initialize();
    expect(await JSON.parsePromise(await JSON.stringifyPromise([1]))).toEqual([1]);
    await expect(JSON.parsePromise('{')).rejects.toBeInstanceOf(SyntaxError);
  });
});
