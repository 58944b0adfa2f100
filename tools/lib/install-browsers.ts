import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findChromium, NO_CHROMIUM } from '../../e2e/harness/browser.ts';
import { findWebKit, NO_WEBKIT, WEBKIT_PACKAGES } from '../../e2e/harness/webkit/window.ts';
import type { Outcome } from './run.ts';

/** On Debian as root. */
export const canInstall = process.getuid?.() === 0 && existsSync('/etc/debian_version');

function install(packages: string): void {
  if (!canInstall) return;
  spawnSync('sh', ['-c', `apt-get update -qq && apt-get install -y -qq ${packages}`], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

/** Finds Chromium or, where it can, installs it. */
export async function ensureChromium(): Promise<Outcome> {
  if (!findChromium()) install('chromium');
  return { ok: !!findChromium(), output: NO_CHROMIUM };
}

export async function ensureWebKit(): Promise<Outcome> {
  if (!findWebKit()) install(WEBKIT_PACKAGES);
  return { ok: !!findWebKit(), output: NO_WEBKIT };
}
