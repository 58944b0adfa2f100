import { inject, Injectable } from '@angular/core';
import { defaultIfEmpty } from 'rxjs';
import { sameId } from '../../model/id';
import { DELAYS } from '../../util/delays';
import { globalTessaly } from '../../util/tessaly';
import { whenIdle } from '../../util/time/wait';
import { onlyWhile } from '../answers';
import { DataService } from '../backend/data.service';
import { ConfigService } from '../backend/profile/config.service';
import { StorageService } from '../backend/storage/storage.service';
import { injectLater } from '../inject-later';
import { THEME_SERVICE } from '../upper-services';
import { SubscribeService } from './bus/subscribe.service';
import { copyMembers } from './copy-members';
import type { ContextData, InitJson } from './init/init-document';
import { MainContext } from './main-context';
import { readContext, readInitDocument } from './read-context';
import { initDocumentKey } from './saving/storage-keys';
import { SettingManager } from './setting-manager';

/** Says whose context is wanted. Absent ids stay out of the request. */
export type ContextParams = Partial<
  Record<
    'groupId' | 'courtId' | 'brandId' | 'storeId' | 'fields' | 'locale',
    string | number | null
  >
>;

type ContextCallback = (context: MainContext | null) => void;

/** Loads the brand's init document, and further contexts, and sets the application up from them. */
@Injectable({ providedIn: 'root' })
export class ContextManager {
  private readonly subscribeService = inject(SubscribeService);
  private readonly mainContext = inject(MainContext);
  private readonly dataService = inject(DataService);
  private readonly storageService = inject(StorageService);
  private readonly configService = inject(ConfigService);
  private readonly settingManager = inject(SettingManager);
  private readonly themeService = injectLater(THEME_SERVICE);

  /** Where the document in force came from. */
  private appliedAddress?: string;

  /**
   * Serves the stored copy of the init document, if there is one, and fetches a fresh one. Calls
   * back once: with whichever was applied first, or with null when there is neither.
   */
  async loadEmbeddedContext(
    address: string,
    noMemoryCache: boolean,
    callback: (document: InitJson | null) => void,
  ): Promise<void> {
    const stored = await this.readUrlCache(address);
    if (stored) this.setContextAndCallback(address, stored, callback);
    const fail = () => (stored ? undefined : callback(null));
    this.dataService.get<InitJson | null>(address, {}, !noMemoryCache).subscribe({
      next: (fresh) => {
        if (!fresh) return fail();
        if (stored) this.refreshSilently(address, fresh);
        else this.setContextAndCallback(address, fresh, callback);
        void this.saveForNextStart(address, fresh);
      },
      error: fail,
    });
  }

  /** Applies a document. Each step reads what the one before it has set. */
  setContextAndCallback(
    address: string,
    json: InitJson,
    callback?: ((document: InitJson) => void) | null,
  ): void {
    const document = readInitDocument(json);
    this.appliedAddress = address;
    copyMembers(globalTessaly(), document);
    this.configService.initFromContext();
    this.mainContext.initFromContext();
    this.settingManager.initByContext();
    this.mainContext.setContextData(document.context);
    this.themeService().setThemeByContext();
    callback?.(document);
  }

  /** After the first screen, which writing would hold up. But "/" may give way to the home at once. */
  private async saveForNextStart(address: string, document: InitJson): Promise<void> {
    if (location.pathname !== '/') await whenIdle(DELAYS.saveInitDocument);
    await this.saveEmbddedContext(address, document);
  }

  /** Keeps a valid document for the next start. */
  async saveEmbddedContext(address: string, document: InitJson): Promise<void> {
    if (!document.app) return;
    await this.saveUrlCache(address, document);
  }

  async saveUrlCache(address: string, document: InitJson): Promise<void> {
    await this.storageService
      .setStorage(initDocumentKey(address), readInitDocument(document))
      .catch((error: unknown) => console.error('cannot save init json', error));
  }

  readUrlCache(address: string): Promise<InitJson | null> {
    return this.storageService.getStorage<InitJson>(initDocumentKey(address)).catch(() => null);
  }

  /** Loads a context only when the held one is another brand's or lacks a required field. */
  autoContext(
    requiredFields: readonly string[] | undefined,
    params: ContextParams,
    callback: ContextCallback,
    stands?: () => boolean,
  ): void {
    const { brandId, fields } = this.mainContext;
    const sameBrand = sameId(brandId ?? '', params.brandId ?? '');
    if (sameBrand && this.haveAllFields(requiredFields, fields)) {
      callback(this.mainContext);
    } else {
      this.loadContext(requiredFields, params, false, callback, stands);
    }
  }

  haveAllFields(required: readonly string[] = [], held?: readonly string[]): boolean {
    return !!held && required.every((name) => held.includes(name));
  }

  /**
   * Lays a context over the loaded one. Settings and hosts stay those of the init document. Calls back
   * with null when there is none, or when the page that wants it stands no more.
   */
  loadContext(
    fields: readonly string[] | undefined,
    params: ContextParams,
    _unused: boolean,
    callback: ContextCallback,
    stands: () => boolean = () => true,
  ): void {
    Object.assign(params, { fields: fields?.join(','), locale: 'multi' });
    const answer = this.dataService.get<ContextData | null>('/api/v1/asset/context.json', params);
    answer.pipe(onlyWhile(stands), defaultIfEmpty(null)).subscribe({
      next: (answer) => {
        if (!answer) return callback(null);
        const context = this.inUserLanguage(readContext(answer));
        copyMembers((globalTessaly().context ??= {}), context);
        this.subscribeService.adoptContext();
        this.mainContext.setContextData(context);
        this.themeService().setThemeByContext();
        callback(this.mainContext);
      },
      error: () => callback(null),
    });
  }

  /** Nobody hears of this document, so the bus takes it over here and not at the root's request. */
  private refreshSilently(address: string, fresh: InitJson): void {
    // On a slow line the guest may have picked another region by now, or opened a store's menu.
    if (address !== this.appliedAddress) return;
    const { store } = this.settingManager;
    const context = fresh.context && { context: this.inUserLanguage(fresh.context) };
    this.setContextAndCallback(address, { ...fresh, ...context });
    this.subscribeService.adoptContext();
    if (store) this.settingManager.setStoreMenu(store);
  }

  private inUserLanguage(context: ContextData): ContextData {
    return { ...context, language: this.subscribeService.language };
  }
}
