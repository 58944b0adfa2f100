import { spawn } from 'node:child_process';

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
