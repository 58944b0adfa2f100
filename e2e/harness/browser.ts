import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';

/** What a visit needs. Playwright's own browsers have it, too. */
export type JourneyBrowser = Pick<Browser, 'newContext' | 'close'>;

export const ENGINES = ['chromium', 'webkit'] as const;
export type Engine = (typeof ENGINES)[number];

/** What `npm run journey -- NAME --engine ENGINE` names. */
export const ENGINE = ENGINES.find((engine) => engine === process.env['ENGINE']) ?? 'chromium';

/** Where a failure leaves its picture and its trace. */
export const resultsOf = (engine: Engine): string =>
  engine === 'chromium' ? 'test-results' : `test-results/${engine}`;

export const NO_CHROMIUM = 'No Chromium was found. Install it, or name its file in CHROMIUM.';

/** Chromium heeds only the last such list, so this one repeats what Playwright switches off. */
const OFF_IN_PLAYWRIGHT = [
  'AimEnabled',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable',
  'HttpsUpgrades',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
];
const WINDOW_FURNITURE = [
  'InitialWebUI',
  'PreloadTopChromeWebUI',
  'SpareRendererForSitePerProcess',
  'Translate',
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxFullPopup',
  'WebUIOmniboxPopup',
  'WebUIReloadButton',
];

/** Every visit opens a window, whose furniture would take a quarter of a journey's time. */
const BARE_WINDOWS = [
  '--disable-gpu',
  '--disable-software-rasterizer',
  `--disable-features=${[...OFF_IN_PLAYWRIGHT, ...WINDOW_FURNITURE].join()}`,
];

export function findChromium(): string | undefined {
  const onPath = (process.env['PATH'] ?? '')
    .split(delimiter)
    .flatMap((folder) =>
      ['chromium', 'chromium-browser', 'google-chrome'].map((name) => join(folder, name)),
    );
  return process.env['CHROMIUM'] ?? onPath.find((file) => existsSync(file));
}

/** The benchmarks name switches of their own: they measure a browser as guests have it. */
export function launchBrowser(switches = BARE_WINDOWS): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error(NO_CHROMIUM);
  return chromium.launch({
    executablePath,
    // Several start at once, on a machine that may still be busy with the build.
    timeout: 120_000,
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-quic',
      ...switches,
    ],
  });
}
