/**
 * `npm run bench -- [NAME …]`: prints the figures of `bench/engine/` (plain code, on Node) and of
 * `bench/pages/` (the production build, in Chromium). A figure never fails anything.
 */
import { build } from 'esbuild';
import { spawnSync } from 'node:child_process';
import { globSync } from 'node:fs';
import { join } from 'node:path';
import { JIT_OPTIONS } from './lib/angular-jit.ts';
import { buildOrExit } from './lib/production-build.ts';
import { temporarySite } from './lib/quick-build.ts';

const names = process.argv.slice(2);
const benchmarks = (folder: string) =>
  globSync(`bench/${folder}/*.bench.ts`).filter(
    (file) => !names.length || names.some((name) => file.includes(name)),
  );
const run = (file: string) => spawnSync(process.execPath, [file], { stdio: 'inherit' });

// Node cannot load the application's sources itself: their imports have no endings.
for (const file of benchmarks('engine')) {
  const outfile = join(temporarySite(), 'bench.mjs');
  await build({
    ...JIT_OPTIONS,
    entryPoints: [file],
    outfile,
    bundle: true,
    platform: 'node',
    format: 'esm',
  });
  run(outfile);
}

const pages = benchmarks('pages');
if (pages.length > 0 && !process.env['SITE']) await buildOrExit();
pages.forEach(run);
