import { rmSync } from 'node:fs';
import { compressFiles } from './compress-files.ts';
import { generateAssets } from './generate.ts';
import { joinChunks } from './join-chunks.ts';
import { type Outcome, runNode } from './run.ts';

/** Builds the application as it ships, into `dist/`. */
export async function productionBuild(): Promise<Outcome> {
  rmSync('.generated', { recursive: true, force: true });
  await generateAssets('.generated');
  const outcome = await runNode(['node_modules/@angular/cli/bin/ng.js', 'build']);
  if (!outcome.ok) return outcome;
  try {
    await joinChunks('dist');
    await compressFiles('dist');
    return outcome;
  } catch (error) {
    return { ok: false, output: `${outcome.output}\n${String(error)}` };
  }
}

export async function buildOrExit(): Promise<string> {
  console.log('Building the application …');
  const { ok, output } = await productionBuild();
  if (ok) return output;
  console.error(output);
  process.exit(1);
}
