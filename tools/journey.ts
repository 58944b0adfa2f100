/**
 * `npm run journey -- NAME [TITLE]`: the journeys of the files whose name contains NAME, or only
 * those whose title matches, against a quick build. `SITE=dist` takes the production build instead.
 */
import { spawnSync } from 'node:child_process';
import { globSync } from 'node:fs';
import { quickBuild } from './lib/quick-build.ts';

const [name = '', title] = process.argv.slice(2);
const all = globSync('e2e/**/*.e2e.ts');
const files = all.filter((file) => file.includes(name));
if (files.length === 0) {
  console.error(`No journey is called "${name}". There are:\n${all.join('\n')}`);
  process.exit(1);
}

const only = title ? [`--test-name-pattern=${title}`] : [];
const { status } = spawnSync(
  process.execPath,
  ['--test', '--test-reporter=spec', '--test-concurrency=2', ...only, ...files],
  { stdio: 'inherit', env: { ...process.env, SITE: process.env['SITE'] ?? (await quickBuild()) } },
);
process.exitCode = status ?? 1;
