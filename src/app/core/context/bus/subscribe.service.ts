import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CacheMapService } from '../../../util/caching/cache-map.service';
import { namedLanguage, wantedLanguage } from '../../../util/page/page-load';
import { globalContext, globalTessaly } from '../../../util/tessaly';
import { LocalStorageService } from '../../backend/storage/local-storage.service';
import { StorageService } from '../../backend/storage/storage.service';
import { copyMembers } from '../copy-members';
import type { ContextData } from '../init/init-document';
import { mergeBrandTexts, preferredLanguage } from '../language';
import type { SavedMember } from '../member/member-record';
import { BARE_MEMBER_KEY, memberKey } from '../saving/storage-keys';
import type { BusEventName, BusValue } from './bus-events';

/** One stream of the bus. It hands its latest value to every new subscriber. */
export class BusStream<Name extends BusEventName> extends BehaviorSubject<BusValue<Name>> {
  constructor(
    readonly name: Name,
    initial: BusValue<Name>,
  ) {
    super(initial);
  }
}

/** After these events a remembered answer may be wrong. */
const CACHE_CLEARING_EVENTS: readonly BusEventName[] = [
  'order',
  'availableCategories',
  'language',
  'member',
];

/* eslint-disable @typescript-eslint/no-unsafe-declaration-merging, @typescript-eslint/no-empty-object-type
   -- `update` copies the context's members, all of them optional, onto the bus. */
export interface SubscribeService extends ContextData {}

/**
 * The event bus. It also serves as the global `context`: it carries the members of the loaded
 * context and the latest value of each event, so that one object knows brand, language and member.
 * The main context copies all of these, which is why everything else is held in private fields.
 */
@Injectable({ providedIn: 'root' })
export class SubscribeService {
  readonly #storageService = inject(StorageService);
  readonly #streams = new Map<BusEventName, unknown>();
  /** Counts sign-ins and sign-outs, which overrule a stored member that is still being read. */
  #memberChanges = 0;

  constructor() {
    const translate = inject(TranslateService);
    translate.onLangChange
      .pipe(takeUntilDestroyed())
      .subscribe(() => mergeBrandTexts(translate, this.config));
    void this.init();
  }

  /**
   * Takes over the global context and chooses the language, both at once. The promise resolves
   * when the stored member has been published, or turned out missing or unreadable.
   */
  init(): Promise<void> {
    this.update();
    const named = namedLanguage();
    const stored = LocalStorageService.getLocal<string>('locale');
    const language = (named && wantedLanguage(named, stored)) || preferredLanguage(globalContext());
    LocalStorageService.setLocal('locale', language);
    this.next('language', language);
    globalTessaly().context = this;
    return this.#publishStoredMember();
  }

  get userLang(): string {
    return this.language ?? 'en';
  }

  get contentLang(): string {
    return this.userLang;
  }

  /** Copies the members of the global context onto the bus. The language is the guest's choice. */
  update(): void {
    copyMembers(this, globalContext(), ['language']);
  }

  /** Takes the place of a context that arrived while the user is at work: language and member stay. */
  adoptContext(): void {
    this.update();
    globalTessaly().context = this;
  }

  /** The stream of that name; `initial` counts only when this call creates it. */
  getObservable<Name extends BusEventName>(
    name: Name,
    initial: BusValue<Name> = null,
  ): BusStream<Name> {
    if (!this.#streams.has(name)) this.#streams.set(name, new BusStream(name, initial));
    return this.#streams.get(name) as BusStream<Name>;
  }

  /** Publishes at once: subscribers run inside this call. */
  next<Name extends BusEventName>(name: Name, value: BusValue<Name>): void {
    if (name === 'member') this.#memberChanges++;
    this.#publish(name, value);
  }

  /** Publishes one turn later, right after `prepare`. A member overrules the stored one from now. */
  nextLater<Name extends BusEventName>(
    name: Name,
    value: BusValue<Name>,
    prepare?: () => void,
  ): void {
    if (name === 'member') this.#memberChanges++;
    setTimeout(() => {
      prepare?.();
      this.next(name, value);
    });
  }

  /** The value last published through `next`. */
  get<Name extends BusEventName>(name: Name): BusValue<Name> | undefined {
    return Reflect.get(this, name) as BusValue<Name> | undefined;
  }

  /** Makes the target's members of these names those of the bus, for good. */
  bind(target: object, names: readonly (BusEventName | keyof ContextData)[]): void {
    for (const name of names) {
      Object.defineProperty(target, name, {
        get: () => Reflect.get(this, name) ?? null,
        set: (value) => void Reflect.set(this, name, value),
      });
    }
  }

  /** A parameter of the page address. */
  getQuery(name: string): string | null {
    return new URLSearchParams(location.search).get(name);
  }

  getMemberKey(): string {
    return memberKey(globalContext());
  }

  /** Removes the stored member, also under the key that is read before any document is loaded. */
  async logout(): Promise<void> {
    this.#memberChanges++;
    const keys = new Set([this.getMemberKey(), BARE_MEMBER_KEY]);
    await Promise.all([...keys].map((key) => this.#storageService.removeItem(key)));
  }

  #publish<Name extends BusEventName>(name: Name, value: BusValue<Name>): void {
    Reflect.set(this, name, value);
    // Before the subscribers run, so that none of them is served an outdated answer.
    if (CACHE_CLEARING_EVENTS.includes(name)) CacheMapService.clearAllMap();
    this.getObservable(name).next(value);
  }

  async #publishStoredMember(): Promise<void> {
    const changesBefore = this.#memberChanges;
    const saved = await this.#storageService
      .getStorage<SavedMember>(this.getMemberKey())
      .catch(() => null);
    if (!saved?.member || changesBefore !== this.#memberChanges) return;
    this.#publish('member', saved.member);
    this.#publish('sessionId', saved.session ?? null);
  }
}
