/**
 * `npm run journey -- NAME [TITLE] [--inside HOST]`: the journeys of the files whose name contains NAME,
 * or only those whose title matches, against a quick build. `SITE=dist` takes the production build
 * instead. Inside a host such as "app" they show what goes wrong there alone.
 */
import { spawnSync } from 'node:child_process';
import { globSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { HOSTS } from '../e2e/harness/hosts.ts';
import { quickBuild } from './lib/quick-build.ts';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: { inside: { type: 'string', default: '' } },
});
const [name = '', title] = positionals;
const { inside } = values;
if (inside && !HOSTS.some((host) => host === inside)) {
  console.error(`There is no host "${inside}". There are: ${HOSTS.join(', ')}`);
  process.exit(1);
}
const all = globSync('e2e/**/*.e2e.ts');
const files = all.filter((file) => file.includes(name));
if (files.length === 0) {
  console.error(`No journey is called "${name}". There are:\n${all.join('\n')}`);
  process.exit(1);
}

const only = title ? [`--test-name-pattern=${title}`] : [];
const SITE = process.env['SITE'] ?? (await quickBuild());
const { status } = spawnSync(
  process.execPath,
  ['--test', '--test-reporter=spec', '--test-concurrency=2', ...only, ...files],
  { stdio: 'inherit', env: { ...process.env, SITE, INSIDE: inside } },
);
process.exitCode = status ?? 1;
