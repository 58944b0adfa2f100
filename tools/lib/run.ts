import { spawn } from 'node:child_process';
import { once } from 'node:events';

export interface Outcome {
  ok: boolean;
  /** Standard output and standard error, in the order they came. */
  output: string;
}

/** Runs a script on this Node and collects what it prints. */
export function runNode(args: string[], env: NodeJS.ProcessEnv = {}): Promise<Outcome> {
  const child = spawn(process.execPath, args, {
    env: { ...process.env, NO_COLOR: '1', ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text: string) => (output += text));
  }
  return new Promise((done) => child.on('close', (status) => done({ ok: status === 0, output })));
}

/** Runs Node's test runner for all to see. Answers whether all have passed. */
export async function runTests(options: string[], env: NodeJS.ProcessEnv): Promise<boolean> {
  const runner = spawn(
    process.execPath,
    ['--test', '--test-global-setup=./tools/lib/end-with-parent.mjs', ...options],
    { stdio: 'inherit', env: { ...process.env, ...env } },
  );
  const [status] = await once(runner, 'close');
  return status === 0;
}
