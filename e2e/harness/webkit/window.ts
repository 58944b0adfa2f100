/** A window of WebKit, on a screen that nobody sees. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { globSync } from 'node:fs';

export interface Size {
  width: number;
  height: number;
}

/** Larger than any window of a journey. */
export const SCREEN: Size = { width: 1400, height: 1000 };

/** Names its number, and ends with whoever holds its input, however that one ends. */
const OPEN_SCREEN = `Xvfb -displayfd 1 -nolisten tcp -screen 0 ${SCREEN.width}x${SCREEN.height}x24 & read -r end; kill $!`;

/** The plain browser that comes with the engine. */
export function findWebKit(): string | undefined {
  const [browser] = globSync('/usr/{lib,lib64,libexec}/{,*/}webkit2gtk-4.1/MiniBrowser');
  const [screen] = globSync('/usr/bin/Xvfb');
  return screen && browser;
}

interface Opened {
  /** Where its inspector listens, once it has started. */
  port: number;
  close(): void;
}

export async function openWindow(options: string[], language: string): Promise<Opened> {
  const file = findWebKit();
  if (!file) throw new Error(NO_WEBKIT);

  // In a group of its own, or Ctrl-C would end the shell before it has ended the screen.
  const screen = spawn('sh', ['-c', OPEN_SCREEN], {
    stdio: ['pipe', 'pipe', 'ignore'],
    detached: true,
  });
  await once(screen.stdout, 'readable');
  const number = Number(screen.stdout.read());
  // The one that belongs to the screen, which itself has no need of it.
  const port = 6000 + number;

  // It ends with its screen.
  const browser = spawn(file, ['--automation', ...options], {
    stdio: 'ignore',
    env: {
      ...process.env,
      DISPLAY: `:${number}`,
      LANG: `${language.replace('-', '_')}.UTF-8`,
      WEBKIT_INSPECTOR_SERVER: `127.0.0.1:${port}`,
      // Has the style of its toolbar.
      XDG_CONFIG_HOME: import.meta.dirname,
      // The desktop's services would outlive it.
      DBUS_SESSION_BUS_ADDRESS: 'disabled:',
    },
  });
  return {
    port,
    close() {
      browser.kill('SIGKILL');
      screen.stdin.end();
    },
  };
}

export const NO_WEBKIT = 'No WebKit was found. On Debian, install libwebkit2gtk-4.1-0 and xvfb.';
