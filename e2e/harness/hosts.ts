/** Lets any journey begin inside the phone app, its ordering browser or a wallet's mini program. */
import type { FakeShell } from '../../test/fakes/fake-shell.ts';
import { IN_MINI_PROGRAM, installMiniProgram } from './containers.ts';
import { installShell } from './shell.ts';
import type { Visit, VisitOptions } from './visit.ts';

export const HOSTS = ['app', 'container', 'wallet'] as const;
export type Host = (typeof HOSTS)[number];

/** What `npm run journey -- NAME --inside HOST` names, for journeys that choose no host themselves. */
export const NAMED_HOST = HOSTS.find((host) => host === process.env['INSIDE']);

/** A journey that names a browser of its own stays there. */
export const deviceOf = (host: Host | undefined): VisitOptions =>
  host === 'wallet' ? IN_MINI_PROGRAM : {};

/** Call it before the first page opens. The shell is there for the app and its container. */
export async function enterHost(visit: Visit, host: Host): Promise<FakeShell | undefined> {
  if (host === 'wallet') return void (await installMiniProgram(visit, 'gcash'));
  const shell = await installShell(visit, { container: host === 'container' });
  shell
    .answer('barcodeScanner.checkPermission', { granted: true })
    .answer('core.checkNotificationPermissions', { display: 'granted' })
    .answer('core.isInstalledApp', { install: true });
  await visit.page.addInitScript(lendBrowser);
  return shell;
}

/** Whatever the operations below are given. */
type Argument = Record<'key' | 'value' | 'string' | 'url', string>;

interface Bridge {
  nativePromise(plugin: string, method: string, argument: Argument): Promise<unknown>;
}

/**
 * Runs in the page. What the phone keeps and does is what the browser keeps and does, so that
 * journeys find the cart, the member, the place and the clipboard where they always are.
 */
function lendBrowser(): void {
  if (window !== top) return;
  const KEPT = 'CapacitorStorage.';
  const { Capacitor } = globalThis as unknown as { Capacitor: Bridge };
  const { permissions, geolocation, clipboard } = navigator;
  const openWindow = window.open.bind(window);
  // Whoever has used the browser before has picked his region, too.
  if (localStorage.getItem('locale')) {
    localStorage['tessaly_com.example.demo_country'] ??= '"HK"';
  }

  const askForPlace = async () => {
    const { state } = await permissions.query({ name: 'geolocation' });
    return { location: state, coarseLocation: state };
  };
  const openOutside = ({ url }: { url: string }) => ({ open: !!openWindow(url) });
  /** The host app's member is whoever was signed in when the container opened. */
  const hostMember = () => {
    const read = (key: string | undefined) => JSON.parse(localStorage.getItem(key ?? '') ?? 'null');
    const record = read(
      Object.keys(localStorage).find((key) => key.startsWith(`${KEPT}type=member`)),
    );
    const isMember = !!record?.membership;
    const { name, email, phone } = isMember ? record.member : {};
    const sessionId = isMember ? read('session') : '';
    return { name, email, phone, sessionId, isGuest: !isMember, language: read('locale') };
  };

  const operations: Record<string, (argument: Argument) => unknown> = {
    'Preferences.get': ({ key }) => ({ value: localStorage.getItem(KEPT + key) }),
    'Preferences.set': ({ key, value }) => localStorage.setItem(KEPT + key, value),
    'Preferences.remove': ({ key }) => localStorage.removeItem(KEPT + key),
    'Preferences.keys': () => ({
      keys: Object.keys(localStorage).flatMap((key) => key.split(KEPT).slice(1)),
    }),
    'Geolocation.checkPermissions': askForPlace,
    'Geolocation.requestPermissions': askForPlace,
    'Geolocation.getCurrentPosition': () =>
      new Promise((resolve, reject) => geolocation.getCurrentPosition(resolve, reject)),
    'Clipboard.write': ({ string, url }) => clipboard.writeText(string ?? url),
    'Core.readClipboard': async () => ({ value: await clipboard.readText().catch(() => '') }),
    'Core.getMember': () => {
      const member = (sessionStorage['hostMember'] ??= JSON.stringify(hostMember()));
      return { member: JSON.parse(member) };
    },
    'Core.openExternalUrl': openOutside,
    'Browser.open': openOutside,
  };
  const { nativePromise } = Capacitor;
  Capacitor.nativePromise = async (plugin, method, argument) => {
    const call = nativePromise(plugin, method, argument);
    const operation = operations[`${plugin}.${method}`];
    return operation ? operation(argument) : call;
  };
}
