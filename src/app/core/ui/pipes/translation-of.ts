import type { TranslateService } from '@ngx-translate/core';

/** The text of a key, or nothing where the service would answer with the key itself. */
export function translationOf(translate: TranslateService, key: string): string | undefined {
  const text: unknown = key && translate.instant(key);
  return typeof text === 'string' && text !== key ? text : undefined;
}
