/** What `npm test` runs: checks, unit tests, the production build, and the journeys on that build. */
import { ensureChromium } from './lib/install-chromium.ts';
import { productionBuild } from './lib/production-build.ts';
import { type Outcome, runNode } from './lib/run.ts';

interface Counts {
  passed: RegExp;
  failed: RegExp;
}
const UNIT_COUNTS = { passed: /Tests .*?(\d+) passed/, failed: /Tests .*?(\d+) failed/ };
const JOURNEY_COUNTS = { passed: /^ℹ pass (\d+)/m, failed: /^ℹ fail (\d+)/m };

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
const journeys = () =>
  runNode(['--test', '--test-reporter=spec', '--test-concurrency=4', 'e2e/**/*.e2e.ts'], {
    SITE: 'dist',
  });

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
