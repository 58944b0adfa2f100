import type { TranslateService } from '@ngx-translate/core';
import { isoLanguage } from '../../util/localized';
import { LocalStorageService } from '../backend/storage/local-storage.service';
import type { ContextConfig } from './init/context-config';
import type { ContextData } from './init/init-document';

const DEFAULT_LANGUAGE = 'zh';

/** The language of the last visit if the brand offers it, else the brand's own. */
export function preferredLanguage({ language, languages }: ContextData): string {
  const stored = LocalStorageService.getLocal<string>('locale');
  const offered = stored && (!languages?.length || languages.includes(stored));
  return offered ? stored : language || DEFAULT_LANGUAGE;
}

/** The three members in which a context names the language in use. */
export function languageMembers(language: string) {
  return { language, userLang: language, contentLang: language };
}

/** Tells the browser the page's language, so that it picks the right glyphs and voice. */
export function setPageLanguage(language: string): void {
  document.documentElement.lang = isoLanguage(language);
}

/** Lays the brand's own wording over the key table of the current language. */
export function mergeBrandTexts(translate: TranslateService, config?: ContextConfig): void {
  const language = translate.getCurrentLang();
  const texts = language && config?.data?.translations?.[language];
  // Merged into a table that is still loading, they would pass for the whole table.
  if (texts && translate.getTranslations(language)) translate.setTranslation(language, texts, true);
}
