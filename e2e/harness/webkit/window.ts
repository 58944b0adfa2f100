/** A window of WebKit, on a screen that nobody sees. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { globSync } from 'node:fs';

/** As Debian names them. */
export const WEBKIT_PACKAGES = 'libwebkit2gtk-4.1-0 xvfb';
export const NO_WEBKIT = `No WebKit was found. On Debian, install ${WEBKIT_PACKAGES}.`;

export interface Size {
  width: number;
  height: number;
}

/** Larger than any window of a journey. */
export const SCREEN: Size = { width: 1400, height: 1000 };

/** The plain browser that comes with the engine. */
export function findWebKit(): string | undefined {
  const [browser] = globSync('/usr/{lib,lib64,libexec}/{,*/}webkit2gtk-4.1/MiniBrowser');
  const [screen] = globSync('/usr/bin/Xvfb');
  return screen && browser;
}

export interface Window {
  /** Where its inspector listens, once it has started. */
  port: number;
  /** Says when the browser has ended, or has not even started. */
  ended: AbortSignal;
  /** What screen and browser have complained of. */
  lastWords(): string;
  close(): void;
}

export async function openWindow(options: string[]): Promise<Window> {
  const file = findWebKit();
  if (!file) throw new Error(NO_WEBKIT);

  // The shell obeys for as long as somebody holds its input. Then, however that one has ended, it ends
  // itself and all that it has started, which is a group of its own.
  const shell = spawn(
    'sh',
    [
      '-s',
      file,
      '--automation',
      '--features=!ProcessSwapOnCrossSiteNavigation',
      // Nobody would hear of a page that Back brings from memory.
      '--enable-page-cache=false',
      ...options,
    ],
    {
      detached: true,
      env: {
        ...process.env,
        LC_ALL: 'en_US.UTF-8',
        GTK_THEME: 'bare',
        // By itself it paints in several threads, and the software that stands in for a graphics card now
        // and then crashes the page: one thread reads what another one has just given back.
        WEBKIT_SKIA_ENABLE_CPU_RENDERING: '1',
        XDG_DATA_DIRS: `${import.meta.dirname}:/usr/local/share:/usr/share`,
        // The desktop's services would outlive the browser.
        DBUS_SESSION_BUS_ADDRESS: 'disabled:',
      },
    },
  );
  let words = '';
  shell.stderr.setEncoding('utf8').on('data', (text: string) => {
    words = (words + text).slice(-500);
  });
  const ending = new AbortController();
  shell.on('close', () => ending.abort(new Error(`WebKit has ended. Its last words:\n${words}`)));

  /** When it ends, so does everything. */
  const run = (command: string) => shell.stdin.write(`{ ${command}; kill 0; } &\n`);
  shell.stdin.on('error', () => {});
  shell.stdin.write("trap 'kill 0' EXIT\n");
  run(`Xvfb -displayfd 1 -nolisten tcp -screen 0 ${SCREEN.width}x${SCREEN.height}x24`);
  const [answer] = await once(shell.stdout, 'data', { signal: ending.signal });
  const screen = Number(answer);
  // The port is the one that belongs to the screen, which has no need of it.
  const port = 6000 + screen;
  run(`DISPLAY=:${screen} WEBKIT_INSPECTOR_SERVER=127.0.0.1:${port} "$@"`);
  return {
    port,
    ended: ending.signal,
    lastWords: () => words,
    close: () => void shell.stdin.end(),
  };
}
