import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import type { Store } from '../../model/store/store';
import { globalContext, globalTessaly } from '../../util/tessaly';
import { valueAtPath } from '../../util/value-at-path';
import { BaseContext } from './base-context';
import { copyMembers } from './copy-members';
import type { HostApp } from './init/host-app';
import type { ContextData, PaymentConfig } from './init/init-document';
import { mergeBrandTexts, preferredLanguage, setLanguage } from './language';
import { memberOf, type MemberRecord, type MembershipRecord } from './member/member-record';
import { onSignOut } from './member/sign-outs';
import type { SettingKey, SettingValue } from './setting-key';
import type { Settings } from './settings';

// prettier-ignore
const SAVED_MEMBERS = [
  'member', 'membership', 'sessionId', 'userLang', 'contentLang', 'language', 'languages', 'locale',
  'country', 'group', 'groupId', 'brandId', 'brand', 'storeId', 'courtId',
  'currencySign', 'currency', 'crm', 'form', 'payments', 'agreements', 'config', 'defaultStoreMode',
] as const;

/* eslint-disable @typescript-eslint/no-unsafe-declaration-merging, @typescript-eslint/no-empty-object-type
   -- `setContextData` copies the context's members, all of them optional, onto the store. */
export interface MainContext extends ContextData {}

/** The loaded brand context, the signed-in member and the language of the screens. */
@Injectable({ providedIn: 'root' })
export class MainContext extends BaseContext {
  private readonly translate = inject(TranslateService);

  currencySign = '$';
  payments: PaymentConfig[] = [];
  /** The `data` of the context's configuration. */
  settings?: Settings;
  version?: string;
  member: MemberRecord | null = null;
  membership: MembershipRecord | null = null;
  sessionId: string | null = null;
  /** Inside the phone app, the origin that payment pages return to. */
  appSchemesOrigin?: string;
  app?: HostApp;

  constructor() {
    super();
    this.translate.onLangChange.pipe(takeUntilDestroyed()).subscribe(() => this.mergeTranslation());
    this.initFromContext();
    this.bind(['member', 'membership', 'sessionId']);
    this.listen('language')
      .pipe(takeUntilDestroyed())
      .subscribe((language) => {
        if (!language) return;
        this.contentLang = language;
        setLanguage(language, this.translate);
      });
    // Queued behind the events of the change, or the saved record would keep the member and the session.
    onSignOut(() => setTimeout(() => void this.save()));
  }

  get language(): string {
    return this.userLang;
  }

  get userLang(): string {
    return this.subscribeService.userLang;
  }

  initFromContext(): void {
    this.initFromJs();
    this.setTranslation();
  }

  /** Takes the version and the context from the global context object. */
  initFromJs(): void {
    const { context, version } = globalTessaly();
    if (!context) return;
    this.version = version;
    this.setContextData(context);
  }

  /** Lays a context over the held one: what it lacks keeps its old value. */
  setContextData(context?: ContextData | null): void {
    if (!context?.groupId) return;
    copyMembers(this, context);
    this.settings = this.config?.data;
    this.contextId = this.makeGenericKey(context, 'init', context.locale);
    void this.save();
  }

  /** Chooses the language for the current context. Set anew, the same one takes the brand’s texts. */
  setTranslation(): void {
    const language = preferredLanguage(globalContext());
    this.translate.setFallbackLang(language);
    setLanguage(language, this.translate);
  }

  /** Lays the brand's own wording over the key table of the current language. */
  mergeTranslation(): void {
    mergeBrandTexts(this.translate, this.config);
  }

  setMember(member: MemberRecord): void {
    this.member = member;
    this.membership = member.membership ?? this.membership;
    this.setLocal('member', member);
    this.next('member', member);
    try {
      this.sentryService().setMember(member);
    } catch {
      // Crash reporting must never stand in the way of a sign-in.
    }
  }

  /** Whether a real member is signed in; a device guest is not. */
  isSignedIn(): boolean {
    return !!memberOf(this.member)?.sessionId;
  }

  /** Local storage forgets the member at once, the stores in the next turn. */
  logout(): void {
    this.setLocal('member', null);
    this.setLocal('session', null);
    this.next('member', null);
    this.next('membership', null);
    this.next('sessionId', null);
    this.sentryService().removeMember();
  }

  /** The value at a dotted path of the configuration; null when there is no configuration. */
  getDeviceConfig<Key extends SettingKey>(path: Key): SettingValue<Key> | null | undefined;
  getDeviceConfig(path: string): unknown {
    return this.config?.data ? valueAtPath(this.config.data, path) : null;
  }

  clear(): void {
    // The brand context outlives every session.
  }

  override makeSaveData(): object | null {
    const { groupId, store, court } = this;
    if (!groupId) {
      console.log('cannot save incomplete context');
      return null;
    }
    return {
      ...Object.fromEntries(SAVED_MEMBERS.map((name) => [name, this[name]])),
      store: store && withoutMenu(store),
      court: court && { ...court, stores: court.stores?.map(withoutMenu) },
    };
  }

  override restoreSavedData(): void {
    console.log("init context doesn't restore saved data");
  }
}

/** A prepared menu runs to megabytes of JSON, and would leave no room on the device for the cart. */
function withoutMenu(store: Store): Partial<Store> {
  return { ...store, menu: undefined };
}
