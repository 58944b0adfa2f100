import type { Page } from 'playwright-core';
import {
  APPBOY_COMMANDS,
  APPBOY_QUERIES,
  APPBOY_SETTERS,
} from '../../src/app/core/shell/plugin-contract.ts';
import { FakeShell } from '../../test/fakes/fake-shell.ts';
import type { Visit } from './visit.ts';

/** What this shell offers. It refuses any other call, as a phone without that plugin would. */
const PLUGINS: Record<string, string[]> = {
  App: ['getInfo', 'exitApp'],
  Appboy: [...APPBOY_QUERIES, ...APPBOY_COMMANDS, ...APPBOY_SETTERS],
  Applepay: ['isAvailable', 'makePaymentRequest', 'completeLastTransaction'],
  BarcodeScanner: ['checkPermission', 'hideBackground', 'showBackground', 'startScan', 'stopScan'],
  Browser: ['open'],
  Clipboard: ['read', 'write'],
  // prettier-ignore
  Core: [
    'echo', 'getMember', 'getDeeplink', 'isInstalledApp', 'openBrowser', 'getFinishData', 'finish',
    'dismiss', 'openExternalUrl', 'checkNotificationPermissions', 'setTextZoom', 'readClipboard',
  ],
  Device: ['getInfo', 'getId'],
  Geolocation: ['checkPermissions', 'requestPermissions', 'getCurrentPosition'],
  GooglePay: ['checkNativeGooglePay', 'makePaymentRequest'],
  Keyboard: ['hide'],
  NativeSettings: ['openIOS', 'openAndroid'],
  Preferences: ['get', 'set', 'remove', 'keys'],
  Share: ['share'],
  SplashScreen: ['hide'],
  WechatHK: ['makePaymentRequest'],
};

export interface ShellOptions {
  platform?: 'ios' | 'android';
  /** The page runs in the phone app's ordering browser. */
  container?: boolean;
  /** Its message handlers, such as "NativeOEPayService". They are answered as plugins are. */
  handlers?: string[];
}

const shells = new WeakMap<Page, FakeShell>();

/** The shell around the visit's pages, if there is one. */
export const shellOf = ({ page }: Visit): FakeShell | undefined => shells.get(page);

/**
 * Puts a native shell around the pages that the visit opens from now on. It stands on the window
 * before the application starts, where a real shell puts its bridge, and outlives page loads. A second
 * one takes the place of the first.
 */
export async function installShell(
  visit: Visit,
  { platform = 'ios', container = false, handlers = [] }: ShellOptions = {},
): Promise<FakeShell> {
  const { page } = visit;
  const former = shellOf(visit);
  const shell = former ?? new FakeShell(platform);
  shell.platform = platform;
  shells.set(page, shell);
  await page.addInitScript(raiseBridge, { plugins: PLUGINS, platform, container, handlers });
  if (former) return shell;

  const heard = new Set<string>();
  await page.exposeFunction('callShell', (plugin: string, method: string, argument: unknown) =>
    shell.call(`${plugin[0].toLowerCase()}${plugin.slice(1)}.${method}`, argument),
  );
  await page.exposeFunction('listenToShell', (event: string) => {
    if (heard.has(event)) return;
    heard.add(event);
    shell.listen(event, (detail) => void page.evaluate(deliver, { event, detail }));
  });
  return shell;
}

/** Runs in the page. */
function deliver({ event, detail }: { event: string; detail: unknown }): void {
  dispatchEvent(new CustomEvent(`shell:${event}`, { detail }));
}

interface ShellWindow {
  callShell(plugin: string, method: string, argument: unknown): Promise<unknown>;
  listenToShell(event: string): Promise<void>;
}

/** Runs in the page. */
function raiseBridge(given: Required<ShellOptions> & { plugins: typeof PLUGINS }): void {
  const shell = globalThis as unknown as ShellWindow;
  const subscriptions: AbortController[] = [];

  const addListener = (event: string, listener: (data: unknown) => void) => {
    const subscription = new AbortController();
    const hear = (heard: Event) => listener((heard as CustomEvent).detail);
    addEventListener(`shell:${event}`, hear, { signal: subscription.signal });
    void shell.listenToShell(event);
    return subscriptions.push(subscription) - 1;
  };

  const Capacitor = {
    PluginHeaders: Object.entries(given.plugins).map(([name, methods]) => ({
      name,
      methods: [
        ...methods.map((method) => ({ name: method, rtype: 'promise' })),
        { name: 'addListener' },
        { name: 'removeListener' },
      ],
    })),
    // Through JSON, as on a phone: undefined members do not arrive.
    nativePromise: (plugin: string, method: string, argument: unknown) =>
      shell.callShell(plugin, method, JSON.parse(JSON.stringify(argument ?? {}))),
    nativeCallback: (
      _plugin: string,
      method: string,
      { eventName, callbackId }: { eventName: string; callbackId: number },
      listener: (data: unknown) => void,
    ) =>
      method === 'addListener'
        ? addListener(eventName, listener)
        : subscriptions[callbackId].abort(),
  };
  const handlerOf = (name: string) => ({
    async postMessage(message: string | object) {
      const { _method, _callback, ...payload } =
        typeof message === 'string' ? JSON.parse(message) : message;
      const answer = await shell.callShell(name, _method, payload);
      Reflect.get(globalThis, _callback)?.(JSON.stringify(answer));
    },
  });
  const handlers = Object.fromEntries(given.handlers.map((name) => [name, handlerOf(name)]));
  // The bridge tells the platforms apart by their message channels.
  const channel =
    given.platform === 'ios'
      ? { webkit: { messageHandlers: { bridge: {}, ...handlers } } }
      : { androidBridge: {}, ...handlers };
  Object.assign(globalThis, { Capacitor, ...channel }, given.container && { isSDK: true });
}
