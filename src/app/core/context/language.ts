import type { TranslateService, TranslationObject } from '@ngx-translate/core';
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

/**
 * Lays the brand's own wording over the key table of the current language. In a language that the
 * brand does not speak, only the texts that nobody else has come from another one.
 */
export function mergeBrandTexts(translate: TranslateService, config?: ContextConfig): void {
  const language = translate.getCurrentLang();
  const table = language && (translate.getTranslations(language) as TranslationObject | undefined);
  const texts = config?.data?.translations;
  // Merged into a table that is still loading, they would pass for the whole table.
  if (!table || !texts) return;
  // A link may name any language: "zh-HK" reads "zh".
  const near = Object.keys(texts).find((name) => language.toLowerCase().startsWith(name));
  const own = texts[language] ?? texts[near ?? ''];
  const layers = own ? [own] : [texts['en'] ?? Object.values(texts)[0], table];
  for (const layer of layers) if (layer) translate.setTranslation(language, layer, true);
}
