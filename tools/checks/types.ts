import { runNode } from '../lib/run.ts';
import { report, Scope } from './scope.ts';

const scope = new Scope(process.argv.slice(2));
const PROJECTS = [
  // Only this one knows no more than the oldest browsers do. Specs run in Node.
  { config: 'tsconfig.app.json', covers: /^src/ },
  { config: 'tsconfig.spec.json', covers: /^(src|test|bench)/ },
  { config: 'tsconfig.node.json', covers: /^(?!src|test)/ },
];

const outcomes = await Promise.all(
  PROJECTS.filter(
    ({ covers }) => scope.isEverything || scope.paths.some((path) => covers.test(path)),
  ).map(({ config }) =>
    runNode(['node_modules/typescript-native/bin/tsc', '-p', config, '--noEmit']),
  ),
);

// An error begins with its file; its explanation follows on indented lines.
const errors = outcomes.flatMap(({ output }) => output.trim().split(/\n(?=\S)/)).filter(Boolean);
report(
  [...new Set(errors)].filter((error) => {
    const file = /^(\S+)\(\d+,\d+\)/.exec(error)?.[1];
    // One syntax error anywhere keeps the compiler from judging any types, so it concerns everybody.
    return !file || scope.has(file) || /: error TS1(0|1)\d\d:/.test(error);
  }),
);
