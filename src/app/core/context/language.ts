import type { TranslateService, TranslationObject } from '@ngx-translate/core';
import { isObject } from '../../util/is-object';
import { isoLanguage } from '../../util/localized';
import { namedLanguage } from '../../util/page/page-load';
import { LocalStorageService } from '../backend/storage/local-storage.service';
import type { ContextConfig } from './init/context-config';
import type { ContextData } from './init/init-document';

const DEFAULT_LANGUAGE = 'zh';

/** The language of the last visit if the brand offers it, or the link names it, else the brand's own. */
export function preferredLanguage({ language, languages }: ContextData): string {
  const stored = LocalStorageService.getLocal<string>('locale');
  const offered = languages?.length ? [...languages, namedLanguage()] : [stored];
  return stored && offered.includes(stored) ? stored : language || DEFAULT_LANGUAGE;
}

/** Switches requests, the page's glyphs and voice, and then its texts. */
export function setLanguage(language: string, translate: TranslateService): void {
  LocalStorageService.setLocal('locale', language);
  document.documentElement.lang = isoLanguage(language);
  // Last: pages that hear of it ask the back end at once, in the language that is set by then.
  translate.use(language);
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
  let whole = table;
  for (const layer of layers) if (layer) whole = lay(layer, whole);
  translate.setTranslation(language, whole);
}

/** Both tables in one. Only the branches that they share are copied: a whole table has 2,000 texts. */
function lay(above: TranslationObject, below: TranslationObject): TranslationObject {
  const shared = Object.entries(above).map(([key, value]) => {
    const branch = below[key];
    return [key, isObject(branch) && isObject(value) ? lay(value, branch) : value] as const;
  });
  return { ...below, ...Object.fromEntries(shared) };
}
