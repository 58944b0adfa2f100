import type { ICruiseResult } from 'dependency-cruiser';
import rules from '../../.dependency-cruiser.mjs';
import { runNode } from '../lib/run.ts';
import { report, Scope } from './scope.ts';

const scope = new Scope(process.argv.slice(2));
const files = scope.files('.ts').filter((file) => /^src\/.*(?<!\.spec)\.ts$/.test(file));

if (files.length > 0) {
  const { output } = await runNode([
    'node_modules/dependency-cruiser/bin/dependency-cruise.mjs',
    ...['--config', '.dependency-cruiser.mjs', '--output-type', 'json'],
    ...files,
  ]);
  const { summary } = JSON.parse(output) as ICruiseResult;
  report(
    summary.violations.flatMap(({ from, to, cycle, via, rule }) => {
      const way = [from, ...((cycle ?? via)?.map(({ name }) => name) ?? [to])];
      const cure = rules.forbidden.find(({ name }) => name === rule.name)?.comment;
      const concerned = cycle ? way : [from];
      return concerned.some((file) => scope.has(file)) ? `${way.join('\n  → ')}\n  ${cure}` : [];
    }),
  );
}
