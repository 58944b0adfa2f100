/** What `npm test` runs: checks, unit tests, the production build, and the journeys on that build. */
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { ensureChromium } from './lib/install-chromium.ts';
import { productionBuild } from './lib/production-build.ts';
import { type Outcome, runNode } from './lib/run.ts';

interface Counts {
  passed: RegExp;
  failed: RegExp;
}
const UNIT_COUNTS = { passed: /Tests .*?(\d+) passed/, failed: /Tests .*?(\d+) failed/ };
const JOURNEY_COUNTS = { passed: /^ℹ pass (\d+)/m, failed: /^ℹ fail (\d+)/m };
const JOURNEY_REPORT = 'test-results/journeys.txt';

const total = { passed: 0, failed: 0 };

async function step(name: string, run: () => Promise<Outcome>, counts?: Counts): Promise<boolean> {
  const start = Date.now();
  const { ok, output } = await run();
  const count = (pattern?: RegExp) => Number(pattern?.exec(output)?.[1] ?? 0);
  total.passed += count(counts?.passed);
  if (!ok) {
    total.failed += count(counts?.failed) || 1;
    console.log(output);
  }
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
  return ok;
}

const units = (TZ: string) => () => runNode(['node_modules/vitest/vitest.mjs', 'run'], { TZ });

/** They take minutes, so each file is named as it ends. The full report shows after a failure. */
async function journeys(): Promise<Outcome> {
  mkdirSync(dirname(JOURNEY_REPORT), { recursive: true });
  const { status } = spawnSync(
    process.execPath,
    [
      '--test',
      '--test-concurrency=4',
      '--test-reporter=./tools/lib/progress-reporter.ts',
      '--test-reporter-destination=stdout',
      '--test-reporter=spec',
      `--test-reporter-destination=${JOURNEY_REPORT}`,
      'e2e/**/*.e2e.ts',
    ],
    { stdio: 'inherit', env: { ...process.env, NO_COLOR: '1', SITE: 'dist' } },
  );
  return { ok: status === 0, output: readFileSync(JOURNEY_REPORT, 'utf8') };
}

console.log('Building, checking and running the unit tests …');
const [built] = await Promise.all([
  step('production build', productionBuild),
  step('checks', () => runNode(['tools/check.ts'])),
  // Opening hours must hold on a phone in the store's time zone, and on one outside it.
  step('unit tests in GMT+8', units('Asia/Hong_Kong'), UNIT_COUNTS).then(() =>
    step('unit tests once more in UTC', units('UTC')),
  ),
]);
if (built && (await step('Chromium', ensureChromium))) {
  await step('journeys', journeys, JOURNEY_COUNTS);
}

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 ? 1 : 0;
