import { relative } from 'node:path';
import type { TestEvent } from 'node:test/reporters';

/** A reporter for Node's test runner: one line for each file, when it has ended. */
export default async function* progress(events: AsyncIterable<TestEvent>): AsyncGenerator<string> {
  for await (const { type, data } of events) {
    if (type !== 'test:complete' || !data.file?.endsWith(data.name)) continue;
    const { passed, duration_ms } = data.details;
    const seconds = Math.round(duration_ms / 1000);
    yield `  ${passed ? 'ok    ' : 'FAILED'} ${relative('.', data.file)} (${seconds} s)\n`;
  }
}
