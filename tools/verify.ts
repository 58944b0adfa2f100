/** What `npm test` runs: checks, unit tests, the production build, and the journeys on that build. */
import { mkdirSync, readFileSync } from 'node:fs';
import { type Engine, resultsOf } from '../e2e/harness/browser.ts';
import { findWebKit } from '../e2e/harness/webkit/window.ts';
import './lib/end-with-parent.mjs';
import { canInstall, ensureChromium, ensureWebKit } from './lib/install-browsers.ts';
import { productionBuild } from './lib/production-build.ts';
import { type Outcome, runNode, runTests } from './lib/run.ts';

interface Counts {
  passed: RegExp;
  failed: RegExp;
}
const UNIT_COUNTS = { passed: /Tests .*?(\d+) passed/, failed: /Tests .*?(\d+) failed/ };
const JOURNEY_COUNTS = { passed: /^ℹ pass (\d+)/m, failed: /^ℹ fail (\d+)/m };

/** Dialogs in the middle of the window, a sheet at its edge, a meal at a table, and a takeaway paid by card. */
const IN_WEBKIT = [
  'e2e/dialogs/item-dialogs.e2e.ts',
  'e2e/checkout/order-ahead.e2e.ts',
  'e2e/checkout/table-meal.e2e.ts',
  'e2e/payment/stripe-cards.e2e.ts',
];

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
const journeys = (engine: Engine, files: string[]) => async (): Promise<Outcome> => {
  const report = `${resultsOf(engine)}/journeys.txt`;
  mkdirSync(resultsOf(engine), { recursive: true });
  const ok = await runTests(
    [
      '--test-concurrency=4',
      '--test-reporter=./tools/lib/progress-reporter.ts',
      '--test-reporter-destination=stdout',
      '--test-reporter=spec',
      `--test-reporter-destination=${report}`,
      ...files,
    ],
    { NO_COLOR: '1', SITE: 'dist', ENGINE: engine },
  );
  return { ok, output: readFileSync(report, 'utf8') };
};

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
  await step('journeys', journeys('chromium', ['e2e/**/*.e2e.ts']), JOURNEY_COUNTS);
}
if (!findWebKit() && !canInstall) {
  console.log('Left out: some journeys in WebKit, too. It is not installed here.');
} else if (built && (await step('WebKit', ensureWebKit))) {
  await step('journeys in WebKit', journeys('webkit', IN_WEBKIT), JOURNEY_COUNTS);
}

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 ? 1 : 0;
