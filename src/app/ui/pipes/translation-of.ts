import type { TranslateService } from '@ngx-translate/core';

/** The text of a key, or nothing where the service would answer with the key itself. */
export function translationOf(
  translate: TranslateService,
  key: string,
  params?: object,
): string | undefined {
  const text: unknown = key && translate.instant(key, params);
  return typeof text === 'string' && text !== key ? text : undefined;
}
