import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findChromium, NO_CHROMIUM } from '../../e2e/harness/browser.ts';
import type { Outcome } from './run.ts';

/** Finds Chromium or, on Debian as root, installs it. */
export async function ensureChromium(): Promise<Outcome> {
  if (!findChromium() && process.getuid?.() === 0 && existsSync('/etc/debian_version')) {
    spawnSync('sh', ['-c', 'apt-get update -qq && apt-get install -y -qq chromium'], {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  }
  return { ok: !!findChromium(), output: NO_CHROMIUM };
}
