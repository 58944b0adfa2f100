import { inject, Injectable } from '@angular/core';
import { v4 as uuid } from 'uuid';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { globalTessaly } from '../../../util/tessaly';
import { SubscribeService } from '../../context/bus/subscribe.service';
import { SettingManager } from '../../context/setting-manager';
import { PlatformService } from '../../shell/platform.service';
import { readCookie, writeCookie } from '../cookies';
import { type ElementAttributes, ResourceLoader } from '../resource-loader';
import { LocalStorageService } from '../storage/local-storage.service';
import type { HostProfile, RegionTable } from './host-profile';
import { isOwnAddress, parseUrl } from './own-hosts';

/** Says where the back end is and who is asking: host profile, session, device and locale. */
@Injectable({ providedIn: 'root' })
export class ConfigService {
  private readonly platformService = inject(PlatformService);
  private readonly settingManager = inject(SettingManager);
  private readonly resources = new ResourceLoader();
  /** Beside the errors, which are logged and reported, and must not show a session. */
  private readonly sessionsOfFailures = new WeakMap<object, string | null>();

  /** The host profiles by name. */
  config: RegionTable = {};
  /** The name of the active profile. */
  configRegion?: string;
  /** The bus’s own; ask `getSessionId`, which knows the stored session too. */
  sessionId: string | null = null;
  readonly loaded = this.resources.loaded;

  constructor() {
    inject(SubscribeService).bind(this, ['sessionId']);
    if (window.appConfig) {
      this.config = window.appConfig;
      this.configRegion = window.appConfig.domains?.[location.hostname];
      if (this.configRegion) this.setLocal('config.region', this.configRegion);
    }
    this.initFromContext();
  }

  // Profiles and hosts

  /** Takes the profile of the loaded init document. The operator's console keeps its regions. */
  initFromContext(): void {
    const page = globalTessaly();
    page.profile ??= { api: this.defaultApiHost };
    if (page.referer?.includes('console')) return;

    const profile: HostProfile = { ...page.profile };
    if (this.platformService.network === 'cn' && profile.api2) {
      profile.api = profile.api2;
      delete profile.api2;
    }
    this.configRegion = 'profile';
    this.config = { profile };
  }

  /** A member of the active profile. */
  get<K extends keyof HostProfile>(key: K): HostProfile[K] {
    const active = this.configRegion ? this.config[this.configRegion] : undefined;
    return (active ?? this.config['default'])?.[key];
  }

  /** What goes in front of every request path; empty for the page's own origin. */
  getApi(): string {
    return this.get('api') ?? '';
  }

  getMenuApi(): string | null {
    return this.settingManager.get('menuApiUrl', null);
  }

  isPrd(): boolean {
    return !!this.get('production');
  }

  isDev(): boolean {
    return this.get('name') === 'dev';
  }

  isLocalhost(): boolean {
    return location.hostname === 'localhost';
  }

  /**
   * Whether an absolute address, or a path of the API, leads to a host of this system. Nobody else
   * may learn the session or the device id.
   */
  isOwnHost(address: string): boolean {
    const absolute = address.startsWith('/')
      ? parseUrl(this.getApi() + address, location.origin)?.href
      : address;
    const { profile, context } = globalTessaly();
    return isOwnAddress(absolute ?? '', {
      hosts: [
        ...Object.values(BUILD_SETTINGS.initHosts),
        this.defaultApiHost,
        this.getApi(),
        this.get('api2'),
        profile?.api,
        this.getMenuApi() || null,
      ],
      domain: context?.domain?.name,
    });
  }

  private get defaultApiHost(): string {
    const { test, production } = BUILD_SETTINGS.defaultApiHosts;
    return this.platformService.isTestBuild() ? test : production;
  }

  // Session and device

  getSessionId(): string | null {
    return this.sessionId || this.getLocal<string>('session');
  }

  setSessionId(id: string | null | undefined): void {
    this.sessionId = id ?? null;
    this.setLocal('session', this.sessionId);
  }

  clearSessionId(): void {
    this.setSessionId(null);
  }

  /** Notes which session a failure is about, unless its request has said so. */
  noteFailure(error: unknown, sessionId = this.getSessionId()): void {
    const failure = Object(error);
    if (!this.sessionsOfFailures.has(failure)) this.sessionsOfFailures.set(failure, sessionId);
  }

  /** The session that the back end has refused with this failure. */
  refusedSession(error: unknown): string | null {
    const noted = this.sessionsOfFailures.get(Object(error));
    return noted === undefined ? this.getSessionId() : noted;
  }

  /** The session id; without one, a made-up id that serves as the session from then on. */
  getAnonSessionId(): string {
    const held = this.getSessionId();
    if (held) return held;
    const made = uuid();
    this.setSessionId(made);
    return made;
  }

  /** The id of this installation, made when it is first asked for. */
  getDeviceId(): string {
    const stored = this.getLocal<string>('deviceId');
    if (stored) return stored;
    const made = uuid();
    this.setDeviceId(made);
    return made;
  }

  setDeviceId(id: string | null | undefined): void {
    if (id) this.setLocal('deviceId', id);
  }

  /** Forgets the member's traces, but not the stored session: see `clearSessionId`. */
  clearAll(): void {
    this.setCookie('sid', null);
    for (const key of ['sid', 'tessaly.member', 'member', 'session.expire']) {
      this.setLocal(key, null);
    }
    this.sessionId = null;
  }

  // Locale, local storage and cookies

  getLocale(): string | null {
    return this.getLocal<string>('locale');
  }

  setLocale(code: string): void {
    this.setLocal('locale', code);
  }

  getLocal<T = unknown>(key: string): T | null {
    return LocalStorageService.getLocal<T>(key);
  }

  setLocal(key: string, value: unknown): void {
    LocalStorageService.setLocalDirectly(key, value);
  }

  removeLocal(key: string): void {
    LocalStorageService.removeLocal(key);
  }

  getCookie(name: string): string | null {
    return readCookie(name);
  }

  setCookie(name: string, value: string | null): void {
    writeCookie(name, value);
  }

  // Outside scripts and style sheets

  /** Loads a script once. When it fails, the callback is not called. */
  loadScript(url: string, onLoad?: () => void, attributes?: ElementAttributes): void {
    if (this.resources.hasScript(url)) onLoad?.();
    else this.loadJavaScript(url, attributes).then(() => onLoad?.(), console.warn);
  }

  /** Loads a script once. Rejects when it fails; the next call tries again. */
  loadJavaScript(url: string, attributes?: ElementAttributes): Promise<boolean> {
    return this.resources.loadScript(url, attributes);
  }

  /**
   * Loads a script for what it defines. One that has broken off defines nothing, though the browser
   * reports it as loaded: it counts as failed, and the next call fetches it again.
   */
  async loadLibrary<T>(
    url: string,
    find: () => T | undefined,
    attributes?: ElementAttributes,
  ): Promise<T> {
    await this.loadJavaScript(url, attributes);
    const library = find();
    if (library) return library;
    this.unloadScript(url);
    throw new Error(`Incomplete script ${url}`);
  }

  /** Takes a script off the page, so that it can be loaded again. */
  unloadScript(url: string): void {
    this.resources.forget(url);
  }

  /** Removes a loaded "session.js" script. */
  removeJavaScriptJs(url: string): void {
    this.resources.removeSessionScript(url);
  }

  /** Adds a style sheet, at every call anew. */
  loadCSS(url: string, onLoad?: () => void, attributes?: ElementAttributes): void {
    this.resources.loadStyleSheet(url, onLoad, attributes);
  }

  /** The address without what a failed payment has added to its query. */
  removeErrorParam(url: string): string {
    const [path, query] = url.split('?');
    if (!query) return url;
    const kept = query.split('&').filter((pair) => {
      const [name, ...value] = pair.split('=');
      return pair && name !== 'error' && name !== 'msgHash' && !value.join('=').includes('%3');
    });
    return kept.length > 0 ? `${path}?${kept.join('&')}` : path;
  }
}
