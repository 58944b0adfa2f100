import {
  DEFAULT_APP_ID,
  DEFAULT_REGION,
  initAddress,
  type Region,
  regionKey,
  withTimeStamp,
} from '../../core/context/init/init-address';
import { namedLanguage, wantedLanguage } from '../../util/page/page-load';
import { attempt } from './attempt';
import { opensMenu, tableAddress } from './first-texts';

/** An answer as it arrived. */
export interface EarlyAnswer {
  status: number;
  statusText: string;
  url: string;
  headers: Record<string, string>;
  text: string;
}

/** Without its time stamp, which is new each time. */
export function earlyKey(address: string): string {
  return new URL(address, document.baseURI).href.replace(/&t=.*/, '');
}

/**
 * Asks for what every visit in a browser needs first, the init document and the texts, while the
 * application itself is still on its way. It takes the answers over when it comes to ask for them.
 */
export function askEarly(): void {
  if (isInContainer()) return;
  const language = wantedLanguage(namedLanguage(), read('locale')) ?? 'zh';
  ask(tableAddress(language, opensMenu(location.pathname)));

  const region = read<Region>(regionKey(DEFAULT_APP_ID)) ?? DEFAULT_REGION;
  const situation = { region, appId: DEFAULT_APP_ID, channel: 'app', platform: 'web' };
  const address = initAddress({ ...situation, isNative: false, production: true });
  ask(withTimeStamp(address), { deviceId: deviceId() });
}

function ask(address: string, headers = {}): void {
  const answers = (window.earlyAnswers ??= new Map());
  const answer = fetch(address, { headers }).then(async (response) => ({
    status: response.status,
    statusText: response.statusText,
    url: response.url,
    headers: Object.fromEntries(response.headers),
    text: await response.text(),
  }));
  // Whoever takes it over hears of a failure. Until then it is nobody's.
  answer.catch(() => undefined);
  answers.set(earlyKey(address), answer);
}

/** There the address depends on what only the application can find out. */
function isInContainer(): boolean {
  const isWallet = /miniprogram|alipayide/i.test(navigator.userAgent);
  return (
    isWallet || ['Capacitor', 'androidBridge', 'webkit', 'isSDK'].some((name) => name in window)
  );
}

function read<T = string>(key: string): T | null {
  return attempt(() => JSON.parse(localStorage.getItem(key) ?? 'null')) ?? null;
}

/** The same that the application would make, and goes on with. */
function deviceId(): string {
  const id = read('deviceId') ?? crypto.randomUUID();
  attempt(() => localStorage.setItem('deviceId', JSON.stringify(id)));
  return id;
}
