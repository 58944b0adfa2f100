/**
 * `npm run journey -- NAME [TITLE] [--inside HOST] [--engine ENGINE]`: the journeys of the files whose name
 * contains NAME, or only those whose title matches, against a quick build. `SITE=dist` takes the production
 * build instead. Inside a host such as "app", and in WebKit, they show what goes wrong there alone.
 */
import { globSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { ENGINES } from '../e2e/harness/browser.ts';
import { HOSTS } from '../e2e/harness/hosts.ts';
import { findWebKit, NO_WEBKIT } from '../e2e/harness/webkit/window.ts';
import './lib/end-with-parent.mjs';
import { quickBuild } from './lib/quick-build.ts';
import { runTests } from './lib/run.ts';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    inside: { type: 'string', default: '' },
    engine: { type: 'string', default: 'chromium' },
  },
});
const [name = '', title] = positionals;
const { inside } = values;
const engine = ENGINES.find((known) => known === values.engine);

function end(problem: string): never {
  console.error(problem);
  process.exit(1);
}
if (inside && !HOSTS.some((host) => host === inside)) {
  end(`There is no host "${inside}". There are: ${HOSTS.join(', ')}`);
}
if (!engine) end(`There is no engine "${values.engine}". There are: ${ENGINES.join(', ')}`);
if (engine === 'webkit' && !findWebKit()) end(NO_WEBKIT);
const all = globSync('e2e/**/*.e2e.ts');
const files = all.filter((file) => file.includes(name));
if (files.length === 0) end(`No journey is called "${name}". There are:\n${all.join('\n')}`);

const only = title ? [`--test-name-pattern=${title}`] : [];
const SITE = process.env['SITE'] ?? (await quickBuild());
const passed = await runTests(['--test-reporter=spec', '--test-concurrency=2', ...only, ...files], {
  SITE,
  INSIDE: inside,
  ENGINE: engine,
});
process.exitCode = passed ? 0 : 1;
