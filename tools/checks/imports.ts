/*
 * Runs dependency-cruiser on the sources in scope and reports broken import rules, shortest first,
 * with the rule's own comment as the cure. If no source is in scope, nothing runs.
 */
import type { ICruiseResult } from 'dependency-cruiser';
import rules from '../../.dependency-cruiser.mjs';
import { runNode } from '../lib/run.ts';
import { report, Scope } from './scope.ts';

const MOST_SHOWN = 6;

const scope = new Scope(process.argv.slice(2));
/**
 * `src/a.ts` stays, while `src/a.spec.ts` and `test/render.ts` drop out.
 */
const files = scope.files('.ts').filter((file) => /^src\/.*(?<!\.spec)\.ts$/.test(file));

if (files.length > 0) {
  const { output } = await runNode([
    'node_modules/dependency-cruiser/bin/dependency-cruise.mjs',
    ...['--config', '.dependency-cruiser.mjs', '--output-type', 'json'],
    ...files,
  ]);
  const { summary } = JSON.parse(output) as ICruiseResult;
  const problems = summary.violations.flatMap(({ from, to, cycle, rule }) => {
    const cure = rules.forbidden.find(({ name }) => name === rule.name)?.comment;
    // Only among all files can be told what none of them reaches.
    if (rule.name === 'unreached') return scope.isEverything ? `${from}\n  ${cure}` : [];
    const way = [from, ...(cycle?.map(({ name }) => name) ?? [to])];
    // A circle concerns whichever files lie on it, so one of them in scope is enough; another
    // violation belongs to the importing file alone.
    const concerned = cycle ? way : [from];
    return concerned.some((file) => scope.has(file)) ? `${way.join('\n  → ')}\n  ${cure}` : [];
  });
  // One wrong import closes dozens of circles; the shortest show it best.
  const shown = problems.toSorted((a, b) => a.length - b.length).slice(0, MOST_SHOWN);
  // Of 9 problems, 6 are shown and the last line says that 3 more exist.
  const others = problems.length - shown.length;
  report(others > 0 ? [...shown, `… and ${others} more.`] : shown);
}
